namespace Yorunami.Server;

/// <summary>A player's share in a boss. The finder has one from the start.</summary>
/// <param name="Begun">Fights that were paid for.</param>
/// <param name="Reported">Those of them in which the player took part.</param>
internal sealed record Blow(int Begun, int Reported, int Damage, bool IsCollected)
{
    public static Blow None { get; } = new(0, 0, 0, false);
}
