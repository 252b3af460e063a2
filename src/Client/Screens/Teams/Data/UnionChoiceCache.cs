namespace Yorunami.Client;

/// <summary>
/// The device's copy of the union skills that the player has chosen for the quest teams, the PVP teams or the arena team. The
/// team screen has a page for each team.
/// </summary>
/// <param name="teamKind">The part of the stored keys that stands for the kind of team. For quest teams it is empty.</param>
internal sealed class UnionChoiceCache(string teamKind)
{
    private const int PageCount = 4, SlotCount = 3;

    /// <summary>
    /// The chosen union skills of each team by the number of its page on the team screen, from 0 on. Setting them also stores
    /// them on the device.
    /// </summary>
    public Dictionary<int, List<UnionSkillData?>> Pages
    {
        // Each stored text names its own page. If texts are damaged, two may name the same page. Then the first one counts.
        get => field ??= Enumerable.Range(0, PageCount).Select(Load).DistinctBy(page => page.Number).ToDictionary();
        set
        {
            field = value;

            // Two texts are stored for each page. The first one has the page's number and the ids of the skills, such as
            // "0,1203,1310,". The second one has the members of each skill, such as "5001,5002#5003,5004##".
            foreach (var (page, skills) in value)
            {
                Cache.WriteInData(SkillsKey(page), page + string.Concat(skills.Select(skill => $",{skill?.skillData?.id}")));
                Cache.WriteInData(MembersKey(page), string.Concat(skills.Select(skill => $"{skill?.showUnitId}#")));
            }
        }
    }

    private static Cookies Cache => Cookies.GetInstance();

    private (int Number, List<UnionSkillData?> Skills) Load(int page)
    {
        string[] texts = Cache.GetUserLocalCacheByName(SkillsKey(page)).Split(',');
        if (texts is [""]) return (page, []);

        string[] ids = texts[1..];
        string[] members = Cache.GetUserLocalCacheByName(MembersKey(page)).Split('#');

        var skills = new List<UnionSkillData?>();
        for (var slot = 0; slot < SlotCount; slot++)
        {
            var id = ids.ElementAtOrDefault(slot) ?? "";
            var skillMembers = members.ElementAtOrDefault(slot) ?? "";
            skills.Add(id == "" ? null : UnionSkillText.Skill(id, skillMembers));
        }

        return (texts[0].ToInt(page), skills);
    }

    private string SkillsKey(int page) => $"combSkill{teamKind}List0{page}";

    private string MembersKey(int page) => $"combSkill{teamKind}ShowUnitId0{page}";
}
