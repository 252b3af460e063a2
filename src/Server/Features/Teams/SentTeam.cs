using System.Text.Json;

namespace Yorunami.Server;

/// <summary>A team as the save request describes it.</summary>
/// <param name="DetailUnitIds">Joined by commas; an empty field is an empty place.</param>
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
    /// Refuses what is no team. A draft may be older than the loss of a unit: that place stays empty, and no union skill needs
    /// the unit any more.
    /// </summary>
    public Team ToTeam(Player owner, int id)
    {
        List<int> places = [.. DetailUnitIds.Split(',').Select(field => field == "" ? Team.Nobody : OwnUnit(owner, field))];
        var skills = UnionSkill.Split('|')
            .Where(skill => skill.Split('#') is [_, var ids] && ids.Split(',').All(id => places.Exists(unitId => id == $"{unitId}")));

        // A team whose first place was emptied still names its former leader.
        var leader = places.Contains(LeaderUnitId) ? LeaderUnitId : Team.Nobody;
        var team = new Team(id, Type, Number, IsDefault == 1, places, string.Concat(skills.Select(skill => $"{skill}|")))
        {
            LeaderId = leader,
        };
        Refusal.Unless(
            Enum.IsDefined(Type) && Number >= 0 && Number < Team.PagesOf(Type) && places.Count <= Team.PlacesOf(Type)
            && team.Members.Distinct().Count() == team.Members.Count()
            && UnionSkill.Length <= LongestUnionText && UnionSkill.All("0123456789#,|".Contains),
            ApiInfoCode.BadRequest);
        return team;
    }

    private static int OwnUnit(Player owner, string field) =>
        !int.TryParse(field, out var id) ? throw new Refusal(ApiInfoCode.BadRequest)
        : owner.Units.Exists(unit => unit.Id == id) ? id : Team.Nobody;
}
