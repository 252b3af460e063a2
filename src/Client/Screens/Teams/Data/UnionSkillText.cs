namespace Yorunami.Client;

/// <summary>
/// Writes a team's union skills as text and reads them again: "1203#5001,5002|1310#5003,5004|". Each skill has its id in the
/// breakdown table and the ids of its members.
/// </summary>
public static class UnionSkillText
{
    /// <summary>The skills in the text, by slot. Where the text has nothing between two "|", the slot is null.</summary>
    public static List<UnionSkillData?> Decode(string text)
    {
        string[] pieces = text.Split('|');
        var slots = pieces[^1].Length == 0 ? pieces[..^1] : pieces;
        return [.. slots.Select(slot => slot.Split('#') is [var id, var members, ..] ? Skill(id, members) : null)];
    }

    /// <summary>Empty slots are left out.</summary>
    public static string Encode(IEnumerable<UnionSkillData?> skills) =>
        string.Concat(skills.OfType<UnionSkillData>().Select(skill => $"{skill.skillData?.id}#{skill.showUnitId}|"));

    /// <summary>The skill with this id in the breakdown table, fired by these units, whose ids are joined by commas.</summary>
    internal static UnionSkillData Skill(string breakdownId, string members)
    {
        var skill = new UnionSkillData
        {
            skillData = MasterDataManage.GetMasterData<MUnionSkillBreakdown>(breakdownId.ToInt()),
            showUnitId = members,
        };
        skill.InitUnitList();
        return skill.InPresentForms();
    }
}
