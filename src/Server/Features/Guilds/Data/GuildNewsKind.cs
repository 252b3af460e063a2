namespace Yorunami.Server;

/// <summary>What others have done to a player's membership, as the client numbers it.</summary>
internal enum GuildNewsKind
{
    Accepted = 1,
    Disbanding = 2,
    Disbanded = 3,
    Appointed = 4,
    Expelled = 5,
    Refused = 6,
}
