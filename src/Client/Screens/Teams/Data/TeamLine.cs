namespace Yorunami.Client;

/// <summary>What a player can edit of a team, as a line: "1 0 1 5001,5002,,5004 1203#5001,5002|".</summary>
internal static class TeamLine
{
    public static string Write(UserUnitTeamData saved) =>
        $"{saved.team.type} {saved.team.number} {saved.team.isDefault} {LineUpOf(saved)}";

    /// <summary>They have the same members in the same places, and the same union skills; none is as good as an empty one.</summary>
    public static bool AreAlike(UserUnitTeamData? one, UserUnitTeamData? other) => LineUpOf(one) == LineUpOf(other);

    /// <summary>A damaged line is passed over.</summary>
    public static List<UserUnitTeamData> ReadAll(string lines) => [.. lines.Split('\n').Select(Read).OfType<UserUnitTeamData>()];

    private static string LineUpOf(UserUnitTeamData? saved) =>
        $"{string.Join(',', saved?.details.Select(member => member?.unitId) ?? []).TrimEnd(',')} {saved?.team.unionSkill}";

    private static UserUnitTeamData? Read(string line)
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
