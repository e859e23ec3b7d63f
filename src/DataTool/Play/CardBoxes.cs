/*
 * Opens card boxes for the session: OpenBox goes through three stages, lets Pick choose what each
 * gives, and pays out soft coins, hard currency, tokens or manager cards. For a card stage
 * DrawManager names the manager and CardCount the number of cards. The card total and the first
 * manager pass from stage to stage, because the last one uses them to reach the box's minimum. The
 * weights in _weights outlive the box, so a draw changes the odds of later ones.
 */
namespace DataTool.Play;

internal sealed partial class Session
{
    private readonly Dictionary<string, (float Weight, int Missed, int Drawn)> _weights = [];

    public int BoxesOpened { get; private set; }

    /// <summary>Three stages; whoever wasn't drawn for long becomes more likely.</summary>
    public void OpenBox(string id, bool doubleSoft = false)
    {
        BoxesOpened++;
        Count("openLootbox");
        Count("openLootbox:" + id);
        Event("box");
        var box = Tables.LootboxData.First(row => row.ID == id);
        var contents = Tables.LootboxContentsData.First(row => row.LootboxID == id);
        int cards = 0;
        string? first = null;
        var drawn = new HashSet<string>();
        // The income is read at the moment of payment: 200 a minute, SoftMod 5 and doubling give
        // 2000.
        void Soft() => Earn(City.TotalIncome * box.SoftMod * (doubleSoft ? 2 : 1), "box");
        for (int stage = 0; stage < 3; stage++)
        {
            string what = Pick(box.LootChancePerStage[stage]);
            string? who = null;
            if (what == "managerCard")
            {
                // Drawn before the minimum is checked, so the weights move even if the cards then
                // go to the first manager.
                who = DrawManager(contents);
                if (who is not null)
                    drawn.Add(who);
            }
            int missing = box.MinCardsCount - cards;
            // A last stage below the minimum becomes a top-up: with a minimum of 10 and 4 cards so
            // far, the first manager gets 6 more. Manager coins are exempt.
            if (stage == 2 && missing > 0 && what != "managercoins")
            {
                if (first is null)
                    Soft();
                else
                    GiveCards(first, missing);
                continue;
            }
            if (what == "managerCard")
            {
                // May use up a random number even if no manager was found, so moving it behind
                // that check would change later draws.
                int count = CardCount(box, stage, cards);
                if (who is not null && count > 0)
                {
                    GiveCards(who, count);
                    cards += count;
                    first ??= who;
                    continue;
                }
                what = "soft";
            }
            if (what == "soft")
                Soft();
            else if (what == "hard")
                Give("hard", Math.Floor(Coins(box)));
            else if (
                what == "managercoins"
                && Managers.Values.Any(manager => manager.Kind != "vip" && !manager.IsAtTop)
            )
                Give(
                    "token",
                    Math.Floor(
                        Mod("Coins.Manager")
                            * (float)(
                                Coins(box)
                                * Tables
                                    .OrderRewardsData.First(row => row.ResourceID == "res.t1g1")
                                    .LowOrderRewardTokens
                            )
                    )
                );
        }
        // Managers passed over get Drawn raised but keep their weight for now. At the next draw a
        // miss sets Drawn back to 0, while a hit counts on from it and lowers the weight further.
        foreach (
            var card in contents.Pool.Where(card =>
                CanDrop(card.PossibleContent) && !drawn.Contains(card.PossibleContent)
            )
        )
        {
            _weights.TryAdd(card.PossibleContent, (card.Weight, 0, 0));
            var weight = _weights[card.PossibleContent];
            _weights[card.PossibleContent] = weight with { Drawn = weight.Drawn + 1 };
        }
    }

    private void GiveCards(string manager, int count)
    {
        Managers[manager].Cards += count;
        Track("cards", got: count, spent: 0);
    }

    private double Coins(LootboxData box) =>
        box.ManagerCoinsMinMod + Random.NextDouble() * (box.ManagerCoinsMaxMod - box.ManagerCoinsMinMod);

    private string? DrawManager(LootboxContentsData contents)
    {
        var pool = contents.Pool.Where(card => CanDrop(card.PossibleContent)).ToArray();
        foreach (var card in pool)
            _weights.TryAdd(card.PossibleContent, (card.Weight, 0, 0));
        // With weights 10 and 30 and a random 0.5, left starts at 20, is 10 after the first card
        // and -10 after the second, which wins. An empty pool gives null.
        double left = Random.NextDouble() * pool.Sum(card => _weights[card.PossibleContent].Weight);
        string? who = pool.FirstOrDefault(card =>
            (left -= _weights[card.PossibleContent].Weight) <= 0
        )?.PossibleContent;
        foreach (var card in pool)
        {
            var (_, missed, drawn) = _weights[card.PossibleContent];
            (missed, drawn) = card.PossibleContent == who ? (0, drawn + 1) : (missed + 1, 0);
            _weights[card.PossibleContent] = (
                card.Weight + contents.WeightMod * missed - contents.WeightMod * drawn,
                missed,
                drawn
            );
        }
        return who;
    }

    /// <summary>
    /// As many cards as the stage gives; the last stage that can give some keeps what the box promises.
    /// </summary>
    private int CardCount(LootboxData box, int stage, int cards)
    {
        var counts = box.ManagerChancePerStage[stage];
        bool moreFollow = box
            .LootChancePerStage.Skip(stage + 1)
            .Any(later => later.GetValueOrDefault("managerCard") > 0.1f);
        if (moreFollow)
            return Pick(counts);
        // With 5 to 8 cards promised and 2 given, counts of 3 to 6 fit. If none is on offer, 0
        // makes the caller pay soft coins.
        bool Fits(int count) => cards + count <= box.MaxCardsCount && cards + count >= box.MinCardsCount;
        return counts.Keys.Any(Fits) ? Pick(counts, Fits) : 0;
    }

    private T Pick<T>(Dictionary<T, float> chances, Func<T, bool>? allowed = null)
        where T : notnull
    {
        var open = chances.Where(chance => allowed?.Invoke(chance.Key) ?? true).ToArray();
        double left = Random.NextDouble() * open.Sum(chance => chance.Value);
        foreach (var chance in open)
        {
            if ((left -= chance.Value) <= 0)
                return chance.Key;
        }
        // Rounding can leave a tiny rest above 0, and then the last entry is taken. An empty
        // choice throws here, which is why CardCount looks for a fitting count first.
        return open[^1].Key;
    }
}
