namespace Yorunami.Server;

/// <param name="Number">The team's page among the teams of its kind, from 0.</param>
/// <param name="UnitIds">The unit in each of the team's places, in their order. An empty place has <see cref="Nobody"/>.</param>
/// <param name="UnionSkills">The union skills that the player has chosen for the team, with "|" after each.</param>
internal sealed record Team(int Id, TeamKind Kind, int Number, bool IsDefault, List<int> UnitIds, string UnionSkills = "")
{
    public const int Nobody = 0;

    public static int PlacesOf(TeamKind kind) => kind == TeamKind.Pvp ? 3 : 4;

    public static int MostTeamsOf(TeamKind kind) => kind == TeamKind.Arena ? 1 : 4;

    /// <summary>The id of the unit that leads the team: its first member, unless another one was chosen.</summary>
    public int LeaderId { get => field == Nobody ? Members.FirstOrDefault() : field; init; }

    [System.Text.Json.Serialization.JsonIgnore]
    public IEnumerable<int> Members => UnitIds.Where(id => id != Nobody);
}
