namespace Yorunami.Client;

/// <summary>Plays a skill's effect list as its action passes through its states.</summary>
internal sealed class SkillEffects(DrawnStage stage, SkillEmitter action, List<UnitFigure> performers, List<UnitFigure> targets)
{
    private const float AttackerHitStop = 0.08f, JitterStrength = 6;
    private const float Millisecond = 0.001f;

    private readonly List<MEffectListItem> steps = action.Skill.effectList?.mEffectList ?? [];
    private readonly HashSet<EBattleUnitState> reached = [];
    private readonly HashSet<UnitFigure> struck = [];
    private readonly List<(MEffectListItem Step, EffectAvatar Avatar)> shown = [];

    public bool HaveLanded => reached.Contains(EBattleUnitState.EFFECT_BOMB);
    public bool AreSent => reached.Contains(EBattleUnitState.ATTACK_ANIMATION_SEND_EFFECT);

    public EElementalType ElementOf(UnitFigure performer) =>
        action.Skill.mElementalType == EElementalType.unknown ? performer.Element : action.Skill.mElementalType;

    /// <returns>False when the state was reached before.</returns>
    public bool Reach(EBattleUnitState state)
    {
        if (!reached.Add(state)) return false;
        foreach (var (step, avatar) in shown.Where(each => Ends(each.Step, state) && each.Avatar != null))
            avatar.Delay(avatar.Destroy, step.outDelayTime * Millisecond);
        if (performers.Count == 0) return true;

        foreach (var step in steps.Where(step => step.inState == state)) Begin(step);
        if (state == EBattleUnitState.ATTACK_ANIMATION_SEND_EFFECT && !steps.Exists(step => step.isBullet)) Hit(targets);
        return true;
    }

    /// <summary>An effect that would neither run out nor be taken away goes with the action.</summary>
    private static bool Ends(MEffectListItem step, EBattleUnitState state) =>
        step.outState == state || (state == EBattleUnitState.BATTLE_ROUND_END && step.GetMEffect()!.lifeTime <= 0);

    private void Begin(MEffectListItem step)
    {
        if (step.GetMEffect() is not { } record)
        {
            if (step.isBullet) Hit(targets);
            return;
        }
        var isOnEach = !record.isSingle && (step.effectPos.IsOnTarget() || step.flyTargetPos.IsOnTarget());
        List<List<UnitFigure>> groups = isOnEach ? targets.ConvertAll(target => new List<UnitFigure> { target }) : [targets];
        foreach (var (index, group) in groups.Index())
            stage.Delay(() => Show(step, record, group), step.inDelayTime * Millisecond + index * BattlePace.HitGap);
    }

    private void Show(MEffectListItem step, MEffect record, List<UnitFigure> group)
    {
        var (performer, target) = (performers[0], group.FirstOrDefault(performers[0]));
        if (performer == null || target == null) return;
        var flies = step.flyTargetPos != EffectPos.UNKONW;
        var place = step.effectPos.IsOnTarget() ? target : performer;
        var style = new EffectStyle(ElementOf(performer), step.isLookAt ? place.Facing : performer.Facing, flies ? null : place);
        var avatar = stage.Effects.Play(record, step.effectPos.On(place, step.effectPosSlot), style, OnEvent);
        shown.Add((step, avatar));
        if (flies) avatar.Shown += () => Fly(avatar, step, record, step.flyTargetPos.IsOnTarget() ? target : performer, style);
        if (record.lifeTime <= 0 && reached.Contains(EBattleUnitState.BATTLE_ROUND_END)) avatar.Destroy();

        void OnEvent(EEventEffectType kind)
        {
            if (stage == null) return;
            if (step.isBullet && kind is EEventEffectType.ATTACK or EEventEffectType.FINISH) Hit(group);
        }
    }

    private void Fly(EffectAvatar avatar, MEffectListItem step, MEffect record, UnitFigure target, EffectStyle style)
    {
        if (target == null) return;
        var (from, to) = (avatar.Box.Transform.Position, step.flyTargetPos.On(target, step.flyTargetSlot));
        var recipe = avatar.Particles?.Recipe;
        var (shot, height) = (avatar.Box.Transform, (recipe?.Arc ?? 0) / 100);
        Tween.Number(shot, 0, 1, record.moveTime, share => shot.Position = Arc.Between(from, to, height, share))
            .Eased(Ease.Linear);
        if (recipe?.Then is { } impact)
        {
            stage.Delay(
                () => stage.Effects.Play($"{impact}-{style.Element}", to, style with { Subject = target }), record.moveTime);
        }
    }

    private void Hit(List<UnitFigure> group)
    {
        foreach (var target in group.Where(target => target != null && struck.Add(target)))
            if (target.IsFriend != performers[0].IsFriend && action.Skill.skillType == ESkillType.ATTACK) Land(target);
        Reach(EBattleUnitState.EFFECT_BOMB);
    }

    private void Land(UnitFigure target)
    {
        if (performers[0] == null) return;
        stage.Effects.LightFloor(target.Ground, ElementOf(performers[0]));
        stage.Camera.Shake(JitterStrength, action.Skill.attackJitterTime * Millisecond);
        if (action.Skill.skillEmitterType == SkillEmitterType.Rival) performers[0].StandStill(AttackerHitStop);
    }
}
