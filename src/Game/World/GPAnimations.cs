/*
 * Runs the movement of a building's look and tells callers through callbacks when a piece of it is
 * over. OnCreated registers the clips by name, which the later calls rely on. PlayWorkAnimation
 * starts one part of the work, and OnFrame notices that its clip has stopped and asks the callback
 * whether the work is done. PlayBuild starts a build, which OnFrame carries on by a timer, or a
 * tween in the easy way, and both finish in EndBuild. Goods travel in sequences of their own,
 * independent of work and building.
 */
using Engine;

namespace Game;

/// <summary>How far a running piece of work has come, so that another look of the building can go on with it.</summary>
public sealed class ResourceProcessingAnimationInfo
{
    /// <summary>Seconds of one part.</summary>
    public float OverallDuration { get; init; }
    /// <summary>
    /// Only as fresh as the last call of GetCurrentProcessingAnimInfo, which writes this and the
    /// index anew.
    /// </summary>
    public float CurrentProgress { get; set; }
    public int CurrentAnimIndex { get; set; }
    public Func<bool>? OnEndAnimCallback { get; init; }
}

/// <summary>A surface that runs, such as a belt.</summary>
public sealed record ShaderAnimationObject(
    MeshView Object,
    float Speed,
    bool IdleAnimation = false,
    float IdleSpeed = 1
);

/// <summary>
/// All that moves on one look of a building: it idles, works part by part in the time it is given, hands goods in and
/// out, and builds itself up. Stations produce when a part ends, so this belongs to the rules.
/// </summary>
public sealed class GPAnimations : Component
{
    /// <summary>
    /// Also the time pallets take to move, which doesn't follow OverrideBuildingSpeedValue.
    /// </summary>
    private const float BuildSeconds = 2;
    private const float ShadowFade = 0.3f;
    private const float EasyShrink = 0.8f;
    private const float CaneAfter = 0.7f;
    /// <summary>
    /// Sum of the work clips at normal speed, the base from which _workSpeed is worked out.
    /// </summary>
    private float _totalClipLength;
    private float _workSpeed = 1;
    private float _buildTime;
    private float _buildTimer;
    private bool _isWorking;
    /// <summary>
    /// True while the arrival of the new workers is still due in this build, so that Build triggers
    /// it just once.
    /// </summary>
    private bool _isCharactersArrive;
    private int _currentPart;
    /// <summary>
    /// Asked when a part's clip has stopped. Null means that nobody is to be told, and the work
    /// then simply ends.
    /// </summary>
    private Func<bool>? _onWorkEnd;
    private ResourceProcessingAnimationInfo? _currentInfo;
    /// <summary>
    /// Belongs to the one build that PlayBuild started, while _afterBuild gathers callbacks from
    /// anyone and can move to another look.
    /// </summary>
    private Action? _onEndBuild;
    private Action? _afterBuild;
    /// <summary>
    /// The carrier is what the tweens move; the player on its child plays the clips. Units hang
    /// below the player and so follow both movements at once.
    /// </summary>
    private Node? _inputCarrier;
    private Node? _outputCarrier;
    private Node? _prevCharsParent;
    private Node? _prevShadowParent;
    private ClipPlayer? _inputPlayer;
    private ClipPlayer? _outputPlayer;
    private Sequence? _inputSequence;
    private Sequence? _outputSequence;

    public ClipPlayer? Animation { get; init; }
    public Clip? IdleClip { get; init; }
    public float IdleSpeed { get; init; } = 1;

    /// <summary>One for each part of the work.</summary>
    public IReadOnlyList<Clip> AnimationClipList { get; init; } = [];
    public IReadOnlyList<ShaderAnimationObject> ShaderAnimations { get; init; } = [];

