/*
 * Makes the abstract BaseAttachmentView usable as a component, adding nothing.
 */
namespace Game;

public sealed class AttachmentView : BaseAttachmentView;
