/*
 * Works out which attribution tokens are blocked, from a JSON setting and the install data of this
 * copy. The first call of GetBlockedTokens asks the tracker for the install, finds the name of a
 * blocked group among the entries for network, campaign and ad group, and looks up the tokens of
 * that group. The result is kept in a static field, so later calls, from other instances too, get
 * the same array.
 */
using System.Text.Json;
using Engine;

namespace Game;

/// <summary>Decides, once in a run of the program, which events are not sent for this copy of the game.</summary>
/// <param name="configuration">An <see cref="AttributionBlockGroups"/> as JSON; empty holds nothing back.</param>
public sealed class PPECoefficientsController(string configuration = "")
    : IGetControllers,
        IBlockedAttributionTokens,
        IPPECoefficients
{
    /// <summary>
    /// Null means not worked out yet. An empty array is a finished answer and is kept like any
    /// other.
    /// </summary>
    private static string[]? BlockedTokens;
    private Install? _install;

    static PPECoefficientsController() => Host.Fresh(() => BlockedTokens = null);

    public void GetControllers(IGetController getHolder) { }

    public string[] GetBlockedTokens() => BlockedTokens ??= ParseAttributionCoefficientsGroup();

    /// <summary>Goes by what is known at this moment: a later answer changes nothing.</summary>
    private string[] ParseAttributionCoefficientsGroup()
    {
        // TakeInstall has to be called before the next check for the install to count; otherwise
        // the result is the empty list.
        Device.Current.Tracker.AskInstall(TakeInstall);
        if (configuration == "" || _install is null)
            return [];
        var groups = JsonSerializer.Deserialize(configuration, BlockGroupsJson.Default.AttributionBlockGroups);
        if (groups is null)
            return [];
        // The first entry that names either group ends the search. If it names only a coefficient
        // group, the blocked name is empty and no tokens follow. With no such entry the default
        // tuple gives null.
        string? name = MatchingEntries(groups, _install)
            .FirstOrDefault(entry => !string.IsNullOrEmpty(entry.Coefficients) || !string.IsNullOrEmpty(entry.Blocked))
            .Blocked;
        return AddBlockedTokens(groups, name);
    }

    /// <summary>
    /// A group without tokens is passed over, so a later one of the same name can still be found.
    /// </summary>
    private static string[] AddBlockedTokens(AttributionBlockGroups groups, string? name) =>
        groups
            .BlockedTokensGroups?.FirstOrDefault(group =>
                Matches(group.BlockedGroupName, name) && group.BlockedTokens is [_, ..]
            )
            ?.BlockedTokens
        ?? [];

    /// <summary>An entry that has finer ones doesn't count itself.</summary>
    private static IEnumerable<(string? Coefficients, string? Blocked)> MatchingEntries(
        AttributionBlockGroups groups,
        Install install
    )
    {
        foreach (var network in (groups.Networks ?? []).Where(one => Matches(one.Network, install.Network)))
        {
            // There is no falling back: a network that lists campaigns, none of them this
            // install's, yields nothing, although it may name groups itself.
            if (network.Campaigns is null or [])
                yield return (network.CoefficientGroup, network.BlockedGroup);
            foreach (var campaign in (network.Campaigns ?? []).Where(one => Matches(one.Campaign, install.Campaign)))
            {
                if (campaign.Adgroups is null or [])
                    yield return (campaign.CoefficientGroup, campaign.BlockedGroup);
                foreach (var adgroup in (campaign.Adgroups ?? []).Where(one => Matches(one.Adgroup, install.AdGroup)))
                    yield return (adgroup.CoefficientGroup, adgroup.BlockedGroup);
            }
        }
    }

    /// <summary>
    /// An empty name matches nothing, not even another empty one, so an install without a campaign
    /// can't pick an entry that lacks one.
    /// </summary>
    private static bool Matches(string? name, string? wanted) => !string.IsNullOrEmpty(name) && name == wanted;

    private void TakeInstall(Install install)
    {
        _install = install;
        Log.Info(
            "[Attribution] "
                + Known("adgroup:", install.AdGroup)
                + Known(", campaign:", install.Campaign)
                + Known(", network:", install.Network)
                + Known(", trackerName:", install.TrackerName)
                + Known(", trackerToken:", install.TrackerToken)
                + Known(", adid:", install.Id)
        );

        static string Known(string name, string value) => value == "" ? "" : name + value;
    }
}
