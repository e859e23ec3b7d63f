/*
 * Runs a private queue of tutorial commands that leads the player through mining one part and
 * accepting it. The constructor picks the commands, StartCommand puts the mining taps in front
 * when no generated part is waiting, and OnCommandFinished then starts them one after another
 * until the queue is empty and the whole command finishes. The inner commands report to this
 * class's own OnCommandFinished, so the enclosing step is told once, at the end.
 */
using Engine;

namespace Game;

public sealed partial class DerbyStep
{
    /// <summary>A small script of its own: one visit to the pit stop, unless the slot has its part already.</summary>
    public sealed class MineItemCommand : CommandBase
    {
        private readonly ICarRaceController _raceController;
        private readonly TutorialIndicatorsView _indicators;
        private readonly List<ICommand> _additionalCommands = [];
        private readonly List<ICommand> _commands = [];

        public MineItemCommand(
            Action finished,
            ItemType type,
            ICarRaceController race,
            BattleRacePanel window,
            TutorialIndicatorsView indicators,
            bool anyItem
        )
            : base(finished)
        {
            _raceController = race;
            _indicators = indicators;
            // Both lists stay empty here, so StartCommand finishes at once. The slot is checked on
            // construction, a waiting part not until the start.
            if (!anyItem && race.HasItemOfType(type))
                return;

            var choice = window.SelectItemPanelTweenHolder;
            var pitStop = window.StartMiningButtonRectTransform;
            // With anyItem the real button is pressed; otherwise the race is asked for a part of
            // the given type.
            Action mine = anyItem ? window.StartMiningBtn.Clicked.Raise : () => race.StartMiningTutorialItem(type);
            _additionalCommands = [BlockTapsUntil(() => window.ItemsPanel.Activated), PointAt(pitStop, mine)];
            _commands =
            [
                BlockTapsUntil(() => choice.Activated), // also for a waiting part, which may be on its way still
                PointAt(window.SelectItemPanel.AcceptButtonRectTransform, window.Accept),
                BlockTapsUntil(() => !choice.Activated && !pitStop.ActiveInTree),
                BlockTapsUntil(() => window.ItemsPanel.Activated),
            ];
        }

        public ICommand? CurrentCommand { get; private set; }

        public override void StartCommand()
        {
            if (_raceController.NewGeneratedItemType is null)
                _commands.InsertRange(0, _additionalCommands);
            OnCommandFinished();
        }

        public override void Tick() => CurrentCommand?.Tick();

        private void OnCommandFinished()
        {
            CurrentCommand = _commands.FirstOrDefault();
            if (CurrentCommand is null)
            {
                Finish();
                return;
            }
            // Removed before it starts, because a command that finishes within StartCommand
            // re-enters this method and would otherwise be started again.
            _commands.RemoveAt(0);
            CurrentCommand.StartCommand();
        }

        private EnableTutorialTapPanelCommandUntilCondition BlockTapsUntil(Func<bool> condition) =>
            new(OnCommandFinished, _indicators.TutorialTapPanel, condition);

        private SingleClickOnUIPlaceCommand PointAt(Rect target, Action click) =>
            new(OnCommandFinished, _indicators, target, click, ClickSound, FromTopLeft);
    }
}
