namespace Yorunami.Server;

/// <summary>A found boss.</summary>
/// <param name="IsCalled">The finder has asked the guild for help. Until then nobody else sees it.</param>
/// <param name="Ends">When it flees, or when it was calmed.</param>
/// <param name="Killer">0 while it has HP.</param>
/// <param name="SparedUntil">Until then townspeople leave the last blow to a person; 0 before it has come to that.</param>
/// <param name="Week">In which it was found.</param>
/// <param name="Rate">How many times over its calming counted: fever doubles it.</param>
internal sealed record Boss(
    int Id, int Guild, int Finder, int Kind, int Hp, long Found, long Ends, bool IsCalled, int Killer, long SparedUntil, long Week,
    int Rate)
{
    public bool IsCalmed => Killer != 0;

    public bool IsThere(long now) => !IsCalmed && now < Ends;
}
