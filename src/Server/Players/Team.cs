namespace Yorunami.Server;

/// <param name="Number">Its page among the teams of its kind, from 0.</param>
/// <param name="UnitIds">In the order of the places; an empty one holds <see cref="Nobody"/>.</param>
internal sealed record Team(int Id, TeamKind Kind, int Number, bool IsDefault, List<int> UnitIds, string UnionSkills = "")
{
    public const int Nobody = 0;

    public static int PlacesOf(TeamKind kind) => kind == TeamKind.Pvp ? 3 : 4;

    public static int PagesOf(TeamKind kind) => kind == TeamKind.Arena ? 1 : 4;

    /// <summary>The first member unless another was chosen.</summary>
    public int LeaderId { get => field == Nobody ? Members.FirstOrDefault() : field; init; }

    [System.Text.Json.Serialization.JsonIgnore]
    public IEnumerable<int> Members => UnitIds.Where(id => id != Nobody);
}
