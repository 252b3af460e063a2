namespace Yorunami.Server;

/// <summary>A raid boss that a member of a guild has found. The guild fights it until it is calmed (defeated).</summary>
/// <param name="IsCalled">Whether the finder has asked the guild for help. Until then nobody else sees the boss.</param>
/// <param name="Ends">When the boss flees, or when it was calmed.</param>
/// <param name="Killer">The id of the player who has calmed the boss, or 0.</param>
/// <param name="SparedUntil">
/// Until when townspeople leave the last blow to a person, or 0 as long as the boss has too many HP for that.
/// </param>
/// <param name="Rate">By how much the points for calming the boss were multiplied. A fever doubles them.</param>
internal sealed record Boss(
    int Id, int Guild, int Finder, int Kind, int Hp, long Found, long Ends, bool IsCalled, int Killer, long SparedUntil,
    long Week, int Rate)
{
    public bool IsCalmed => Killer != 0;

    public bool IsThere(long now) => !IsCalmed && now < Ends;
}