    /// <summary>
    /// Where goods go in and come out. The first child carries them; its first child has the clips' player.
    /// </summary>
    public Node? InputPlaceTransform { get; init; }
    public Node? OutputPlaceTransform { get; init; }
    public Clip? LoadingStartAnim { get; init; }
    public Clip? LoadingSmallJumpAnim { get; init; }
    public Clip? LoadingWorkAnim { get; init; }
    public Clip? LoadingEndAnim { get; init; }

    /// <summary>What can't be seen while the building is built.</summary>
    public IReadOnlyList<Node> ListToHide { get; init; } = [];

    /// <summary>Who works here now, and who did before. They take the triggers "arrive" and "depart".</summary>
    public StatePlayer? CurrentChars { get; init; }
    public StatePlayer? PreviousChars { get; init; }
    public MeshView? CurrentShadow { get; init; }
    public MeshView? PrevShadow { get; init; }

    /// <summary>Hammers and planks; its default clip is as long as building takes.</summary>
    public Node? Building { get; init; }
    /// <summary>
    /// Despite the name, the value that this turns on is a build time in seconds, at least 0.1: a
    /// greater one builds more slowly.
    /// </summary>
    public bool OverrideBuildingSpeed { get; init; }
    public float OverrideBuildingSpeedValue { get; init; } = 2;
    public FieldPropsRemove? FieldPropsRemover { get; init; }

    /// <summary>Whether, instead of all that, the old things shrink away.</summary>
    public bool EasyBuilding { get; init; }
    public Node? EasyBuildRoot { get; init; }
    public CaneFieldBuilder? CaneBuilder { get; init; }

    /// <summary>Tells the time where there are no clips.</summary>
    public FactoryProgressBar? FactoryProgressBar { get; init; }

    public int AnimClipsCount => AnimationClipList.Count;
    public bool IsBuilding { get; private set; }

    /// <summary>
    /// The clips must be in their players before anything is played, since PlayWorkAnimation looks
    /// them up by name and counts on finding them.
    /// </summary>
    protected override void OnCreated()
    {
        if (Animation is { } player)
        {
            if (IdleClip is { } idle)
                player.Add(idle).Speed = IdleSpeed;
            foreach (var clip in AnimationClipList)
                player.Add(clip);
        }
        foreach (var clip in AnimationClipList)
            _totalClipLength += clip.Seconds;
        (_inputCarrier, _inputPlayer) = Carrier(InputPlaceTransform);
        (_outputCarrier, _outputPlayer) = Carrier(OutputPlaceTransform);
        if (_inputPlayer is not null && _outputPlayer is not null)
        {
            Add(_inputPlayer, LoadingStartAnim, LoadingSmallJumpAnim, LoadingEndAnim);
            Add(_outputPlayer, LoadingStartAnim, LoadingWorkAnim, LoadingEndAnim);
        }
        CurrentChars.SetActiveOptimize(false);
        PreviousChars.SetActiveOptimize(false);
        Building.SetActiveOptimize(false);

        // A place that is set must have a child, and that child one of its own; only the place
        // itself may be null.
        static (Node?, ClipPlayer?) Carrier(Node? place) =>
            place is null ? (null, null) : (place.Children[0], place.Children[0].Children[0].Get<ClipPlayer>());
        static void Add(ClipPlayer player, params Clip?[] clips)
        {
            foreach (var clip in clips)
            {
                if (clip is not null)
                    player.Add(clip);
            }
        }
    }

    protected override void OnStarted()
    {
        // Work may have begun between creation and start, and PlayIdle would stop its clip.
        if (!_isWorking)
            PlayIdle();
    }

    protected override void OnDestroyed()
    {
        _inputSequence?.Kill();
        _outputSequence?.Kill();
    }

