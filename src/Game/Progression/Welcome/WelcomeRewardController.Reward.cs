using System.Collections;
using Engine;

namespace Game;

// The coins for an absence: how many, how they are multiplied, and when they arrive.
public sealed partial class WelcomeRewardController
{
    private const string Comeback = "comeback";
    private const float ClosesAfter = 0.5f;

    private double _rewardMultiplier = 1;
    private double _currentReward;
    private bool _isRewardTaken = true;

    /// <summary>Seconds for which the dialog pays.</summary>
    private long _absence;

    /// <summary>Seconds that wait for the dialog.</summary>
    private long _unpaid;
    private GameTimestamp? _lastSeen;

    /// <summary>Coins for which crystals or a video have been given, until the closing dialog pays them.</summary>
    private DbValue<double> _owedReward = null!;

    private double Reward => _rewardMultiplier * _currentReward;

    /// <summary>Neither taken nor multiplied yet.</summary>
    private bool IsRewardOpen => _dialog is { Activated: true } && !_isRewardTaken && _owedReward.Value <= 0;

    public void OnVIPStateChange()
    {
        _dialog?.SetVIPBought(_vipClub.Purchased);
        if (_vipClub.IsNew)
            return;

        _currentReward *= _vipClub.VIPMod;
        _dialog?.SetReceivedMoneyAmount(Reward);
    }

    /// <summary>In seconds. A visit that lies ahead, or on no clock that can be trusted, gives none.</summary>
    private long Absence() => LastVisitTime.IsAfterOrConst(GameTime.Now) ? 0 : LastVisitTime.SecondsUntil(GameTime.Now);

    private static int WholeMinutes(long seconds) => (int)(seconds / 60f);

    /// <summary>Minutes during which the campaign still ran count with its factor.</summary>
    private double RewardFor(long absence)
    {
        var campaign = Get<IADCampaign>();
        int minutes = Math.Min(WholeMinutes(absence), TimeLimitInMinutes);
        int campaignMinutes = campaign.AdCampaignTimer is { } end
            ? Math.Clamp(WholeMinutes(LastVisitTime.SecondsUntil(end)), 0, minutes)
            : 0;
        double aMinute =
            Get<IFactoryIncome>().GetTotalIncomeNoMods()
            * Get<IPrestige>().GetPrestigeMod
            * Get<INeonSign>().CurrentNeonMod
            * _offline.OfflineIncomeDefaultMod
            * _vipClub.VIPMod
            * (1.0 + Get<IGarageController>().GetActiveBonusValue(Enums.GarageItemBonusType.OfflineIncome));
        return (campaignMinutes * (campaign.GetAdModMulty - 1.0) + minutes) * aMinute;
    }

    /// <summary>False: there is nothing to give. Otherwise the queue runs once the dialog has closed.</summary>
    private bool TryOpen(bool fromPause)
    {
        _absence = Absence();
        _unpaid = 0;
        _currentReward = RewardFor(_absence);
        Log.Info($"Propose welcome reward check\n  Absent time (sec): {_absence}\n  Reward: {_currentReward}");
        if (_currentReward <= 0 && !_alwaysOpen.Value)
            return false;

        CloseAllWindows();
        Log.Info("Welcome reward approved");
        _isRewardTaken = false;
        _rewardMultiplier = 1;
        _dialog!.ResetOnOpenReward();
        _dialog.SetVIPBought(_vipClub.Purchased);
        _dialog.SetManagerBought(IsManagerActive);
        ShowReward();
        _onOpenWindow.Raise();
        if (!fromPause)
            Get<ICamera>().SetZoom(Get<ICamera>().WelcomeZoom);
        IsWelcomeRewardApproved = true;
        StartupWindow.Show(_dialog, () => RunAfter(BeforeAllSlots));
        return true;
    }

    /// <summary>Each is asked once, since one may refuse.</summary>
    private void CloseAllWindows()
    {
        if (ViewHolder.CurrentPanel is not null && Get<ICarRaceController>() is { IsOpen: true } race)
            race.DeactivateRaceWindow();

        var asked = new HashSet<PanelBase>();
        while (ViewHolder.CurrentPanel is { } top && asked.Add(top))
            top.CloseInstant();
    }

    private void RefreshManager()
    {
        _dialog?.SetManagerBought(IsManagerActive);
        if (!IsRewardOpen)
            return;

        _currentReward = RewardFor(_absence);
        ShowReward();
    }

    private void ShowReward()
    {
        _dialog!.SetTime(_absence, TimeLimitInMinutes * (long)TimeFormatter.MINUTE);
        _dialog.SetReceivedMoneyAmount(Reward);
    }

    /// <summary>
    /// He left again behind the dialog, which pays for both absences, or behind a window that comes before it: then it
    /// waits for that.
    /// </summary>
    private void RememberAbsence()
    {
        long absence = _lastSeen?.SecondsUntil(GameTime.Now) ?? 0;
        if (absence < _offline.MinimumAbsentTimeInSec || IsInLesson)
            return;

        if (IsRewardOpen)
        {
            _absence += absence;
            RefreshManager();
        }
        else
            _unpaid += absence;
        Save();
    }

    private void RewardedMultiply()
    {
        if (!_isRewardTaken)
            Multiply(2);
    }

    /// <summary>Pays three times what a player outside the club would get.</summary>
    private void HardMultiply()
    {
        var crystals = Get<IHardCurrency>();
        if (
            !_isRewardTaken
            && crystals.HardCurrBalance >= _offline.HardTriplePrice
            && crystals.TrySpendHard(Comeback, Comeback, Comeback, _offline.HardTriplePrice)
        )
            Multiply(3 / _vipClub.VIPMod);
    }

    /// <summary>
    /// Shows the multiplied coins; they arrive when the dialog closes, or at the next start if it never does.
    /// </summary>
    private void Multiply(float factor)
    {
        _rewardMultiplier = factor;
        _owedReward.Save(Reward);
        SaveVisit();
        _dialog!.OnRewardMultiplied();
        _dialog.SetReceivedMoneyAmount(Reward);
        ViewHolder.GetView<RewardEffectContainer>()?.EnableRewardEffect(Reward, RewardType.Soft);
        CompositionRoot.Coroutiner!.Run(CloseSoon());
    }

    private void PayWhatIsOwed()
    {
        double owed = _owedReward.Value;
        if (owed <= 0)
            return;

        _owedReward.Reset();
        Get<ISoftCurrency>().AddSoft(owed);
        ViewHolder.GetView<RewardEffectContainer>()?.SimpleMoneyEffect(CurrencyTypes.Soft);
    }

    private IEnumerator CloseSoon()
    {
        yield return Wait.Seconds(ClosesAfter);
        _dialog!.Close();
    }

    /// <summary>Coins and visit time are saved in one frame, so that no kill pays an absence twice or not at all.</summary>
    private void AcceptBonus()
    {
        if (_isRewardTaken)
            return;

        _isRewardTaken = true;
        _owedReward.Reset();
        SaveVisit();
        Get<ISoftCurrency>().AddSoft(Reward);
        _dialog!.SetReceivedMoneyAmount(Reward);
        if (_rewardMultiplier == 1)
            ViewHolder.GetView<RewardEffectContainer>()?.SimpleMoneyEffect(CurrencyTypes.Soft);
    }
}
