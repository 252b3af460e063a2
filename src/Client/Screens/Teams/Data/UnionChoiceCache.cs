namespace Yorunami.Client;

/// <summary>The device's copy of the union skills chosen on the pages of one kind of team.</summary>
internal sealed class UnionChoiceCache(string teamKind)
{
    private const int PageCount = 4, SlotCount = 3;

    /// <summary>The chosen skills by the number of the page. Setting them also stores them on the device.</summary>
    public Dictionary<int, List<UnionSkillData?>> Pages
    {
        get => field ??= Enumerable.Range(0, PageCount).Select(Load).DistinctBy(page => page.Number).ToDictionary();
        set
        {
            field = value;

            // The screens hand over all pages in order, from 0 on. So a page's place among them is also its number.
            foreach (var (page, skills) in value.Values.Index())
            {
                Cache.WriteInData(SkillsKey(page), page + string.Concat(skills.Select(skill => $",{skill?.skillData?.id}")));
                Cache.WriteInData(MembersKey(page), string.Concat(skills.Select(skill => $"{skill?.showUnitId}#")));
            }
        }
    }

    private static Cookies Cache => Cookies.GetInstance();

    private (int Number, List<UnionSkillData?> Skills) Load(int page)
    {
        string[] ids = Cache.GetUserLocalCacheByName(SkillsKey(page)).Split(',');
        if (ids is [""]) return (page, []);
        string[] members = Cache.GetUserLocalCacheByName(MembersKey(page)).Split('#');

        // The page's number comes before the ids.
        var skills = new List<UnionSkillData?>();
        for (var slot = 0; slot < SlotCount; slot++)
        {
            var id = ids.ElementAtOrDefault(slot + 1) ?? "";
            var skillMembers = members.ElementAtOrDefault(slot) ?? "";
            skills.Add(id == "" ? null : UnionSkillText.Skill(id, skillMembers));
        }

        return (ids[0].ToInt(page), skills);
    }

    private string SkillsKey(int page) => $"combSkill{teamKind}List0{page}";

    private string MembersKey(int page) => $"combSkill{teamKind}ShowUnitId0{page}";
}
