namespace Yorunami.Server;

/// <summary>What a player has done to a raid boss. The player who has found the boss has such a record from the start.</summary>
/// <param name="Begun">How many fights against the boss the player has begun.</param>
/// <param name="Reported">How many of these fights the player has really fought, and not given up at once.</param>
/// <param name="IsCollected">Whether the player has taken the reward for the boss.</param>
internal sealed record Contribution(int Begun, int Reported, int Damage, bool IsCollected)
{
    public static Contribution None { get; } = new(0, 0, 0, false);
}