    protected override void OnFrame()
    {
        for (int i = 0; i < ShaderAnimations.Count; i++) // an enumerator would be garbage in every frame
        {
            var belt = ShaderAnimations[i];
            // Belts run at the pace of the clips while work goes on. At rest only those with
            // IdleAnimation move.
            if (_isWorking)
                Shift(belt.Object, belt.Speed * _workSpeed);
            else if (belt.IdleAnimation)
                Shift(belt.Object, belt.IdleSpeed * IdleSpeed);
        }
        // The end of a part is found by polling: a player that has stopped while _isWorking is set
        // has finished its clip.
        if (Animation is { Playing: false })
        {
            if (_isWorking)
            {
                // "No" means that the next part has begun, or that it is still busy and wants to be asked again.
                if (_onWorkEnd is { } ended && !ended())
                    return;
                // Reached only when the work is over. A callback that starts the next part must
                // therefore answer false, or this would wipe the new part's state and PlayIdle
                // would stop its clip.
                _currentPart = 0;
                _isWorking = false;
                _currentInfo = null;
            }
            PlayIdle();
        }
        // The easy way needs no timer, as its tween calls EndBuild.
        if (IsBuilding && !EasyBuilding)
            Build();

        static void Shift(MeshView view, float speed) => view.Set("_shift", view.Get("_shift") + Clock.Delta * speed);
    }

    public void PlayIdle()
    {
        if (Animation is not { } player || IdleClip is not { } idle)
            return;
        player.Stop();
        player.Play(idle.Name);
    }

    /// <summary>Plays one part from a progress on. All parts together last that many seconds.</summary>
    public void PlayWorkAnimation(float progress, float length, Func<bool>? onEndAnimCallback, int animPartIndex)
    {
        // Kept so that GetCurrentProcessingAnimInfo can describe this work to another look,
        // callback included.
        _currentInfo = new()
        {
            OverallDuration = length,
            CurrentProgress = progress,
            CurrentAnimIndex = animPartIndex,
            OnEndAnimCallback = onEndAnimCallback,
        };
        // Three ways lead on: a clip if there is one for this part, else the progress bar, else
        // the part counts as finished at once.
        if (Animation is { } player && animPartIndex < AnimationClipList.Count)
        {
            FactoryProgressBar.SetActiveOptimize(false);
            _onWorkEnd = onEndAnimCallback;
            _currentPart = animPartIndex;
            _isWorking = true;
            // Clips of 2 s and 4 s with a length of 12 give a speed of 6 / 12 = 0.5, so the parts
            // take 4 s and 8 s.
            _workSpeed = _totalClipLength / length;
            var run = player[AnimationClipList[animPartIndex].Name]!;
            run.Progress = progress;
            run.Speed = _workSpeed;
            player.Play(run.Clip.Name);
        }
        else if (FactoryProgressBar.Exists())
        {
            FactoryProgressBar.Node.Active = true;
            FactoryProgressBar.PlayWorkProgressAnimation(progress, length, onEndAnimCallback, animPartIndex);
        }
        else
        {
            // Cleared before the callback, since that may start another part whose info must stay.
            // Its answer isn't used here, as there is no clip to wait for.
            _currentInfo = null;
            onEndAnimCallback?.Invoke();
        }
    }

    /// <summary>
    /// With a clip player the result is the progress of the current part, or 0 when its clip isn't
    /// playing, as during idling. Without one the bar answers and may replace the index; -1 means
    /// that there is neither.
    /// </summary>
    public float GetWorkAninmationProgress(out int animPartIndex)
    {
        animPartIndex = _currentPart;
        if (Animation is not { } player)
            return FactoryProgressBar.Exists() ? FactoryProgressBar.GetWorkAninmationProgress(out animPartIndex) : -1;
        return
            _currentPart < AnimationClipList.Count
            && player[AnimationClipList[_currentPart].Name] is { Playing: true } run
            ? run.Progress
            : 0;
    }

    /// <summary>
    /// Null when no work is noted. Otherwise it refreshes and returns the one stored object, not a
    /// copy, so a later call changes what an earlier caller holds.
    /// </summary>
    public ResourceProcessingAnimationInfo? GetCurrentProcessingAnimInfo()
    {
        if (_currentInfo is null)
            return null;
        _currentInfo.CurrentProgress = GetWorkAninmationProgress(out int part);
        _currentInfo.CurrentAnimIndex = part;
        return _currentInfo;
    }

