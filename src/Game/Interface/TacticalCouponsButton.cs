/*
 * Lets a button be pressed while the shared coupon count covers its price and an optional shared
 * callback agrees. Both are static: OnCouponsCountChanged stores a new count and updates the
 * buttons, while SetCanPressCallback only stores its argument, and UpdateAllButtons makes the
 * buttons look again.
 */
using Engine;

namespace Game;

/// <summary>Costs coupons, and asks whether there is still something to get for them.</summary>
public sealed class TacticalCouponsButton : BaseMoneyButton
{
    private static int LastCouponsAmount;
    private static Func<bool>? CanPressCallback;

    static TacticalCouponsButton() =>
        Host.Fresh(() =>
        {
            LastCouponsAmount = 0;
            CanPressCallback = null;
        });

    public bool UseTextPattern { get; set; }
    /// <summary>
    /// The callback is asked last, only once the button is interactable and the price is covered.
    /// </summary>
    public override bool CanPress =>
        Interactable && Price <= LastCouponsAmount && (CanPressCallback is null || CanPressCallback());
    protected override string MoneyTextPattern => UseTextPattern ? "<sprite=0>" : "";

    public static void SetCanPressCallback(Func<bool> callback) => CanPressCallback = callback;

    public static void OnCouponsCountChanged(int currentAmount)
    {
        LastCouponsAmount = currentAmount;
        UpdateAllButtons();
    }

    public static void UpdateAllButtons() => UpdateAll<TacticalCouponsButton>();

    public void SetReward(int reward)
    {
        // The reward becomes the parameter of the localized description, so SetText has to follow
        // to show it.
        DescLocParams = [reward.ToString()];
        SetText();
    }

    public override void SetText()
    {
        base.SetText();
        if (DescLocId != "" && DescriptionText.Exists())
            DescriptionText.Text = LocalizationController.Localize(DescLocId, DescLocParams);
    }
}
