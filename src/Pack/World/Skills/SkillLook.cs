namespace Yorunami.Pack;

/// <summary>How a skill is shown. The effect lists are rows of m_effect_list.</summary>
/// <param name="Clip">The user's animation.</param>
/// <param name="Glyph">The sign on its icon.</param>
public sealed record SkillLook(int EffectList, string Clip, string Glyph, int ShakeMilliseconds = 0)
{
    private const int Blows = 20100, Shot = 20200, Bursts = 20300, UnionAttack = 20501;
    private const int Healing = 20401, Revival = 20402, Gain = 20403, Harm = 20404, Shield = 20405;
    private const int FromItsPlace = 1, RunsUp = 3;

    public int Movement => Clip is "Attack" or "Attack2" ? RunsUp : FromItsPlace;

    public static SkillLook Of(SkillPlan plan, SkillUser user, bool isOrdinary) =>
        OfKind(plan, user, isOrdinary).WithShowOf(plan);

    public static SkillLook OfUnion(SkillPlan plan) => OfUnionKind(plan).WithShowOf(plan);

    private SkillLook WithShowOf(SkillPlan plan) => plan.Show == 0 ? this : this with { EffectList = plan.Show };

    private static SkillLook OfKind(SkillPlan plan, SkillUser user, bool isOrdinary)
    {
        if (plan.Kind != SkillKind.Attack) return OfSupport(plan);
        var element = (int)(plan.Element == Element.None ? user.Element : plan.Element);
        var runsUp = !user.UsesMagic && plan.Aim.Count == 1;
        if (element == 0) return new(Shot, "Magic", "magic");
        if (isOrdinary) return runsUp ? new(Blows + element, "Attack", "blow") : new(Shot, "Magic", "magic");
        return new(Bursts + element, runsUp ? "Attack2" : "Skill", "burst", ShakeMilliseconds: plan.Damage);
    }

    private static SkillLook OfUnionKind(SkillPlan plan) =>
        plan.Kind == SkillKind.Attack ? new(UnionAttack, "Skill", "burst", 400) : OfSupport(plan) with { Clip = "Skill" };

    private static SkillLook OfSupport(SkillPlan plan) => plan.Kind switch
    {
        SkillKind.Healing => new(Healing, "Magic", "healing"),
        SkillKind.Revival => new(Revival, "Skill", "revival"),
        SkillKind.Harm => new(Harm, "Magic", "harm"),
        _ when plan.OnTargets.Any(effect => effect.Word is "シールド" or "無敵") => new(Shield, "Magic", "shield"),
        _ => new(Gain, "Magic", "gain"),
    };
}
