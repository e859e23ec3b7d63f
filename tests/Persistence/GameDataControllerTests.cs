using Game;
using Xunit;

namespace Tests.Persistence;

public sealed class GameDataControllerTests : GameTest
{
    private readonly List<string> _told = [];

    private sealed class Farm(List<string> told, string name, Type? container, bool fails = false)
        : IGameDataConsumer,
            ISavable,
            IFullReset
    {
        public IPartialGameDataContainer? Data { get; private set; }
        public Type ContainerType => container!;

        public void AcquireGameData(IPartialGameDataContainer container)
        {
            Data = container;
            Tell("");
        }

        public void Save() => Tell(" saved");

        public void Reset() => Tell(" reset");

        public void FullReset() => Tell(" wiped");

        private void Tell(string what)
        {
            told.Add(name + what);
            if (fails)
                throw new InvalidOperationException(name);
        }
    }

    private sealed class Timer : IUpdateSubscription
    {
        public Action? Minute { get; private set; }

        public IUpdateCoroutine Every(float seconds, Action action)
        {
            Minute = seconds == 60 ? action : null;
            return null!;
        }

        public IUpdateCoroutine On(Func<bool> condition, Action action, bool once) => throw new NotSupportedException();

        public IUpdateCoroutine OnceAfter(float seconds, Action action) => throw new NotSupportedException();

        public IUpdateCoroutine OnceAfterTicks(int ticks, Action action) => throw new NotSupportedException();
    }

    [Fact]
    public void AllGetTheirTablesAndAreSavedThoughOneFails()
    {
        Farm[] farms =
        [
            new(_told, "a", typeof(FieldDataContainer)),
            new(_told, "b", typeof(StationDataContainer), fails: true),
            new(_told, "c", typeof(FieldDataContainer)),
        ];
        var holder = new ControllerHolder();
        holder.AddNewControllerType(typeof(IGameDataConsumer), farms.ToArray<IGameDataConsumer>());
        holder.AddNewControllerType(typeof(ISavable), farms.ToArray<ISavable>());
        holder.AddNewControllerType(typeof(IFullReset), farms.ToArray<IFullReset>());
        var data = new GameDataController();
        var timer = new Timer();

        data.GetControllers(holder);
        data.SpreadGameData("");
        data.ReceiveSubscriberObject(timer);
        timer.Minute!();
        data.ResetAll();
        data.FullResetAll();

        Assert.Equal(
            [
                "a",
                "b",
                "c",
                "a saved",
                "b saved",
                "c saved",
                "a reset",
                "b reset",
                "c reset",
                "a wiped",
                "b wiped",
                "c wiped",
            ],
            _told
        );
        Assert.IsType<FieldDataContainer>(farms[0].Data);
        Assert.Same(farms[0].Data, farms[2].Data);
        Assert.Equal(4, Game.Lines.RemoveAll(line => line.Exception is InvalidOperationException { Message: "b" }));
    }
}
