/*
 * Scripts a scene in three acts: the investor and the truck drive in, her offer is accepted for a
 * ticket, and the order storage is unlocked and bought with a tap. The constructor fetches the
 * cars and sets the truck's scene speed at once, while the appended commands do the rest in order.
 * GrantTickets comes before TakeOffer, because AcceptBonus takes one ticket away. The truck is
 * converted for the scene, then converted back and given its old speed at the end.
 */
using System.Numerics;

namespace Game;

/// <summary>The investor drives up, her money is taken for a ticket, and it buys the order storage.</summary>
public sealed class InvestorStockStep : ScriptedStep
{
    private const float GlideSeconds = 0.5f;
    private static readonly Vector3 StorageViewOffset = new(2, 0, -15);

    private readonly DbValue<bool> _sentTicketsOnceSave;

    public InvestorStockStep(StepContext context, DbValue<bool> sentTicketsOnceSave)
        : base(context, TutorialStep.Stock)
    {
        DialogueController = context.Dialogue;
        _sentTicketsOnceSave = sentTicketsOnceSave;
        var road = Location("Road");
        var investor = Get<IInvestorCar>().GetInvestorCar(road.Position, FacingIn(road));
        var truck = Cars.GetFirstCar(CarType.Truck);
        // Read before the scene speed is set, since the last command restores it. Without a truck
        // the drive has no legs and the speed calls do nothing.
        float truckDefaultSpeed = truck?.Speed ?? 0;
        truck?.SetSpeed(SceneSpeed);
        var storage = Storages.OrderStock!.View;

        HideHud();
        ConvertCar(truck, toRegular: false);
        Drive(
            investor,
            Leg(investor, "InvestorEntrance", 0, Through(Location("Entrance").Position)),
            Leg(investor, "InvestorPoint", 1, Through(Location("InvestorPoint").Position))
        );
        Drive(truck, Leg(truck, "TruckToPoint", 1, Through(Location("OrderStock").Position)));
        Add(new WaitUntilSecondsCommand(OnCommandFinished, 1));
        Follow(investor);
        Do(Get<IInvestorController>().ShowInvestorSideOffer);
        Say(1);
        WaitForCars(investor, truck);
        ReleaseCamera();
        // OfType leaves out a missing car, so the camera command gets a list without nulls.
        Add(
            new CameraLookAtMultipleCarsCommand(
                OnCommandFinished,
                Camera,
                [.. new[] { investor, truck }.OfType<BaseCar>()]
            )
        );
        Do(() => context.Locations.ShowInvestor(true));
        Say(2);
        Do(GrantTickets);
        ShowHud();
        WaitTicks(1);
        TakeOffer();
        Say(3);
        ShowTapPanel();
        GlideTo(storage.CameraPos + StorageViewOffset, FramingZoom, GlideSeconds);
        Do(() => storage.SetFactoryState(FactoryState.Unlocked));
        PointAtCentre(Storages.ProcessOrderStockClicked);
        ShowTapPanel();
        // Marked after the tap on the storage, while the investor has still to leave.
        MarkCompleted();
        ConvertCar(truck, toRegular: true);
        Do(() => context.Locations.ShowInvestor(false));
        Drive(investor, Leg(investor, "InvestorEntrance", 0, Through(Location("Exit").Position)));
        HideTapPanel();
        Say(4);
        ShowHud();
        Do(() => truck?.SetSpeed(truckDefaultSpeed));
    }

    private void TakeOffer()
    {
        // The offer's view must exist when the script is built, because its button is read here
        // and not when the offer is shown.
        var offer = Get<IInvestorController>().InvestorSideOffer!;
        var window = ViewHolder.GetView<BoostOfferPanel>()!;
        BlockTapsUntil(() => !offer.IsEnterAnimInProgress);
        PointAtButton(offer.Button);
        ShowTapPanel();
        WaitUntil(() => !window.IsOpening);
        WaitTicks(1);
        // The hand's tap runs AcceptBonus instead of raising the button's own click.
        PointAt(() => window.AdButton.Rect, AcceptBonus);
        HideTapPanel();
        WaitUntil(() => !ViewHolder.IsRewardShown); // it asks for a click, as the next bubble does
    }

    /// <summary>A replay grants them again, since the first ones were never saved, but reports nothing.</summary>
    private void GrantTickets()
    {
        Get<IAdSkipTickets>().AddTutorStikers(sendAnalytics: !_sentTicketsOnceSave.Value);
        // Saved after the read above, which turns into true for analytics on the first run and
        // false on a replay.
        _sentTicketsOnceSave.Save(true);
    }

    private void AcceptBonus()
    {
        Get<IAdSkipTickets>().RemoveTickets(1, out _);
        Get<IInvestorController>().AcceptFreeBonus();
    }
}
