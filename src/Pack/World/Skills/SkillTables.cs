namespace Yorunami.Pack;

/// <summary>Makes the tables of active and of passive skills. Units, enemies and discs add their skills here.</summary>
internal sealed class SkillTables(BuffTables buffs)
{
    // Values of the tables' columns, as the client numbers them.
    public const int FromAttack = 2, FromMagic = 4;
    private const int Always = 1, AsLeader = 2;
    private const int WhenSomebodyIsDown = 1, WhenHpIsBelow = 2;
    private const int WeightIsRaised = 4;

    private const int SingleNumber = 2;

    private const int HealBelowHpPercent = 70;

    // An enemy's finale is a skill that it keeps until a target has little HP. From then on, this is added to the skill's weight,
    // which says how likely a skill is to be chosen.
    private const int FinaleBoost = 40;

    private readonly DerivedTable actives = new("Skill/m_active_skill"), passives = new("Skill/m_passive_skill");

    public DerivedTable[] Tables => [actives, passives];

    /// <summary>
    /// Adds the row of an active skill. The row has room for one buff and one group of targets. Each further buff or group gets a
    /// row of its own below this row, without an id.
    /// </summary>
    public void AddActive(int id, string name, SkillPlan plan, SkillUser user, SkillUse use)
    {
        var look = SkillLook.Of(plan, user, use.IsOrdinary);
        var icon = SkillIcons.Name(plan.Element == Element.None ? user.Element : plan.Element, look.Sign);
        var buffIds = plan.EffectsOnTargets.Select(effect => buffs.RegisterTimed(effect, plan.Source)).ToList();
        var usesMagic = user.UsesMagic || plan.Kind == SkillKind.Healing;
        var isFinale = use.FinaleHpPercent > 0;
        actives.Add(
            new
            {
                id, name, description = plan.Text, image_resource_name = icon,
                priority = 0, wait_time = use.WaitSeconds * 1000, m_elemental_id = plan.Element,
                m_effect_id = look.EffectList, m_effect_range = 0,
                target_type = plan.Aim.Side, skill_range = plan.Aim.Count, movement_type = look.Movement,
                m_attach_buff_id = buffIds.FirstOrDefault(), m_attach_buff_rate = plan.Chance, m_is_mutex = 0,
                sound = use.IsOrdinary ? "" : user.Voice, skill_type = plan.Kind, skill_factor = plan.Factor,
                depend_value = usesMagic ? FromMagic : FromAttack,
                combination_energy = use.Gauge,
            },
            ConditionOf(plan.Kind, use.FinaleHpPercent),
            new
            {
                action_attack = look.Clip, attack_jitter_time = look.ShakeMilliseconds, damage_show_num = 1,
                skill_action_type = isFinale ? WeightIsRaised : 0, skill_action_type_value = isFinale ? FinaleBoost : 0,
            });
        AddFurtherBuffs(buffIds);
        foreach (var others in plan.EffectsOnOthers)
            AddRowForOthers(others.Key, [.. others.Select(effect => buffs.RegisterTimed(effect, plan.Source))]);
    }

    /// <param name="element">The element whose colour the skill's icon has.</param>
    public void AddPassive(int id, string name, SkillPlan plan, Element element)
    {
        var side = plan.IsLeaderSkill ? Side.Friends : Side.Self;
        var hasOnlyOneEffect = plan is { Effects.Count: 1, Factor: 0, Chance: 100 };
        if (!hasOnlyOneEffect || plan.Effects[0].Aim.Side != side)
            throw plan.Source.Fault($"'{plan.Text}': a passive lays one effect on its owner or, after リーダー：, on the team");

        var (aim, effect) = plan.Effects[0];
        passives.Add(new
        {
            id, name, description = plan.Text, m_elemental_id = 0,
            image_resource_name = SkillIcons.Name(element, plan.IsLeaderSkill ? "leader" : "passive"),
            trigger_type = plan.IsLeaderSkill ? AsLeader : Always, m_effect_id = 0, m_effect_range = 0,
            target_type = aim.Side, skill_range = aim.Count, m_attach_buff_id = buffs.Register(effect, plan.Source),
            sound = "", passive_skill_type = 0, is_leader = plan.IsLeaderSkill,
        });
    }

    // The columns that say when a skill may be chosen automatically. The healthy aren't healed, the living aren't revived, and a
    // finale waits until the HP of a possible target are below its limit.
    private static object ConditionOf(SkillKind kind, int finaleHpPercent)
    {
        var hpBelow = kind == SkillKind.Healing ? HealBelowHpPercent : finaleHpPercent;
        var condition = hpBelow > 0 ? WhenHpIsBelow : 0;
        if (kind == SkillKind.Revival) condition = WhenSomebodyIsDown;
        return new { condition_value = hpBelow, condition_value_type = SingleNumber, condition_type = condition };
    }

    private void AddRowForOthers(Aim aim, List<int> buffIds)
    {
        actives.Add(new
        {
            wait_time = 0, m_elemental_id = 0, m_effect_id = 0, m_effect_range = 0,
            target_type = aim.Side, skill_range = aim.Count, movement_type = SkillLook.StaysAtItsPlace,
            m_attach_buff_id = buffIds[0], m_is_mutex = 0,
            skill_type = SkillPlan.KindOfEffectsOn(aim), skill_factor = 0, depend_value = 0, combination_energy = 0,
        });
        AddFurtherBuffs(buffIds);
    }

    // These rows have no chance. Further buffs on the skill's targets have that of its first row. Buffs on others always work.
    private void AddFurtherBuffs(List<int> buffIds)
    {
        foreach (var buffId in buffIds.Skip(1)) actives.Add(new { m_attach_buff_id = buffId });
    }
}
