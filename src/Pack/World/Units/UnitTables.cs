namespace Yorunami.Pack;

/// <summary>
/// Makes the two tables of units, with a row in each for every form. A form has up to three skills: A is the passive one, B the
/// ordinary attack, and C the active one.
/// </summary>
internal static class UnitTables
{
    private const int ActiveInCentre = 1, AttackInCentre = 3;

    private const int WaitSecondsSavedPerEvolution = 1;

    public static DerivedTable[] Derive(Roster roster, DiscTable discs, StructureTable structures)
    {
        DerivedTable bases = new("Unit/m_unit_base"), units = new("Unit/m_unit");
        foreach (var form in roster.Forms)
        {
            bases.Add(Body(form, structures), AddSkills(form, discs), Listing(form), VoiceAndWords(form));
            units.Add(
                new { id = form.Id, m_unit_base_id = form.Id, m_unit_rarity_id = form.Rarity },
                StatsOf(form),
                new { special_type = form.Role },
                WayToNextForm(form),
                new { m_unit_slot_pattern_id = GrowthTables.SlotPatternOf(form.Type, form.Stars), m_hit = Curves.Hit });
        }
        return [bases, units];
    }

    private static object[] Body(UnitForm form, StructureTable structures) =>
    [
        new
        {
            id = form.Id, name = form.Name, description = form.Description,
            m_elemental_id = form.Element, m_unit_structure_list_id = structures.Register(form.Figure),
        },
        StructureTable.SkillPoints,
        new
        {
            speed = Curves.Unit.Speed + form.Type.Int("speed"), resistant = Curves.Resistance, luck = Curves.Unit.Luck,
            m_unit_attribute_id = form.Race, m_unit_type_id = form.Type.Int("id"),
            m_voice_id = VoiceCues.NameOf(form.VoiceFolder, "sign"), image_resource_name = form.Figure,
        },
    ];

    private static object AddSkills(UnitForm form, DiscTable discs)
    {
        var row = form.Source;
        var isMember = form.Role == UnitRole.Member;

        // The table names each skill by the disc that carries it. Both have the same id: that of the form with one
        // more digit, which is 1 for skill A, 2 for B and 3 for C.
        var idBeforeDigit = form.Id * 10;
        var passive = isMember
            ? discs.AddOwnPassive(idBeforeDigit + 1, row["passive"], EffectText.Parse(row["passive_effect"], row), form)
            : 0;
        var attackPlan = EffectText.Parse($"敵1体に{form.Element.Japanese()}属性のダメージ", row);
        var attack = discs.AddOwnActive(idBeforeDigit + 2, row["attack"], attackPlan, form, SkillUse.Ordinary);
        var active = isMember ? AddActive(idBeforeDigit + 3, form, discs) : 0;
        return new
        {
            m_disc_id_skill_a = passive,
            m_disc_id_skill_b = attack,
            m_disc_id_skill_c = active,
            center_slot_reference = isMember ? ActiveInCentre : AttackInCentre,
        };
    }

    private static int AddActive(int id, UnitForm form, DiscTable discs)
    {
        var plan = EffectText.Parse(form.Source["active_effect"], form.Source);
        plan.OwnEffectList = form.Source.OptionalInt("show");
        var evolutions = (int)form.Evolution;
        var use = SkillUse.Of(plan, evolutions * WaitSecondsSavedPerEvolution);
        return discs.AddOwnActive(id, form.Source["active"] + new string('+', evolutions), plan, form, use);
    }

    private static object Listing(UnitForm form) => new
    {
        m_unit_category_id = form.CategoryId,

        // The id under which the game's encyclopedia lists the form. It doesn't list guests.
        m_unit_id_atlas = form.IsGuest ? 0 : form.Id,
    };

    private static object VoiceAndWords(UnitForm form)
    {
        // The sounds "greeting" and "home" have the same words, but "home" is said softly. It is for units that have evolved.
        var greeting = form.Evolution == Evolution.None ? "greeting" : "home";
        return new
        {
            serif_voice = $"{form.VoiceFolder}/{greeting}",
            dead_voice = $"{form.VoiceFolder}/death",
            shout_voice = $"{form.VoiceFolder}/shout|{form.VoiceFolder}/shout-2|{form.VoiceFolder}/shout-3",

            // The sign is a single letter, which is shown large when the unit arrives.
            serif_text = form.ArrivalLine, sign = string.Concat(form.Source["reading"].Take(1)),
        };
    }

    private static IEnumerable<object> StatsOf(UnitForm form) =>
    [
        Stat(form, "hp", Curves.Unit.Hp, Curves.Growth),
        Stat(form, "attack", Curves.Unit.Attack, Curves.Growth),
        Stat(form, "guard", Curves.Unit.Guard, Curves.GuardGrowth),
        Stat(form, "magic", Curves.Unit.Magic, Curves.Growth),
    ];

    private static object[] Stat(UnitForm form, string stat, int ofPlainUnit, double growth)
    {
        var atLevel1 = ofPlainUnit * form.Strength * form.Type.Number(stat);
        return
        [
            DerivedTable.Cell(stat, Curves.Rounded(atLevel1)),
            DerivedTable.Cell(stat + "_growth", Curves.Rounded(atLevel1 * growth)),
        ];
    }

    private static object WayToNextForm(UnitForm form)
    {
        var next = form.Next;
        var evolves = next is not null && next.Evolution != form.Evolution;

        // The table of evolutions lists the items that an evolution takes. The digits of its ids are the element's number, and
        // then 1 for the first evolution or 2 for the second.
        return new
        {
            m_unit_evolution_id = evolves ? (int)form.Element * 10 + (int)next!.Evolution : 0,
            m_unit_id_after_evolution = evolves ? next!.Id : (int?)null,
            m_unit_id_after_awake = evolves ? null : next?.Id,
        };
    }
}
