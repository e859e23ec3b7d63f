/*
 * Plays one city after another as routines on the game's clock, each of which yields the seconds
 * to wait before it goes on. Enter resets the state for a city and starts Live, Orders and, except
 * for Taps, SideOffers. Live teaches the arrival lesson, hands out the first cars and then repeats
 * a round: claim, learn, take gifts, hire, race, move on or buy. The routines share the session,
 * the clock and the fields of this class, so what one of them changes is seen by the others at
 * their next turn.
 */
namespace DataTool.Play;

/// <summary>
/// Only Advertisements watches any; the others get past WatchAd with a ticket, where the caller
/// allows one.
/// </summary>
internal enum Style
{
    Taps,
    Advertisements,
    FourTimesADay,
}

/// <summary>
/// A sensible player: claims what is ready, buys what pays back soonest, hires, races, and moves on when he can.
/// </summary>
internal sealed partial class Player(Session game, Style style)
{
    private readonly Tables _tables = game.Tables;
    private readonly Clock _clock = game.Clock;
    private double _advertisementSeconds;
    private double _nextPoint;

    /// <summary>He has left the city.</summary>
    public bool Moves { get; private set; }
    public int Advertisements { get; private set; }
    public double Played => _clock.Now + _advertisementSeconds;

    /// <summary>Minutes between two lines of the curve in the report; 0 for none.</summary>
    public double CurveStep { get; init; }

    private City City => game.City;
    private int LastCity => _tables.PrestigeData.Length - 1;
    /// <summary>
    /// Infinite in the last city, so no sum of coins reaches it.
    /// </summary>
    private double NextCityPrice =>
        City.Number < LastCity
            ? _tables.PrestigeData.First(row => row.LocationTier == City.Number + 1).PriceSoft
            : double.PositiveInfinity;

    public void Enter()
    {
        _lastReach = _nextBatch = _clock.Now;
        Moves = false;
        BeginTasks();
        _clock.Start(Live());
        _clock.Start(Orders());
        if (style != Style.Taps)
            _clock.Start(SideOffers());
    }

    /// <summary>The world stands still during an advertisement, real time goes on.</summary>
    private bool WatchAd(bool orTicket = false)
    {
        if (style != Style.Advertisements)
            return orTicket && game.Pay("adtickets", 1);
        Advertisements++;
        _advertisementSeconds += Pace.Advertisement;
        // The same seconds are booked twice: in the player's own total for Played and in the
        // clock's time away.
        _clock.Away += Pace.Advertisement;
        return true;
    }

    private IEnumerable<double> Live()
    {
        string? arrival = City.Number switch
        {
            1 => "IntroNew",
            2 => "SecondMap",
            3 => "ThirdMap",
            5 => "GlobalDrop",
            _ => null,
        };
        if (arrival is not null)
        {
            // The lesson has to end before Arrive, which brings the cars and the reward.
            foreach (double wait in Lesson(arrival, City.Number == 1 ? 60 : 40))
                yield return wait;
        }
        Arrive();
        while (true)
        {
            while (Claim())
                yield return 3;
            foreach (double wait in Lessons())
                yield return wait;
            TakeGifts();
            DrawCurve();
            if (game.Done.Contains("Managers") && game.Hire() is > 0 and var hired)
                yield return 2 * hired;
            SpendCrystals();
            if (game.RaceIsOpen)
            {
                foreach (double wait in Race())
                    yield return wait;
            }
            // Tested before the shopping below, so coins that are enough for the next city are not
            // spent first.
            if (City.Number < LastCity && AreTasksDone && game.Soft >= NextCityPrice)
            {
                MoveOn();
                yield break;
            }
            int bought = 0;
            while (bought < 14 && BuySomething())
                bought++;
            // A round with three purchases takes 3 + 3 * 0.12 = 3.36 seconds; one without any is
            // repeated after 2.
            yield return bought > 0 ? Pace.Decision + bought * 0.12 : 2;
        }
    }

    private void Arrive()
    {
        City.AddCar(CarType.Pickup);
        City.AddCar(CarType.Truck);
        // In the first city the water car comes from the lesson "Water" instead.
        if (City.Number == 1)
            return;
        City.AddCar(CarType.WaterCar);
        game.Give("truck", City.Row.RewardTruck);
        // The reward is one text for two kinds of box: a name of the garage enum opens a garage
        // box, any other an ordinary one.
        if (Enum.TryParse<Enums.GarageLootboxType>(City.Row.Reward, out var box))
            game.OpenGarageBox(box);
        else
            game.OpenBox(City.Row.Reward, doubleSoft: true);
    }

    private void DrawCurve()
    {
        if (CurveStep <= 0 || _clock.Now < _nextPoint)
            return;
        // Rounds up to the next multiple of the step: with 10 minutes and the clock at 1500
        // seconds, floor(2.5 + 1) * 600 = 1800.
        _nextPoint = Math.Floor(_clock.Now / CurveStep / 60 + 1) * CurveStep * 60;
        var truck = game.MyTruck();
        string levels = string.Join(' ', City.Buildings.Select(building => building.Level + "/" + building.Growth));
        game.Note(
            $"     income {City.Estimate(), 9:0.00e0} shown {City.TotalIncome, 9:0.00e0} coins {game.Soft, 9:0.00e0} levels {levels}"
                + $" cars {string.Join('/', City.CarCount)} grades {string.Join('/', City.Grade)}"
                + $" crystals {game["hard"]} points {game["token"]} parts {game["truck"]} coupons {game["TacticsCoupons"]} tickets {game["adtickets"]}"
                + $" race {game.RaceLevel} rival {game.Rival} truck {truck.Hp:0}/{truck.Damage:0}/{truck.Rating(game.RaceBasic.RatingData):0}"
        );
    }
}
