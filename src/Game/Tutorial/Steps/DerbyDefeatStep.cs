namespace Game;

/// <summary>
/// What follows a lost battle: a bolt as a present, and the way to the pit stop. Nothing starts it by itself.
/// </summary>
public sealed class DerbyDefeatStep : ScriptedStep
{
    public DerbyDefeatStep(StepContext context)
        : base(context, TutorialStep.DerbyDefeat)
    {
        var pitStop = ViewHolder.GetView<BattleRacePanel>()!.StartMiningBtn;

        BlockTapsUntil(() => pitStop.Node.ActiveInTree);
        Do(() => Get<ITruckPartsResourceCurrency>().AddTruckPartsCurrency("", "", "", 1, "", sendAnalytics: false));
        MarkCompleted();
        PointAtButton(pitStop, FromTopLeft);
    }
}
