namespace Game;

/// <summary>What the loot of a box of cards is called, in the tables and on its way to the player.</summary>
public static class LootKeys
{
    public const string Soft = "soft";
    public const string Hard = "hard";
    public const string ManagerCoins = "managercoins";
    public const string ManagerCard = "managerCard";

    public static string CardsOf(string managerId) => ManagerCard + "#" + managerId;

    public static bool IsCards(string key) => key.StartsWith(ManagerCard, StringComparison.Ordinal);

    /// <summary>The manager of cards; any other key is its own id.</summary>
    public static string IdOf(string key) => key[(key.LastIndexOf('#') + 1)..];
}
