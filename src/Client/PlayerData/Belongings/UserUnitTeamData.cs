/*
 * Decodes a team from JSON: SetTeamData fills the team's own values, then hands the units to
 * SetTeamMemberListData, which also works alone.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client;

public sealed class UserUnitTeamData
{
    public TeamData team { get; set; } = new();

    /// <summary>The units by their slots; null for an empty slot.</summary>
    public List<TeamMemberData?> details { get; set; } = [];

    public void SetTeamData(JsonObject data)
    {
        team.teamId = data.Int("teamId");
        team.leaderUnitId = data.Int("leaderUnitId");
        team.number = data.Int("number");
        team.type = data.Int("type");
        team.isDefault = data.Int("isDefault");
        team.unionSkill = data.Text("unionSkill", "");
        if (!data.ContainsKey("details")) throw new KeyNotFoundException("\"details\" is missing");
        SetTeamMemberListData(data.Array("details"));
    }

    /// <summary>
    /// Appends to details without clearing it, so a second call puts its units behind the earlier
    /// ones. Null adds nothing.
    /// </summary>
    public void SetTeamMemberListData(JsonArray? data)
    {
        // A null entry is kept, because the index is the slot: in [a, null, b], b stays at 2.
        foreach (var member in data ?? [])
            details.Add(member is null ? null : MemberOf(ReplyReading.RequiredObject(member)));
    }

    private static TeamMemberData MemberOf(JsonObject member) => new()
    {
        unitId = member.Int("unitId"),
        position = member.Int("position"),
        mUnitId = member.Int("mUnitId", 0),
        lv = member.Int("lv", 0),
    };
}
