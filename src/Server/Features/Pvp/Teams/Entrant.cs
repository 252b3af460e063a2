namespace Yorunami.Server;

/// <summary>A player on the way to a match, with the team that they bring.</summary>
/// <param name="TeamJson">The description of the team, from which the other clients build its units.</param>
/// <param name="Level">The mean level of the units.</param>
internal sealed record Entrant(int Id, string Name, string TeamJson, List<int> UnitIds, double Level)
{
    public bool IsTownsperson => !Player.IsPerson(Id);
}
