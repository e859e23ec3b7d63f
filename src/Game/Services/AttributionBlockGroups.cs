using System.Text.Json.Serialization;

namespace Game;

// The shape of one JSON text: which events are held back, by the way a player came to the game.

public sealed record AttributionBlockGroups(
    Networks[]? Networks,
    Coefficients[]? Coefficients,
    BlockedTokensGroups[]? BlockedTokensGroups
);

public sealed record Networks(string? Network, string? CoefficientGroup, string? BlockedGroup, Campaigns[]? Campaigns);

public sealed record Campaigns(string? Campaign, string? CoefficientGroup, string? BlockedGroup, Adgroups[]? Adgroups);

public sealed record Adgroups(string? Adgroup, string? CoefficientGroup, string? BlockedGroup);

public sealed record Coefficients(string? CoefficientGroupName, CoefficientGroups[]? CoefficientGroup);

public sealed record CoefficientGroups(string? ParameterName, double[]? Coefficients);

public sealed record BlockedTokensGroups(string? BlockedGroupName, string[]? BlockedTokens);

[JsonSerializable(typeof(AttributionBlockGroups))]
internal sealed partial class BlockGroupsJson : JsonSerializerContext;
