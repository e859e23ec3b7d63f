/*
 * Fires triggers at an AudioController and reads from a recording sound device which voices began,
 * in which group and at what pitch and volume. The constructor builds the views first, then hands
 * the controller its neighbours, database and sound table, and calls Init last. The tests go
 * through the controller's static trigger methods or its volume properties, and let frames run
 * before they look into _heard, because a voice is looked for only after the game has moved on.
 */
using Engine;
using Game;
using GameData;
using Xunit;

namespace Tests.Sound;

/// <summary>Triggers, places and volumes, heard by a recording loudspeaker.</summary>
public sealed class AudioTests : GameTest
{
    private readonly AudioController _audio = new();
    private readonly BundleController _bundle = new();
    private readonly Height _height = new();
    private readonly RecordedSound _heard;

    public AudioTests()
    {
        // The registry of views is static and outlives a test, so it is emptied before this test's
        // own nodes are made.
        ViewHolder.Reset();
        _heard = (RecordedSound)Game.Device.Sound;
        var ear = new Node("Ear");
        ear.Add(new SoundEar());
        ear.Add(new AudioViewHolder { Holder = ear });
        new Node("Player").Add(new AudioPlayerView());
        _audio.GetControllers(new Nobody(_bundle, _height));
        _audio.AcquireDatabase(new DataBaseController());
        _audio.AcquireGameData(
            new SoundDataContainer
            {
                Audio = new([
                    Row("Ambiance", "GlobalAmbient"),
                    Row("MainMusic", "Music"),
                    Row("DerbyMusic", "Music"),
                    Row("AnyButtonClick", "GlobalSound"),
                    Row("CashGain", "LocalSound"),
                    Row("BuildTrigger", "LocalSound", 0.5f),
                    Row("CarEngineLoopAmbient", "LocalAmbient"),
                    Row("OrderTruckIdle", "LocalAmbient"),
                ]),
            }
        );
        // Init comes after neighbours, database and table. Ambiance and MainMusic begin without a
        // trigger from any test, which is why the first test expects both of them.
        _audio.Init();
        Game.Frames();
    }

    [Fact]
    public void EachKindIsHeardWhereItBelongs()
    {
        var yard = new Node("Yard").Add(new CityAudioSource { ID = "Yard" });
        AudioController.CallTrigger("AnyButtonClick");
        // The place is asked for as "yard" while its ID is "Yard": the look-up by name must not
        // depend on case.
        AudioController.CallTriggerAt("CashGain", "yard");
        AudioController.CallTriggerAt("CarEngineLoopAmbient", yard);
        // Half the clip's own length is asked for, so it has to play at length / (length / 2) = 2
        // times its speed, the pitch checked below.
        AudioController.CallTriggerWithDurationAt(
            "BuildTrigger",
            yard,
            _bundle.GetAudioClipByName("BuildTrigger")!.Seconds / 2
        );
        Game.Frames();
        // BuildTrigger is not in the list yet, since its row has a delay of 0.5 seconds. Both
        // sides are sorted, so the order in which voices begin does not matter.
        string[] expected =
        [
            "Ambiance1 GlobalAmbiance",
            "MainMusic1 MainMusicGroup",
            "AnyButtonClick GlobalOneShot",
            "CashGain MainWorldSFXGroup",
            "CarEngineLoopAmbient MainWorldSFXGroup",
        ];
        Assert.Equal(
            expected.Order(),
            _heard.Began.Select(voice => voice.Clip.Name + " " + voice.Group).Distinct().Order()
        );
        Game.Run(0.6);
        Check("the late one, at double speed", _heard.Began[^1] is { Clip.Name: "BuildTrigger", Pitch: 2 });

        // The yard plays CarEngineLoopAmbient, and OrderTruckIdle was not triggered here. Stopping
        // the one must still silence the other.
        AudioController.StopTrigger("OrderTruckIdle");
        Check("stopping one loop of the town stops them all", !yard.Loop.Playing);
    }

    [Fact]
    public void MusicFadesFromWorldToWorld()
    {
        var player = ViewHolder.GetView<AudioPlayerView>()!;
        new Node("Race").Add(new AudioViewHolder { Type = AudioViewHolderType.Derby, Holder = new Node("RaceEar") });
        _audio.PostInit();
        _audio.SwitchToDerby();
        Check("it moves at once", player.Node.Parent!.Name == "RaceEar");
        // The change of pieces has to fall between 0.7 and 1.0 seconds after the switch, although
        // the player node changes its parent at once.
        Game.Run(0.7);
        Check("the old piece fades", player.Music!.Name == "MainMusic1");
        Game.Run(0.3);
        Check("the new one follows", player.Music!.Name == "DerbyMusic");
        AudioController.TurnCitySoundsOff();
        Game.Frames();
        // Counted after the sounds are off. Music that was restarted instead of resumed would add
        // a voice and raise the count.
        int began = _heard.Began.Count;
        Game.Run(2);
        AudioController.TurnCitySoundsOn();
        Game.Frames();
        Check("it goes on where it was", _heard.Began.Count == began);
    }

    [Fact]
    public void VolumesLastAndAreSilentAtZero()
    {
        _audio.SoundVolume = 0;
        AudioController.CallTrigger("AnyButtonClick");
        Game.Frames();
        Check("silent, but it runs", _heard.Began[^1].Volume < 0.001f);
        _audio.SoundVolume = 0.5f;
        AudioController.CallTrigger("AnyButtonClick");
        Game.Frames();
        Check("half: " + _heard.Began[^1].Volume, MathF.Abs(_heard.Began[^1].Volume - 0.5f) < 0.01f);
    }

    [Fact]
    public void ATownThatWasZoomedInSilenceIsHeardAgain()
    {
        _audio.SoundVolume = 0;
        // Calls the listener that the controller registered, as a camera move would, while the
        // volume is 0. The level worked out in that silence must not stick once the volume is back
        // at 1.
        _height.Moved!();
        _audio.SoundVolume = 1;
        // The source sits on the ear's own node, so no distance between them lowers the volume
        // that is measured.
        AudioController.CallTriggerAt("CashGain", Game.Get<SoundEar>().Node.Add(new CityAudioSource()));
        Game.Frames();
        Assert.InRange(_heard.Began[^1].Volume, 0.75f, 0.85f); // from -140, the world at 0.79
    }

    /// <summary>
    /// The name serves as ID and as trigger, so a test calls a row by its name.
    /// </summary>
    private static SoundData Row(string name, string type, float delay = 0) =>
        new()
        {
            AudioID = name,
            AudioType = type,
            Trigger = name,
            Delay = delay,
        };

    /// <summary>
    /// A camera that stands still at -140 within -280 to -40. Only the zoom listener is kept; the
    /// other two are dropped.
    /// </summary>
    private sealed class Height : ICameraZoomListener, IGetCameraZoomInterval
    {
        public Action? Moved { get; private set; }
        public float CurrentZoom => -140;

        public (float Min, float Max) GetZoomInterval() => (-280, -40);

        public (float Zoom, float Lod) GetZoomRatio() => (0, 0);

        public void SetVisibilityListener(Action<bool> listener) { }

        public void SetLODListener(Action<bool> listener) { }

        public void SetZoomListener(Action listener) => Moved = listener;
    }
}
