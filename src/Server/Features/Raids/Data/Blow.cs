namespace Yorunami.Server;

/// <summary>What a player has done to a boss. The finder has such a record from the start.</summary>
/// <param name="Begun">The number of fights that the player has begun.</param>
/// <param name="Reported">The number of those fights in which the player has taken part, and didn't give up at once.</param>
/// <param name="IsCollected">Whether the player has taken the reward for the boss.</param>
internal sealed record Blow(int Begun, int Reported, int Damage, bool IsCollected)
{
    public static Blow None { get; } = new(0, 0, 0, false);
}
