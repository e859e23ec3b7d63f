/*
 * Gives the shop its own type of OpenPanelButton, adding nothing else.
 */
namespace Game;

public sealed class OpenShopWindowButton : OpenPanelButton;
