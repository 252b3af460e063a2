namespace Yorunami.Pack;

/// <param name="EffectList">The id of the skill's visual effects in m_effect_list.</param>
/// <param name="Sign">The name of the sign on the skill's icon.</param>
public sealed record SkillLook(int EffectList, string Clip, string Sign, int ShakeMilliseconds = 0)
{
    // Ids of m_effect_list. For a blow and a burst, the number of the element is added.
    private const int Blows = 20100, Shot = 20200, Bursts = 20300, UnionAttack = 20501;
    private const int Healing = 20401, Revival = 20402, Gain = 20403, Harm = 20404, Shield = 20405;

    public const int StaysAtItsPlace = 1;
    private const int RunsToTarget = 3;

    public int Movement => Clip is "Attack" or "Attack2" ? RunsToTarget : StaysAtItsPlace;

    public static SkillLook Of(SkillPlan plan, SkillUser user, bool isOrdinary) =>
        OfKind(plan, user, isOrdinary).WithOwnEffectsOf(plan);

    public static SkillLook OfUnion(SkillPlan plan) => OfUnionKind(plan).WithOwnEffectsOf(plan);

    private SkillLook WithOwnEffectsOf(SkillPlan plan) =>
        plan.OwnEffectList == 0 ? this : this with { EffectList = plan.OwnEffectList };

    private static SkillLook OfKind(SkillPlan plan, SkillUser user, bool isOrdinary)
    {
        if (plan.Kind != SkillKind.Attack) return OfSupport(plan);

        var shot = new SkillLook(Shot, "Magic", "magic");
        var element = plan.Element == Element.None ? user.Element : plan.Element;

        // Blows and bursts have the colours of an element.
        if (element == Element.None) return shot;

        var runsToTarget = !user.UsesMagic && plan.Aim.Count == 1;
        if (isOrdinary) return runsToTarget ? new(Blows + (int)element, "Attack", "blow") : shot;

        // The stronger the attack, the longer the screen shakes: a damage of 250 per cent shakes it for 250 milliseconds.
        return new(Bursts + (int)element, runsToTarget ? "Attack2" : "Skill", "burst", ShakeMilliseconds: plan.Damage);
    }

    private static SkillLook OfUnionKind(SkillPlan plan) =>
        plan.Kind == SkillKind.Attack
            ? new(UnionAttack, "Skill", "burst", ShakeMilliseconds: 400)
            : OfSupport(plan) with { Clip = "Skill" };

    private static SkillLook OfSupport(SkillPlan plan) => plan.Kind switch
    {
        SkillKind.Healing => new(Healing, "Magic", "healing"),
        SkillKind.Revival => new(Revival, "Skill", "revival"),
        SkillKind.Harm => new(Harm, "Magic", "harm"),
        _ when plan.EffectsOnTargets.Any(effect => effect.Word is "シールド" or "無敵") => new(Shield, "Magic", "shield"),
        _ => new(Gain, "Magic", "gain"),
    };
}
