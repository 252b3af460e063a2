using System.Collections.Immutable;

namespace Yorunami.Protocol;

/// <summary>The fields of the texts in which lists carry players, by the names that they have in an object.</summary>
public static class PlayerTexts
{
    /// <summary>The first four tell nothing.</summary>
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