    /// <summary>Steps back for another look: this one reports nothing more.</summary>
    public void OnMacroLevelUpgradeStarted() => _onWorkEnd = null;

    /// <summary>Whoever waits until this one is built waits for the other one instead.</summary>
    public void HandOverTo(GPAnimations other)
    {
        // Joins the callbacks to those the other look already has; clearing them here keeps them
        // from running twice. It must happen before EndBuild, which uses them up. The callback
        // given to PlayBuild stays behind.
        other._afterBuild += _afterBuild;
        _afterBuild = null;
    }

    /// <summary>
    /// A greater multiplier slows the clip: a _workSpeed of 0.5 with a multiplier of 2 runs at
    /// 0.25. It acts only while the current part's clip is the player's default one. _workSpeed
    /// itself stays as it is, so repeated calls don't add up and belts keep their pace.
    /// </summary>
    public void SetAnimationSpeed(float multiplier)
    {
        if (
            Animation?.Default is not { } first
            || _currentPart >= AnimationClipList.Count
            || AnimationClipList[_currentPart] != first
            || multiplier <= 0
            || Clock.Scale <= 0
        )
            return;
        Animation[first.Name]!.Speed = _workSpeed / multiplier;
    }

    /// <summary>Carries a unit from its pallet into the building.</summary>
    public void PlayTakeToStationAnimation(BaseResourceView resourceView, Action? onEnd)
    {
        // Without a carrier the unit vanishes at once, and onEnd still runs so that the caller can
        // go on.
        if (_inputCarrier is not { } carrier || _inputPlayer is not { } player)
        {
            Taken();
            return;
        }
        var unit = resourceView.Node;
        // The carrier first takes the unit's pose and only then the unit itself, so that the ride
        // begins where the unit lay on its pallet.
        carrier.Position = unit.Position;
        carrier.Rotation = unit.Rotation;
        carrier.LocalScale = unit.LocalScale;
        unit.Put(player.Node, Keep.Nothing);
        resourceView.SetIsMovingFromPalletByTween(true);
        float jump = Length(LoadingSmallJumpAnim);
        // The jump brings the carrier home to its place, with turn and scale running beside the
        // move. A missing clip has length 0, so its steps take no time.
        _inputSequence = new Sequence(this)
            .Then(() => Play(player, LoadingStartAnim))
            .Then(Length(LoadingStartAnim))
            .Then(() => Play(player, LoadingSmallJumpAnim))
            .Then(carrier.TweenLocalPosition(default, jump))
            .With(carrier.TweenTurn(default, jump))
            .With(carrier.TweenScale(new(1), jump))
            .Then(() => Play(player, LoadingEndAnim))
            .Then(Length(LoadingEndAnim))
            .Then(Taken);

        void Taken()
        {
            // The view is hidden, detached and unmarked before onEnd, so that the callback finds
            // it released.
            resourceView.Node.Active = false;
            resourceView.Node.Put(null);
            resourceView.SetIsMovingFromPalletByTween(false);
            onEnd?.Invoke();
        }
    }

