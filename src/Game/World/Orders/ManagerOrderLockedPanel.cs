/*
 * Tells the player which manager and what level are required, with one of two portraits and a
 * button. Callbacks gather in a signal of the panel's own, which OnCreated ties to the button.
 */
using Engine;

namespace Game;

/// <summary>Why the storage's manager doesn't place orders yet.</summary>
public sealed class ManagerOrderLockedPanel : Component
{
    /// <summary>
    /// Stands between the button and its listeners, so the button gets a single listener however
    /// many callbacks are added.
    /// </summary>
    private readonly Signal _buttonCallback = new();
    public required Label RequirementText { get; init; }
    public required Button Button { get; init; }
    public required Node UnknownPortrait { get; init; }
    public required Node LockedPortrait { get; init; }

    public void SetRequirementText(IManager manager, int requiredLevel) =>
        RequirementText.Text = LocalizationController.Localize(
            "autoorder.stage1.desc.SnO",
            LocalizationController.Localize(manager.NameID),
            requiredLevel
        );

    /// <summary>
    /// Shows exactly one of the two portraits: the unknown one until the tutorial is finished, the
    /// locked one afterwards.
    /// </summary>
    public void SetPortrait(bool isTutorialFinished)
    {
        UnknownPortrait.Active = !isTutorialFinished;
        LockedPortrait.Active = isTutorialFinished;
    }

    public void SetActiveButton(bool state) => Button.Interactable = state;

    public void SetButtonCallback(Action callback) => _buttonCallback.Add(callback);

    protected override void OnCreated() => Button.Clicked.Add(_buttonCallback.Raise);
}
