using System.Text.Json;

namespace Yorunami.Server;

/// <summary>A team as the save request describes it.</summary>
/// <param name="DetailUnitIds">The ids of the units, joined by commas. An empty field is an empty place.</param>
/// <param name="UnionSkill">The team's union skills, with "|" after each.</param>
internal sealed record SentTeam(
    TeamKind Type, int Number, string DetailUnitIds, int IsDefault = 0, int LeaderUnitId = 0, string UnionSkill = "")
{
    private const int LongestUnionText = 200;

    private static readonly JsonSerializerOptions Strict = new(JsonSerializerDefaults.Web)
    {
        RespectNullableAnnotations = true,
        RespectRequiredConstructorParameters = true,
    };

    public static List<SentTeam> ReadAll(string json)
    {
        var teams = Refusal.UnlessReadable(() => JsonSerializer.Deserialize<List<SentTeam>>(json, Strict));
        Refusal.Unless(teams is not null && !teams.Contains(null!), ApiInfoCode.BadRequest);
        Refusal.Unless(teams.DistinctBy(team => (team.Type, team.Number)).Count() == teams.Count, ApiInfoCode.BadRequest);
        return teams;
    }

    /// <summary>
    /// The player may have lost a unit since they edited the team. Its place is then left empty, and union skills that need the
    /// unit are left out.
    /// </summary>
    public Team ToTeam(Player owner, int id)
    {
        List<int> places = [.. DetailUnitIds.Split(',').Select(field => field == "" ? Team.Nobody : OwnUnit(owner, field))];
        var skills = UnionSkill.Split('|', StringSplitOptions.RemoveEmptyEntries).Where(skill => HasItsUnits(skill, places));

        // The request can name a leader who isn't in the team: a unit that the player has lost, or the former leader of a team
        // that was emptied.
        var leader = places.Contains(LeaderUnitId) ? LeaderUnitId : Team.Nobody;
        var team = new Team(id, Type, Number, IsDefault == 1, places, string.Concat(skills.Select(skill => $"{skill}|")))
        {
            LeaderId = leader,
        };
        var hasValidNumber = Enum.IsDefined(Type) && Number >= 0 && Number < Team.MostTeamsOf(Type);
        var hasPlaces = places.Count <= Team.PlacesOf(Type);
        var areDifferent = team.Members.Distinct().Count() == team.Members.Count();
        var areSkills = UnionSkill.Length <= LongestUnionText && UnionSkill.All("0123456789#,|".Contains);
        Refusal.Unless(hasValidNumber && hasPlaces && areDifferent && areSkills, ApiInfoCode.BadRequest);
        return team;
    }

    private static int OwnUnit(Player owner, string field)
    {
        if (!int.TryParse(field, out var id)) throw new Refusal(ApiInfoCode.BadRequest);

        return owner.Units.Exists(unit => unit.Id == id) ? id : Team.Nobody;
    }

    // A skill is written "10001#100001,100002": its own id, and then the ids of its units.
    private static bool HasItsUnits(string skill, List<int> places) =>
        skill.Split('#') is [_, var ids] && ids.Split(',').All(id => places.Exists(unitId => id == $"{unitId}"));
}
