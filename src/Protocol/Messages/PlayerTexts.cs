using System.Collections.Immutable;

namespace Yorunami.Protocol;

/// <summary>
/// The order of the fields in the compact texts that describe a player in lists. Each field has the name that it has in a JSON
/// object.
/// </summary>
public static class PlayerTexts
{
    /// <summary>The fields of a friend. The first four have no name, and are always sent empty.</summary>
    public static readonly ImmutableArray<string> Friend =
    [
        "", "", "", "", "playerId", "name", "fansArtist", "type", "gender", "lastLogin", "snsIconUrl", "rank", "status", "motto",
        "societyId", "societyIcon", "lastAttentionTime", "lastNpcHelpTime", "isEachOther", "mainUnit",
    ];

    public static readonly ImmutableArray<string> GuildMember =
    [
        "playerId", "name", "rank", "type", "gender", "snsIconUrl", "lastLogin", "redwhiteCoin", "motto", "status",
    ];
}
