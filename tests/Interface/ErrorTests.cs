/*
 * Checks the error panel among the main screens: what it says, what closes it and how it shares
 * the screen with other windows. The constructor builds the screens and fetches the panel from
 * ViewHolder; the tests then raise errors by type and tap its buttons. Besides the panel they
 * watch _holder, whose main buttons and dark background must return to their former state.
 */
using Content;
using Game;
using Xunit;
using static Game.ErrorPanelBase;

namespace Tests.Interface;

public sealed class ErrorTests : ScreenTest
{
    private readonly PanelHolder _holder;
    private readonly ErrorPanel _panel;

    public ErrorTests()
    {
        _holder = Build(() => MainScreens.Build(Front));
        _panel = ViewHolder.GetView<ErrorPanel>()!;
    }

    [Theory]
    [InlineData(ErrorType.NoNetwork, "No connection", "Try again")]
    [InlineData(ErrorType.NoAd, "There is no video", "OK")]
    [InlineData(ErrorType.AdLoadingTooSlow, "The video takes too long", "Try again")]
    [InlineData(ErrorType.ErrorOnLoading, "Something went wrong while loading", "OK")]
    public void OnlyItsOwnButtonsCloseIt(ErrorType type, string message, string button)
    {
        _panel.ActivateWithType(type);
        Game.Run(0.5);
        Assert.StartsWith(message, _panel.Content.Text);
        Assert.Equal(button, _panel.RetryButtonText.Text);
        // Neither the back button nor a click on the dark background may close the panel, though
        // both are tried after it has fully opened.
        ViewHolder.CurrentPanel!.ProcessBackButtonPressed();
        _holder.DarkBackground.Button.Clicked.Raise();
        Game.Run(0.5);
        Assert.True(_panel.Activated);
        Assert.False(_holder.MainButtonsEnabled);
        // The case without a video is left by the close button here, the others by the accept
        // button, so both ways out are covered.
        Game.Tap(type == ErrorType.NoAd ? _panel.CloseButton! : _panel.AcceptButton);
        Assert.False(_panel.Activated);
        Assert.True(_holder.MainButtonsEnabled);
    }

    [Fact]
    public void ANewFaultAndANewLanguageChangeItsTexts()
    {
        _panel.ActivateWithType(ErrorType.NoNetwork);
        // Raised while the first error is still open: the panel must take over the new text, and
        // the change of language must then translate that one.
        _panel.ActivateWithType(ErrorType.ErrorOnLoading);
        LocalizationController.SetCurrentLanguage(CurrentLanguage.Russian);
        Assert.StartsWith("При загрузке", _panel.Content.Text);
    }

    /// <summary>As when a video doesn't come.</summary>
    [Fact]
    public void ItLiesOverAWindowAndLeavesItOpen()
    {
        var window = _holder.Panels[0];
        window.Activate();
        _holder.IncomeView.OverlapWindowByCurrencyLayout(window.Node, true);
        Game.Run(0.5);
        _panel.ActivateWithType(ErrorType.NoNetwork);
        Game.Run(0.5);
        Game.Tap(_panel.AcceptButton);
        Game.Run(0.5);
        Assert.True(window.Activated);
        Assert.Equal(window, ViewHolder.CurrentPanel);
        Assert.False(_panel.Activated);
        // The dark background has to move back to directly below the window, for example to index
        // 4 under a window at 5. Left higher, it would cover the window.
        Assert.Equal(window.Node.Index - 1, _holder.DarkBackground.Node.Index);
        Game.Tap(window.CloseButton!);
        Game.Run(0.5);
        Assert.False(window.Activated);
        Assert.True(_holder.TopHUDHolder.Active);
    }

    [Fact]
    public void AWindowThatOpensOverItLeavesItClosable()
    {
        _panel.ActivateWithType(ErrorType.NoAd);
        var settings = ViewHolder.GetView<SettingsWindow>()!;
        settings.Activate();
        Game.Run(0.5);
        settings.Close();
        Game.Run(0.5);
        // Closing the window on top must not take the error with it, and the error's button must
        // work again.
        Assert.True(_panel.Activated);
        Game.Tap(_panel.AcceptButton);
        Assert.False(_panel.Activated);
    }
}
