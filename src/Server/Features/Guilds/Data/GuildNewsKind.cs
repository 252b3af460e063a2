namespace Yorunami.Server;

/// <summary>What others have done to a player's membership in a guild, with the numbers that the client uses.</summary>
internal enum GuildNewsKind
{
    Accepted = 1,
    Disbanding = 2,
    Disbanded = 3,
    Appointed = 4,
    Expelled = 5,
    Refused = 6,
}
