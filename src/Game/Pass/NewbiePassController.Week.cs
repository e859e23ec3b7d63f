using Engine;

namespace Game;

/// <summary>The course of the week: its beginning, its days and its end.</summary>
public sealed partial class NewbiePassController
{
    private const int StartupSlot = 11;

    private GameTimestamp _nextDay = null!;
    private bool _canTick;
    private bool _onStartShow;

    /// <summary>True from the end of the week until its popup has gone and the offer has had its turn.</summary>
    private bool _isEnding;

    private bool IsRunning => State == EventState.Active && !HasPassed(_eventEndTime.Value);
    private int DayNumber => GameTime.Now.DayNumberFrom(_eventStarted.Value);

    private bool IsEarned =>
        _playerTasks.GetCompletedTasksCountOnAllPrestiges >= _data.NewbiePassData.TaskNumber
        && _tutorial.IsTutorialFinished(TutorialStep.IntroNew);

    public void Tick()
    {
        if (!_canTick)
            return;

        if (State == EventState.Active)
            UpdateTimer();

        // Whole seconds cost no stamp, but reach 0 up to a second before midnight.
        if (State == EventState.Active && GameTime.SecondsUntil(_nextDay) <= 0 && !(GameTime.Now < _nextDay))
            PassMidnight();

        NewbiePassOfferTick();
    }

    private static bool HasPassed(GameTimestamp? moment) => moment is not null && GameTime.Now.IsAfter(moment);

    private static GameTimestamp NextMidnight()
    {
        var now = GameTime.Now;
        return now.ShiftTo(new DateTime(now.NetworkTime).Date.AddDays(1));
    }

    private bool CanShowWindow() =>
        ViewHolder.IsScreenFree && !_tutorial.IsTutorialInProgress && _welcome.IsWelcomeDialogTakenOrSkipped;

    private void OnStartupSlot(bool isFirstPass, Action next)
    {
        if (IsRunning)
        {
            CountEntry();
            SetTaskProgress(TaskType.Login, _daysEntered.Value);
        }

        if (!IsFirstSession || !_tutorial.IsTutorialFinished(TutorialStep.IntroNew))
        {
            GoOn();
            return;
        }

        IsFirstSession = false;
        if (State == EventState.Inactive && IsEarned)
        {
            LogActivation();
            StartEvent();
            StartupWindow.Show(_window, GoOn, ActivateWindow);
        }
        else if (State == EventState.Active && !IsRunning)
        {
            EndEvent();
            _updates.On(() => !_isEnding && ViewHolder.IsScreenFree, GoOn, once: true);
        }
        else if (IsRunning && _onStartShow)
            StartupWindow.Show(_window, GoOn, ActivateWindow);
        else
            GoOn();

        void GoOn()
        {
            next();
            _canTick = true;
        }
    }

    /// <summary>Starts the week after a claimed task, once it is earned.</summary>
    private void ActivateEvent()
    {
        if (State != EventState.Inactive)
            return;

        LogActivation();
        if (!IsEarned)
            return;

        StartEvent();
        TryActivateWindow();
    }

    private void TryActivateWindow() => _updates.On(CanShowWindow, ActivateWindow, once: true);

    private void LogActivation() =>
        Log.Notice($"Try activating event {State} {_playerTasks.GetCompletedTasksCountOnAllPrestiges}");

    private void StartEvent()
    {
        var now = GameTime.Now;
        _eventState.Save(EventState.Active);
        _eventEndTime.Save(now.AddHours(_data.NewbiePassData.TimerHours));
        _eventStarted.Save(now);
        _lastVisitDay.Save(now);
        _openedDays.Save(1);
        _nextDay = NextMidnight();
        _analytics.OnNewbiePassGoal("start", DayNumber, 0);
        OpenDays();
        SetTaskProgress(TaskType.Login, _daysEntered.Value);
        _passButton?.EnableOffer();
        ShowTimeLeft();
    }

    private void ActivateWindow()
    {
        if (State != EventState.Active)
            return; // the week ended while its window waited for a quiet frame

        CheckAnyMissionCanClaimed();
        _window?.Activate();
        ShowTimeLeft();
    }

    private void OpenDays()
    {
        foreach (var (day, missions) in _missionsByDay.Where(day => day.Key <= _openedDays.Value))
        {
            foreach (var mission in missions.Where(mission => mission.State == TaskState.Blocked))
                mission.State = TaskState.Active;
            _window?.SetUnlockDay(day, true);
        }

        OnOpenDayCheckTasks();
        CheckAnyMissionCanClaimed();
        _window?.SetSelectedDay(DayToShow());
    }

    /// <summary>The last open day on which something is left to do.</summary>
    private int DayToShow() =>
        Missions.LastOrDefault(mission => mission.State is TaskState.Active or TaskState.Ready)?.Day
        ?? (_openedDays.Value == MaxDays ? MaxDays : 1);

    /// <summary>Opens the days that began while nobody looked.</summary>
    private void CheckDayBlocks()
    {
        if (!IsRunning || _openedDays.Value <= 0 || DayNumber <= _openedDays.Value)
            return;

        _openedDays.Save(Math.Min(DayNumber, MaxDays));
        _onStartShow = true;
        OpenDays();
    }

    private void PassMidnight()
    {
        if (_openedDays.Value < DayNumber)
        {
            _openedDays.Save(Math.Min(DayNumber, MaxDays));
            SetTaskProgress(TaskType.Login, _daysEntered.Value);
            OpenDays();
        }

        _nextDay = NextMidnight();
        CountEntry();
    }

    /// <summary>Only this moves the last visit to another date, so every date counts exactly once.</summary>
    private void CountEntry()
    {
        var now = GameTime.Now;
        if (now.DayNumberFrom(_lastVisitDay.Value) > 1)
            _daysEntered.Save(_daysEntered.Value + 1);
        if (_lastVisitDay.Value is not { } last || now > last)
            _lastVisitDay.Save(now);
    }

    private void NoteVisit()
    {
        if (State == EventState.Active && GameTime.Now.DayNumberFrom(_lastVisitDay.Value) == 1)
            _lastVisitDay.Save(GameTime.Now);
    }

    private void UpdateTimer()
    {
        if (ShowTimeLeft())
            return;

        _passButton?.DisableOffer();
        if (_window is not { Activated: true })
            EndEventCall();
    }

    /// <summary>Tried in every frame until nothing stands in the way.</summary>
    private void EndEventCall()
    {
        if (CanShowWindow())
            EndEvent();
    }

    /// <summary>False: the time is up.</summary>
    private bool ShowTimeLeft()
    {
        if (_eventEndTime.Value is not { } end)
            return true;

        long seconds = GameTime.SecondsUntil(end);
        _window?.SetTime(seconds);
        if (seconds > 0)
            _passButton?.SetTimeLeft(seconds);
        return seconds > 0;
    }

    /// <summary>All is granted and saved in this frame; the popup only shows it.</summary>
    private void EndEvent()
    {
        _isEnding = true;
        _eventState.Save(EventState.Finished);
        _endPopUp?.BlockUpdate();
        GiveAllRewards();
        ActivateOffer();
        _passButton?.DisableOffer();
        _endPopUp?.Activate();

        // Another window may take the popup's place, and with it that of its buttons.
        _updates.On(CanShowWindow, GiveAllRewardImpl, once: true);
    }
}
