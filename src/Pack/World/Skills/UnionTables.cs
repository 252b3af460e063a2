namespace Yorunami.Pack;

/// <summary>Union skills, and a breakdown row for every group that can play one: each mix of its members' forms.</summary>
internal static class UnionTables
{
    private const int ByUnit = 1, ByElement = 2, ByType = 3;
    private const int FirstBreakdown = 10001;

    public static DerivedTable[] Derive(WorldSources world, Roster roster, BuffTables buffs)
    {
        DerivedTable skills = new("Skill/m_union_skill"), breakdowns = new("Skill/m_union_skill_breakdown");
        foreach (var union in world["unions"])
        {
            AddSkill(skills, union, buffs);
            var (type, members) = MembersOf(union, world, roster);
            foreach (var group in Mixes(members))
            {
                breakdowns.Add(new
                {
                    id = FirstBreakdown + breakdowns.Count, m_union_skill_id = union.Int("id"),
                    m_unit_id = string.Join(',', group.Select(member => member.Key)), type,
                    effect_icons = string.Join(',', group.Select(member => member.Picture).OfType<string>()),
                });
            }
        }
        return [skills, breakdowns];
    }

    private static void AddSkill(DerivedTable table, SourceRow union, BuffTables buffs)
    {
        var plan = EffectText.Parse(union["effect"], union);
        if (plan.OnOthers.Any() || plan.Chance < 100) throw union.Fault("a union skill has one group of targets and no chance");
        plan.Show = union.OptionalInt("show");
        var look = SkillLook.OfUnion(plan);
        var buffIds = plan.OnTargets.Select(effect => buffs.Timed(effect, union)).ToList();
        table.Add(new
        {
            id = union.Int("id"), name = union["name"], description = plan.Text, m_elemental_id = plan.Element,
            m_effect_id = look.EffectList, m_effect_range = 0,
            target_type = plan.Aim.Side, movement_type = look.Movement, skill_range = plan.Aim.Count,
            m_attach_buff_id = buffIds.FirstOrDefault(), m_attach_buff_rate = 100, m_is_mutex = 0, sound = "",
            cost_point = union.Int("cost"), skill_type = plan.Kind, skill_factor = plan.Factor,
            depend_value = plan.Kind == SkillKind.Healing ? SkillTables.FromMagic : SkillTables.FromAttack,
            image_resource_name = SkillIcons.UnionName(look.Glyph), action_attack = look.Clip,
            attack_jitter_time = look.ShakeMilliseconds,
        });
        foreach (var buffId in buffIds.Skip(1)) table.Add(new { m_attach_buff_id = buffId, m_attach_buff_rate = 100 });
    }

    /// <summary>For each place of the group, who can fill it.</summary>
    private static (int Type, IEnumerable<Member[]> Places) MembersOf(SourceRow union, WorldSources world, Roster roster)
    {
        var names = union["members"].Split('・');
        if (names.Length is < 2 or > 4) throw union.Fault("a union skill has two to four members");
        return union["match"] switch
        {
            "unit" => (ByUnit, names.Select(name => roster.FormsOf(union.Among(world["units"], "name", name))
                .Select(form => new Member(form.Id, form.Figure)).ToArray())),
            "element" => (ByElement, names.Select(name => new[] { new Member((int)union.ElementOf(name)) })),
            "type" => (ByType, names.Select(name => new[] { new Member(union.Among(world["types"], "name", name).Int("id")) })),
            var other => throw union.Fault($"'{other}' is neither unit, element nor type"),
        };
    }

    private static IEnumerable<Member[]> Mixes(IEnumerable<Member[]> places) => places.Aggregate<Member[], IEnumerable<Member[]>>(
        [[]], (groups, place) => groups.SelectMany(group => place.Select<Member, Member[]>(member => [.. group, member])));

    private sealed record Member(int Key, string? Picture = null);
}
