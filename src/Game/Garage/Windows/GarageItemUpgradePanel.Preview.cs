/*
 * Moves the upgrade panel's bar from the level and progress on show to those that an amount of
 * experience would bring, forwards or backwards. InitInfoPanel must come first, as it sets the
 * find and the starting level. UpdateTargetValue then sets the goal and starts Animate, or lets a
 * running one go on to the new goal. In each frame Step moves the bar and changes the level at its
 * ends, and Draw writes the result to the panel. The find itself isn't changed here.
 */
using System.Collections;
using Engine;

namespace Game;

public sealed partial class GarageItemUpgradePanel
{
    /// <summary>Runs the bar through the levels that the chosen finds would bring, one full bar a second.</summary>
    private sealed class GarageItemUpgradeInfoPanel(GarageItemUpgradePanel panel)
    {
        private GarageItem _itemToUpgrade = null!;
        private Routine? _animation;
        private float _currentSliderValue;
        private float _targetValue;
        private int _startLevel;
        private int _currentLevel;
        private int _targetLevel;
        private bool _isAdding;

        private bool IsAtCap => _currentLevel >= _itemToUpgrade.LevelCap;
        /// <summary>
        /// The levels must match, and the bar must have reached or passed its goal in the direction
        /// of travel. At the cap the bar counts as full, so adding ends there whatever the value.
        /// </summary>
        private bool HasArrived =>
            _targetLevel == _currentLevel
            && (_isAdding ? IsAtCap || _currentSliderValue >= _targetValue : _currentSliderValue <= _targetValue);

        public void InitInfoPanel(GarageItem item)
        {
            CancelAnimation();
            _itemToUpgrade = item;
            _startLevel = item.Level;
            _currentSliderValue = item.GetProgressAtXp(item.XPPoints);
            panel.CurrentBonusText.Text = $"{item.GetIncomeBonus()}%";
            OnLevelUpdate(_startLevel);
            Draw();
        }

        public void UpdateTargetValue(int xp)
        {
            _targetLevel = _itemToUpgrade.GetLevelAtXP(xp);
            _targetValue = _itemToUpgrade.GetProgressAtXp(xp);
            // Level outranks progress: going from level 3 at 0.8 to level 4 at 0.1 is adding,
            // although the bar's value falls.
            _isAdding =
                _targetLevel > _currentLevel || (_targetLevel == _currentLevel && _targetValue > _currentSliderValue);
            // A running routine reads the goal fields anew in each frame, so changing them is
            // enough; a second routine would double the bar's speed.
            if (_animation is not { Running: true })
                _animation = panel.Run(Animate());
        }

        public void CancelAnimation()
        {
            _animation?.Stop();
            _animation = null;
        }

        private void OnLevelUpdate(int level)
        {
            var item = _itemToUpgrade;
            _currentLevel = Math.Min(Math.Max(level, _startLevel), item.LevelCap);
            // While no level is gained, the estimate shows what the next level would bring, held
            // to the maximum, rather than repeating the current bonus.
            int nextBonus = Math.Min(item.GetIncomeBonusAtLevel(item.Level + 1), item.GetMaxIncomeBonus());
            panel.LevelPlusText.Text = $"+{_currentLevel - _startLevel}!";
            panel.EstimatedIncomeBonusText.Text = $"{Math.Max(item.GetIncomeBonusAtLevel(_currentLevel), nextBonus)}%";
        }

        private IEnumerator Animate()
        {
            while (!HasArrived)
            {
                yield return null;
                Step();
                Draw();
            }
            // A step may pass the goal by part of a frame, so the bar is set exactly on it at the
            // end.
            _currentSliderValue = _targetValue;
            Draw();
        }

        private void Step()
        {
            // At the cap the bar is drawn full whatever its value, so going back drops a level at
            // once and starts from 1, instead of first running down a value that nobody sees.
            if (!_isAdding && IsAtCap && _targetLevel < _currentLevel)
            {
                OnLevelUpdate(_currentLevel - 1);
                _currentSliderValue = 1;
                return;
            }
            int way = _isAdding ? 1 : -1;
            float edge = _isAdding ? 1 : 0;
            _currentSliderValue = Math.Clamp(_currentSliderValue + way * Clock.Delta, 0, 1);
            // Clamp returns the edge itself, which makes the exact comparison sound. Adding 0.1 at
            // 0.95 stops at 1; if the goal is a higher level, the bar goes on from 0 there and the
            // extra 0.05 is dropped.
            if (_currentSliderValue != edge || _targetLevel == _currentLevel)
                return;
            _currentSliderValue = 1 - edge;
            OnLevelUpdate(_currentLevel + way);
        }

        private void Draw()
        {
            float value = IsAtCap ? 1 : _currentSliderValue;
            bool isAbove = _currentLevel > _startLevel;
            panel.EstimatedShade.Alpha = isAbove || IsAtCap ? 1 : Pale;
            // Rounded up, so a bar that isn't full never claims that 0% is missing: 0.995 still
            // shows 1%.
            panel.MissingText.Text =
                isAbove || IsAtCap
                    ? ""
                    : LocalizationController.Localize("garage.missing", MathF.Ceiling(100 * (1 - value)) + "%");
            // Above the starting level this bar stays full and the overlay shows progress in the
            // new level. From level 3, reaching level 5 at 0.4 gives 1 and 0.4; still at level 3
            // with 0.4 gives 0.4 and 0.
            panel.Slider.Fill = isAbove ? 1 : value;
            panel.SliderOverlay.Fill = isAbove || IsAtCap ? value : 0;
        }
    }
}
