namespace Yorunami.Server;

/// <summary>A player with the team that they bring.</summary>
/// <param name="Text">The team text, from which the other clients build these units.</param>
/// <param name="Level">The units' mean.</param>
internal sealed record Entrant(int Id, string Name, string Text, List<int> UnitIds, double Level)
{
    public bool IsTownsperson => !Player.IsPerson(Id);
}
