namespace Yorunami.Client;

/// <summary>What a player can edit of a team, as a line: "1 0 1 5001,5002,,5004 1203#5001,5002|".</summary>
internal static class TeamLine
{
    public static bool HasMembers(UserUnitTeamData saved) => saved.details.Exists(member => member is not null);

    public static string Write(UserUnitTeamData saved)
    {
        var places = string.Join(',', saved.details.Select(member => member?.unitId)).TrimEnd(',');
        return $"{saved.team.type} {saved.team.number} {saved.team.isDefault} {places} {saved.team.unionSkill}";
    }

    /// <summary>None for a damaged line.</summary>
    public static UserUnitTeamData? Read(string line)
    {
        if (line.Split(' ') is not [var type, var number, var isDefault, var places, var unionSkill]) return null;
        List<TeamMemberData?> members =
        [
            .. places.Split(',').Select((id, place) =>
                id == "" ? null : new TeamMemberData { unitId = id.ToInt(), position = place }),
        ];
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
}
