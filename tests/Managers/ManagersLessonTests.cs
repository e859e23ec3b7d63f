/*
 * Shows what a player sees of managers before their lesson and what its end changes. Untaught goes
 * to the base class as the preparation of the saves and finishes each lesson up to the first town
 * except the one about managers. The tests then reach the town themselves and either end the
 * lesson by hand or tap locked things and read the hint.
 */
using Content;
using Engine;
using Game;
using Xunit;

namespace Tests.Managers;

/// <summary>A town that has learned everything but managers.</summary>
public sealed class ManagersLessonTests() : TownTest(Untaught)
{
    private static Sprite Nobody => Assets.Require<Sprite>("Icons/question");

    [Fact]
    public void NobodyIsMetOrCountedBeforeTheLessonAndCardsAppearWithItsEnd()
    {
        ReachTown();
        int harvests = 0;
        Get<ICarTasksController>().OnHarvestTaskComplete += () => harvests++;
        // A harvest must be finished first, or the counter of 0 below would prove nothing: this is
        // work done before the lesson that must not count.
        Game.Until(() => harvests > 0, 120);
        Get<IManagerController>().OpenManagerWindow("BaseField1.Manager");
        Assert.False(ViewHolder.GetView<ManagerWindow>()!.Activated);
        Assert.Equal(0, Get<IGetManager>().GetManagerByID("Field.Manager")!.UnlockConditionCounter);
        var card = Buildings.GetFactoryWindow("BaseField2")!.ManagerView;
        Assert.False(card.Node.Active);
        var hangar = ViewHolder.GetView<CarManagementPanel>()!.Node.AllBelow<ManagerView>().ToArray();
        // In the hangar the portraits are shown with a question mark, unlike the building's card,
        // which is hidden altogether.
        Assert.All(hangar, portrait => Assert.Equal((true, Nobody), (portrait.Node.Active, portrait.Icon.Sprite)));

        ((ITutorialControl)Buildings).OnTutorialEnded(TutorialStep.Managers);
        ((ITutorialControl)Get<IGetManager>()).OnTutorialEnded(TutorialStep.Managers);
        // Both listeners have heard of the lesson's end by now, so the purchase can bring up the
        // card with its name.
        Get<IStationManagers>().OnStationPurchase("BaseField2");
        Assert.True(card.Node.Active);
        Assert.Equal("Inácio Galo", card.ManagerNameTxt!.Text);
        Assert.All(hangar, portrait => Assert.NotEqual(Nobody, portrait.Icon.Sprite));
    }

    [Fact]
    public void WhatIsLockedTellsWhatOpensIt()
    {
        ReachTown();
        Game.Until(() => ViewHolder.IsScreenFree);
        Game.Tap(ViewHolder.GetView<OpenManagersWindowButton>()!);
        AssertHint("managers.locked");

        Game.Tap(ViewHolder.GetView<OpenShopWindowButton>()!);
        var shop = ViewHolder.GetView<ShopWindow>()!;
        Game.Until(() => shop is { Activated: true, IsOpening: false });
        Game.Tap(shop.ScrollCarouselAnim.Sections[ShopWindow.ManagersSection].Btn);
        AssertHint("shop.boxes.locked");

        shop.CloseInstant();
        Get<ICarsController>().OpenCarManagementPanel();
        Game.Run(0.5);
        // The bubble must be gone before the same key is expected again, or the old hint could
        // pass for the new one.
        AssertHint(null);
        Game.Tap(ViewHolder.GetView<CarManagementPanel>()!.Node.GetBelow<ManagerView>()!.TapBtn);
        AssertHint("managers.locked");
    }

    /// <summary>
    /// A null key means that no bubble is shown. Texts are compared after localizing, so the check
    /// does not depend on the language.
    /// </summary>
    private static void AssertHint(string? key)
    {
        var hints = ViewHolder.GetView<HintBubble>()!;
        Assert.Equal(
            key is null ? null : LocalizationController.Localize(key),
            hints.Bubble.Active ? hints.Text.Text : null
        );
    }

    private static void Untaught()
    {
        All.AddTaught(1);
        using var saves = new DataBaseController();
        Lessons.Finish(saves, Lessons.UpTo(1).Where(step => step != TutorialStep.Managers));
    }
}
