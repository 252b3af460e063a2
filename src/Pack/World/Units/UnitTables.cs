namespace Yorunami.Pack;

/// <summary>A base and a unit row for each form, and its skills: A the passive, B the ordinary attack, C its song.</summary>
internal static class UnitTables
{
    private const int CentreIsSong = 1, CentreIsAttack = 3;
    private const int SecondsSoonerAnEvolution = 1;

    public static DerivedTable[] Derive(Roster roster, DiscTable discs, StructureTable structures)
    {
        DerivedTable bases = new("Unit/m_unit_base"), units = new("Unit/m_unit");
        foreach (var form in roster.Forms)
        {
            bases.Add(Body(form, structures), Skills(form, discs), Listing(form));
            units.Add(new { id = form.Id, m_unit_base_id = form.Id, m_unit_rarity_id = form.Rarity }, StatsOf(form), Way(form));
        }
        return [bases, units];
    }

    private static object[] Body(UnitForm form, StructureTable structures) =>
    [
        new
        {
            id = form.Id, name = form.Name, description = form.Description,
            m_elemental_id = form.Element, m_unit_structure_list_id = structures.IdOf(form.Figure),
        },
        StructureTable.Points,
        new
        {
            speed = Curves.Unit.Speed + form.Type.Int("speed"), resistant = Curves.Resistance, luck = Curves.Unit.Luck,
            m_unit_attribute_id = form.Race, m_unit_type_id = form.Type.Int("id"),
            m_voice_id = $"{form.Voice}-sign", image_resource_name = form.Figure,
        },
    ];

    private static object Skills(UnitForm form, DiscTable discs)
    {
        var (row, first) = (form.Source, form.Id * 10);
        var attack = EffectText.Parse($"敵1体に{form.Element.Japanese()}属性のダメージ", row);
        var isMember = form.Role == UnitRole.Member;
        return new
        {
            m_disc_id_skill_a = isMember
                ? discs.AddOwnPassive(first + 1, row["passive"], EffectText.Parse(row["passive_effect"], row), form)
                : 0,
            m_disc_id_skill_b = discs.AddOwnActive(first + 2, row["attack"], attack, form, SkillUse.Ordinary),
            m_disc_id_skill_c = isMember ? AddSong(first + 3, form, discs) : 0,
            center_slot_reference = isMember ? CentreIsSong : CentreIsAttack,
        };
    }

    private static int AddSong(int id, UnitForm form, DiscTable discs)
    {
        var plan = EffectText.Parse(form.Source["active_effect"], form.Source);
        plan.Show = form.Source.OptionalInt("show");
        var evolutions = (int)form.Evolution;
        var use = SkillUse.Of(plan, evolutions * SecondsSoonerAnEvolution);
        return discs.AddOwnActive(id, form.Source["active"] + new string('+', evolutions), plan, form, use);
    }

    private static object Listing(UnitForm form) => new
    {
        m_unit_category_id = form.Id / 10, m_unit_id_atlas = form.IsGuest ? 0 : form.Id,
        serif_voice = $"{form.Voice}/{(form.Evolution == Evolution.First ? "greeting" : "home")}",
        dead_voice = $"{form.Voice}/death",
        shout_voice = $"{form.Voice}/shout|{form.Voice}/shout-2|{form.Voice}/shout-3",
        serif_text = form.Line, sign = string.Concat(form.Source["reading"].Take(1)),
    };

    private static IEnumerable<object> StatsOf(UnitForm form) =>
    [
        Stat(form, "hp", Curves.Unit.Hp, Curves.Growth),
        Stat(form, "attack", Curves.Unit.Attack, Curves.Growth),
        Stat(form, "guard", Curves.Unit.Guard, Curves.GuardGrowth),
        Stat(form, "magic", Curves.Unit.Magic, Curves.Growth),
    ];

    private static object[] Stat(UnitForm form, string stat, int curve, double growth)
    {
        var first = curve * form.Strength * form.Type.Number(stat);
        return [DerivedTable.Cell(stat, Curves.Whole(first)), DerivedTable.Cell(stat + "_growth", Curves.Whole(first * growth))];
    }

    private static object Way(UnitForm form)
    {
        var evolves = form.Next is { } next && next.Evolution != form.Evolution;
        return new
        {
            special_type = form.Role,
            m_unit_evolution_id = evolves ? (int)form.Element * 10 + (int)form.Next!.Evolution : 0,
            m_unit_id_after_evolution = evolves ? form.Next?.Id : null,
            m_unit_id_after_awake = evolves ? null : form.Next?.Id,
            m_unit_slot_pattern_id = GrowthTables.SlotPatternOf(form.Type, form.Stars),
            m_hit = Curves.Hit,
        };
    }
}