    /// <summary>Carries a unit out of the building to its place on the pallet.</summary>
    public void PlayPlaceToPalletAnimation(BaseResourceView resourceView, Node? target, Action? onEnd)
    {
        var unit = resourceView.Node;
        if (_outputCarrier is not { } carrier || _outputPlayer is not { } player)
        {
            unit.Active = false;
            unit.Put(null);
            onEnd?.Invoke();
            return;
        }
        // onEnd runs on this path too; otherwise whoever waits for the unit would wait forever.
        if (target is null)
        {
            Log.Error("targetTransform is null True");
            unit.Put(null);
            onEnd?.Invoke();
            return;
        }
        // The last ride left the carrier at a pallet, so it goes back to the output place before
        // it takes the next unit.
        carrier.LocalPosition = default;
        carrier.LocalRotation = System.Numerics.Quaternion.Identity;
        carrier.LocalScale = new(1);
        unit.Put(player.Node, Keep.Nothing);
        unit.Active = true;
        _outputSequence = new Sequence(this)
            .Then(() => Play(player, LoadingStartAnim))
            .Then(Length(LoadingStartAnim))
            .Then(() => Play(player, LoadingWorkAnim))
            .Then(carrier.TweenTo(target, Length(LoadingWorkAnim)))
            .Then(() => Play(player, LoadingEndAnim))
            .Then(Length(LoadingEndAnim))
            .Then(() =>
            {
                // The carrier has reached the target by now, so keeping the world pose changes the
                // unit's parent without a visible jump.
                unit.Put(target, Keep.World);
                onEnd?.Invoke();
            });
    }

    /// <summary>
    /// Starts a build and returns; onEnd comes from EndBuild. Where Building, or EasyBuildRoot in
    /// the easy way, is missing, EndBuild runs within this very call, so callers must be ready for
    /// onEnd before they get control back.
    /// </summary>
    public void PlayBuild(
        Action? onEnd,
        PalletView? inPallet = null,
        PalletView? outPallet = null,
        Node? inPivot = null,
        Node? outPivot = null
    )
    {
        Log.Info("PLAY BUILD");
        IsBuilding = true;
        _onEndBuild = onEnd;
        if (EasyBuilding)
        {
            BuildEasily(inPallet, outPallet, inPivot, outPivot);
            return;
        }
        _buildTimer = 0;
        if (!Building.Exists())
        {
            EndBuild();
            return;
        }
        foreach (var node in ListToHide)
            node.Active = false;
        if (PreviousChars.Exists() && CurrentChars.Exists())
        {
            // The former workers are borrowed to stand where the new ones will, so that they can
            // be seen leaving. Build gives them back to this parent.
            _prevCharsParent = PreviousChars.Node.Parent;
            PreviousChars.Node.Put(CurrentChars.Node.Parent);
            PreviousChars.Node.Active = true;
            PreviousChars.Set("depart");
        }
        Building.Active = true;
        MovePallet(inPallet, inPivot);
        MovePallet(outPallet, outPivot);
        // The lower limit keeps the division for the clip's speed away from zero.
        _buildTime = OverrideBuildingSpeed ? Math.Max(OverrideBuildingSpeedValue, 0.1f) : BuildSeconds;
        if (Building.Get<ClipPlayer>() is { Default: { } clip } builder)
        {
            // Fits the clip to the build time: 3 s of clip in 2 s of building runs at 1.5.
            builder[clip.Name]!.Speed = clip.Seconds / _buildTime;
            builder.Play();
        }
        else
        {
            Log.Error("Building mesh on GP is missing the Animation component");
            // With no time to wait, Build ends it as soon as its timer has moved past zero.
            _buildTime = 0;
        }
        _isCharactersArrive = true;
        ClearAndPlant();
        // Starts invisible, so that Build can fade it in when the workers arrive.
        CurrentShadow?.Set("_AlphaMultiplier", 0);
        // Everything below concerns the old shadow only; a step needed by every build belongs
        // above this line.
        if (PrevShadow is not { } old)
            return;
        _prevShadowParent = old.Node.Parent;
        // Held by this node while it fades, then returned to its former parent.
        old.Node.Put(Node);
        Fade(old, 0).OnEnd(() => old.Node.Put(_prevShadowParent));
    }

    public void AddOnEndUpgradeAnimCallback(Action callback) => _afterBuild += callback;

