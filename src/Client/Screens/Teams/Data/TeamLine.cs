namespace Yorunami.Client;

/// <summary>
/// Writes a team as a line of text and reads it again. The line has the type, the number, whether it is the default team, the
/// unit ids by place, and the union skills as <see cref="UnionSkillText"/> writes them:
/// "1 0 1 5001,5002,,5004 1203#5001,5002|".
/// </summary>
internal static class TeamLine
{
    public static bool HasMembers(UserUnitTeamData entry) => entry.details.Exists(member => member is not null);

    public static string Write(UserUnitTeamData entry)
    {
        var places = string.Join(',', entry.details.Select(member => member?.unitId)).TrimEnd(',');
        return $"{entry.team.type} {entry.team.number} {entry.team.isDefault} {places} {entry.team.unionSkill}";
    }

    /// <summary>The team in the line, or null if the line is damaged.</summary>
    public static UserUnitTeamData? Read(string line)
    {
        if (line.Split(' ') is not [var type, var number, var isDefault, var places, var unionSkill]) return null;
        List<TeamMemberData?> members = [.. places.Split(',').Select(ReadMember)];
        return new()
        {
            team = new()
            {
                type = type.ToInt(), number = number.ToInt(), isDefault = isDefault.ToInt(), unionSkill = unionSkill,
                leaderUnitId = members.Find(member => member is not null)?.unitId ?? 0,
            },
            details = members,
        };
    }

    private static TeamMemberData? ReadMember(string unitId, int place) =>
        unitId == "" ? null : new TeamMemberData { unitId = unitId.ToInt(), position = place };
}
