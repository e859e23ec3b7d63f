/*
 * Passes the purchase, reward and skip callbacks with the price straight to GenerationView, and
 * keeps no state of its own.
 */
using Engine;

namespace Game;

/// <summary>The window in which the pit stop is upgraded.</summary>
public sealed class GeneratorUpdateLvlvView : Component
{
    public required TweenHolderSimplePanel Panel { get; init; }
    public required UpdateLvlItemGenerationView GenerationView { get; init; }
    public required Button CloseButton { get; init; }

    public void InitGenerationView(
        Action tryPurchase,
        int price,
        Action<bool> rewardCallBack,
        Action tryFastSkipUpgrade
    ) => GenerationView.SetCallbacksPrice(tryPurchase, price, rewardCallBack, tryFastSkipUpgrade);

    /// <summary>
    /// Adds the action beside any listeners already there, so repeated calls accumulate.
    /// </summary>
    public void SetOnCloseCallback(Action action) => CloseButton.Clicked.Add(action);
}