    /// <summary>
    /// Runs once a frame during a normal build. With the usual 2 s the former workers go back after
    /// 0.5 s, the new ones arrive after 1.5 s, and EndBuild follows after 2 s.
    /// </summary>
    private void Build()
    {
        _buildTimer += Clock.Delta;
        if (_buildTimer > _buildTime)
        {
            EndBuild();
            return;
        }
        if (
            _buildTimer is > 0.5f and < 0.6f
            && PreviousChars.Exists()
            && CurrentChars.Exists()
            && PreviousChars.Node.Parent != _prevCharsParent
        )
        {
            PreviousChars.Node.Put(_prevCharsParent);
            PreviousChars.Node.Active = false;
        }
        if (_buildTimer <= 1.5f || !_isCharactersArrive)
            return;
        _isCharactersArrive = false;
        CurrentChars.SetActiveOptimize(true);
        CurrentChars?.Set("arrive");
        if (CurrentShadow is { } shadow)
            Fade(shadow, 1);
    }

    private void BuildEasily(PalletView? inPallet, PalletView? outPallet, Node? inPivot, Node? outPivot)
    {
        Log.Info("Easy Building");
        if (!EasyBuildRoot.Exists())
        {
            EndBuild();
            return;
        }
        MovePallet(inPallet, inPivot);
        MovePallet(outPallet, outPivot);
        var parent = EasyBuildRoot.Parent;
        // The old things hang below this node while they shrink and return to their parent before
        // EndBuild, so the callbacks find them back in place.
        EasyBuildRoot.Put(Node);
        EasyBuildRoot
            .TweenScale(default, EasyShrink)
            .Eased(Ease.InOutSine)
            .OnEnd(() =>
            {
                EasyBuildRoot.Put(parent);
                EndBuild();
            });
        ClearAndPlant();
    }

    private void ClearAndPlant()
    {
        if (CaneBuilder is { } cane)
        {
            // The cane is gone at once and grows after CaneAfter seconds of real time, whatever
            // the speed of the game clock.
            cane.SetZeroScale();
            Tween.Call(cane, CaneAfter, cane.PlayAnimation).InRealTime();
        }
        FieldPropsRemover?.PlayAnimation(Node);
    }

    /// <summary>
    /// The common end of every build, the easy and the immediate ones included, so it also restores
    /// things that may never have been hidden.
    /// </summary>
    private void EndBuild()
    {
        IsBuilding = false;
        CurrentChars.SetActiveOptimize(false);
        Building.SetActiveOptimize(false);
        foreach (var node in ListToHide)
            node.Active = true;
        // Both fields are emptied before either callback runs. A callback may thus start another
        // build or add a new callback without losing it, and none runs twice. The builder's own
        // callback comes before those that waited.
        var ended = _onEndBuild;
        var after = _afterBuild;
        _onEndBuild = null;
        _afterBuild = null;
        ended?.Invoke();
        after?.Invoke();
    }

    private static void MovePallet(PalletView? pallet, Node? pivot)
    {
        // A pallet without a pivot, or the reverse, stays where it is.
        if (pallet is null || pivot is null)
            return;
        var to = pivot.Rotation;
        pallet.Node.TweenPosition(pivot.Position, BuildSeconds);
        Tween.To(pallet, () => pallet.Node.Rotation, value => pallet.Node.Rotation = value, to, BuildSeconds);
    }

    /// <summary>
    /// Fades from whatever value the shadow has at the time, so a caller that needs a certain start
    /// sets it first.
    /// </summary>
    private static Tween Fade(MeshView shadow, float to) =>
        Tween.To(
            shadow,
            () => shadow.Get("_AlphaMultiplier"),
            value => shadow.Set("_AlphaMultiplier", value),
            to,
            ShadowFade
        );

    private static float Length(Clip? clip) => clip?.Seconds ?? 0;

    private static void Play(ClipPlayer player, Clip? clip)
    {
        // Without a clip the player goes on with what it was playing.
        if (clip is not null)
            player.Play(clip.Name);
    }
}
