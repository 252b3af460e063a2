namespace Yorunami.Client;

/// <summary>
/// Plays the effects of a skill's effect list, each when the action reaches the state that the list names for it.
/// </summary>
internal sealed class SkillEffects(DrawnStage stage, SkillEmitter action, List<UnitFigure> performers, List<UnitFigure> targets)
{
    private const float HitStopSeconds = 0.08f, JitterStrength = 6;
    private const float Millisecond = 0.001f;

    private readonly List<MEffectListItem> steps = action.Skill.effectList?.mEffectList ?? [];
    private readonly HashSet<EBattleUnitState> reached = [];
    private readonly HashSet<UnitFigure> struck = [];
    private readonly List<(MEffectListItem Step, EffectAvatar Avatar)> shown = [];

    public bool HaveLanded => reached.Contains(EBattleUnitState.EFFECT_BOMB);

    /// <summary>Whether the attacker has struck or has sent its spell off.</summary>
    public bool AreSent => reached.Contains(EBattleUnitState.ATTACK_ANIMATION_SEND_EFFECT);

    public EElementalType ElementOf(UnitFigure performer) =>
        action.Skill.mElementalType == EElementalType.unknown ? performer.Element : action.Skill.mElementalType;

    /// <summary>Starts and ends the effects that are due when the action reaches a state.</summary>
    /// <returns>False when the state had been reached before. Then nothing happens.</returns>
    public bool Reach(EBattleUnitState state)
    {
        var isFirstTime = reached.Add(state);
        if (!isFirstTime) return false;

        foreach (var (step, avatar) in shown.Where(each => Ends(each.Step, state) && each.Avatar != null))
            avatar.Delay(avatar.Destroy, step.outDelayTime * Millisecond);
        if (performers.Count == 0) return true;

        foreach (var step in steps.Where(step => step.inState == state)) Begin(step);

        // Without an effect that carries the hit, the targets are hit as soon as the attacker has struck.
        if (state == EBattleUnitState.ATTACK_ANIMATION_SEND_EFFECT && !steps.Exists(step => step.isBullet)) Hit(targets);
        return true;
    }

    // An effect without a life time has to be removed when the action ends.
    private static bool Ends(MEffectListItem step, EBattleUnitState state) =>
        step.outState == state || (state == EBattleUnitState.BATTLE_ROUND_END && step.GetMEffect()!.lifeTime <= 0);

    private void Begin(MEffectListItem step)
    {
        if (step.GetMEffect() is not { } record)
        {
            // If the effect that carries the hit is missing, the hit lands at once.
            if (step.isBullet) Hit(targets);
            return;
        }

        // An effect is shown once for all targets, or once on each of them, one after the other.
        var isOnEach = !record.isSingle && (step.effectPos.IsOnTarget() || step.flyTargetPos.IsOnTarget());
        List<List<UnitFigure>> groups = isOnEach ? targets.ConvertAll(target => new List<UnitFigure> { target }) : [targets];
        foreach (var (index, group) in groups.Index())
            stage.Delay(() => Show(step, record, group), step.inDelayTime * Millisecond + index * BattlePace.HitGap);
    }

    private void Show(MEffectListItem step, MEffect record, List<UnitFigure> group)
    {
        var performer = performers[0];

        // The effects of a skill without targets are shown on the performer.
        var target = group.FirstOrDefault(performer);
        if (performer == null || target == null) return;

        var flies = step.flyTargetPos != EffectPos.UNKONW;
        var unit = step.effectPos.IsOnTarget() ? target : performer;

        // isLookAt decides whose direction the effect has: that of the unit on which it is played, or always the performer's.
        var facing = step.isLookAt ? unit.Facing : performer.Facing;

        // What flies isn't on a unit, and so doesn't get a unit's size.
        var style = new EffectStyle(ElementOf(performer), facing, Unit: flies ? null : unit);
        var avatar = stage.Effects.Play(record, step.effectPos.On(unit, step.effectPosSlot), style, OnEvent);
        shown.Add((step, avatar));
        var goal = step.flyTargetPos.IsOnTarget() ? target : performer;
        if (flies) avatar.Shown += () => Fly(avatar, step, record, goal, style);

        // If the action has ended already, nothing else would remove an effect without a life time.
        if (record.lifeTime <= 0 && reached.Contains(EBattleUnitState.BATTLE_ROUND_END)) avatar.Destroy();

        void OnEvent(EEventEffectType kind)
        {
            if (stage == null || !step.isBullet) return;
            if (kind is EEventEffectType.ATTACK or EEventEffectType.FINISH) Hit(group);
        }
    }

    private void Fly(EffectAvatar avatar, MEffectListItem step, MEffect record, UnitFigure target, EffectStyle style)
    {
        if (target == null) return;
        var shot = avatar.Box.Transform;
        var from = shot.Position;
        var to = step.flyTargetPos.On(target, step.flyTargetSlot);
        var recipe = avatar.Particles?.Recipe;
        var height = (recipe?.Arc ?? 0) / 100; // A recipe counts in hundredths of a world unit.
        Tween.Number(shot, 0, 1, record.moveTime, share => shot.Position = Arc.Between(from, to, height, share))
            .Eased(Ease.Linear);

        if (recipe?.Then is not { } impact) return;
        stage.Delay(() => stage.Effects.Play($"{impact}-{style.Element}", to, style with { Unit = target }), record.moveTime);
    }

    private void Hit(List<UnitFigure> group)
    {
        var performer = performers[0];
        foreach (var target in group)
        {
            if (target == null) continue;
            var isFirstHit = struck.Add(target);
            if (!isFirstHit || performer == null) continue;
            var isAttacked = target.IsFriend != performer.IsFriend && action.Skill.skillType == ESkillType.ATTACK;
            if (isAttacked) ShowImpact(performer, target);
        }

        Reach(EBattleUnitState.EFFECT_BOMB);
    }

    private void ShowImpact(UnitFigure performer, UnitFigure target)
    {
        stage.Effects.LightFloor(target.Feet, ElementOf(performer));
        stage.Camera.Shake(JitterStrength, action.Skill.attackJitterTime * Millisecond);

        // The target stands still for a moment when it flinches. An attacker who strikes it from near has to do the same.
        var isStruckFromNear = action.Skill.skillEmitterType == SkillEmitterType.Rival;
        if (isStruckFromNear) performer.StandStill(HitStopSeconds);
    }
}
