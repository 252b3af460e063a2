namespace Yorunami.Client;

/// <summary>A team's union skills as text: "1203#5001,5002|1310#5003,5004|", each a breakdown id and its members.</summary>
public static class UnionSkillText
{
    /// <summary>An empty piece keeps its slot as a null.</summary>
    public static List<UnionSkillData?> Decode(string text)
    {
        string[] pieces = text.Split('|');
        var slots = pieces[^1].Length == 0 ? pieces[..^1] : pieces;
        return [.. slots.Select(slot => slot.Split('#') is [var id, var members, ..] ? Skill(id, members) : null)];
    }

    /// <summary>Empty slots are left out.</summary>
    public static string Encode(IEnumerable<UnionSkillData?> skills) =>
        string.Concat(skills.OfType<UnionSkillData>().Select(skill => $"{skill.skillData?.id}#{skill.showUnitId}|"));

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
