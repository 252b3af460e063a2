namespace Yorunami.Pack;

/// <summary>
/// Makes the table of union skills, and the breakdown table. The breakdown table lists the groups of units that can use a union
/// skill together. If a skill is for certain units, there is a row for each combination of these units' forms.
/// </summary>
internal static class UnionTables
{
    // Types of union skills, as the table numbers them.
    private const int ByUnit = 1, ByElement = 2, ByType = 3;

    private const int FirstBreakdownId = 10001;

    public static DerivedTable[] Derive(WorldSources world, Roster roster, BuffTables buffs)
    {
        DerivedTable skills = new("Skill/m_union_skill"), breakdowns = new("Skill/m_union_skill_breakdown");
        foreach (var union in world["unions"])
        {
            AddSkill(skills, union, buffs);
            var (type, places) = MembersOf(union, world, roster);
            foreach (var group in Combinations(places))
            {
                breakdowns.Add(new
                {
                    id = FirstBreakdownId + breakdowns.Count, m_union_skill_id = union.Int("id"),
                    m_unit_id = string.Join(',', group.Select(member => member.Id)), type,
                    effect_icons = string.Join(',', group.Select(member => member.Icon).OfType<string>()),
                });
            }
        }
        return [skills, breakdowns];
    }

    private static void AddSkill(DerivedTable table, SourceRow union, BuffTables buffs)
    {
        var plan = EffectText.Parse(union["effect"], union);
        if (plan.EffectsOnOthers.Any() || plan.Chance < 100)
            throw union.Fault("a union skill has one group of targets, and no chance such as 30%で: it always works");

        plan.OwnEffectList = union.OptionalInt("show");
        var look = SkillLook.OfUnion(plan);
        var buffIds = plan.EffectsOnTargets.Select(effect => buffs.RegisterTimed(effect, union)).ToList();
        table.Add(new
        {
            id = union.Int("id"), name = union["name"], description = plan.Text, m_elemental_id = plan.Element,
            m_effect_id = look.EffectList, m_effect_range = 0,
            target_type = plan.Aim.Side, movement_type = look.Movement, skill_range = plan.Aim.Count,
            m_attach_buff_id = buffIds.FirstOrDefault(), m_attach_buff_rate = 100, m_is_mutex = 0, sound = "",
            cost_point = union.Int("cost"), skill_type = plan.Kind, skill_factor = plan.Factor,
            depend_value = plan.Kind == SkillKind.Healing ? SkillTables.FromMagic : SkillTables.FromAttack,
            image_resource_name = SkillIcons.UnionName(look.Sign), action_attack = look.Clip,
            attack_jitter_time = look.ShakeMilliseconds,
        });

        // A row has room for one buff. The other buffs follow in rows without an id, which belong to the skill above them. Unlike
        // other skills, union skills have a chance for each buff.
        foreach (var buffId in buffIds.Skip(1)) table.Add(new { m_attach_buff_id = buffId, m_attach_buff_rate = 100 });
    }

    private static (int Type, IEnumerable<Member[]> CandidatesByPlace) MembersOf(
        SourceRow union, WorldSources world, Roster roster)
    {
        var names = union["members"].Split('・');
        if (names.Length is < 2 or > 4) throw union.Fault("a union skill has two to four members");

        return union["match"] switch
        {
            "unit" => (ByUnit, names.Select(FormsOf)),
            "element" => (ByElement, names.Select(name => new[] { new Member((int)union.ElementOf(name)) })),
            "type" => (ByType, names.Select(name => new[] { new Member(union.FindIn(world["types"], "name", name).Int("id")) })),
            var other => throw union.Fault($"'{other}' is neither unit, element nor type"),
        };

        Member[] FormsOf(string unit)
        {
            var forms = roster.FormsOf(union.FindIn(world["units"], "name", unit));
            return [.. forms.Select(form => new Member(form.Id, form.Figure))];
        }
    }

    private static List<Member[]> Combinations(IEnumerable<Member[]> places)
    {
        List<Member[]> groups = [[]];
        foreach (var place in places)
            groups = [.. from chosen in groups from member in place select chosen.Append(member).ToArray()];
        return groups;
    }

    // Who can take a place in a union skill's group: a certain unit, or any unit of an element or a type.
    private sealed record Member(int Id, string? Icon = null);
}
