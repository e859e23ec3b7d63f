using System.Numerics;
using Engine;

namespace Game;

public sealed class AttachmentView : BaseAttachmentView;
