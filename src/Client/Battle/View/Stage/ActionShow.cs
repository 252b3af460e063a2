using static Yorunami.Client.EBattleUnitState;

namespace Yorunami.Client;

/// <summary>One action from the first step to the last spark: stepping out, the clip, its effects, and the way back.</summary>
internal sealed class ActionShow
{
    private const float RunSeconds = 0.36f, StepSeconds = 0.22f, ReturnSeconds = 0.3f;

    /// <summary>One who has run up leaps back before the clip is over.</summary>
    private const float BlowShare = 0.8f;

    /// <summary>Spells are hurried to the pace of <see cref="BattlePace"/>.</summary>
    private const float ShotSpeed = 1.35f, SpellSpeed = 1.12f;

    private const float UnionPush = 0.4f;

    private readonly DrawnStage stage;
    private readonly SkillEmitter action;
    private readonly List<UnitFigure> performers, targets;
    private readonly SkillEffects effects;
    private readonly CameraWork cameraWork;
    private Clash? clash;

    public ActionShow(DrawnStage stage, SkillEmitter action)
    {
        (this.stage, this.action) = (stage, action);
        performers = [.. action.Performers.Select(unit => unit.Figure).OfType<UnitFigure>().Where(figure => figure.IsStanding)];
        targets = [.. action.Targets.Select(unit => unit.Figure).OfType<UnitFigure>()];
        effects = new SkillEffects(stage, action, performers, targets);
        var path = action.Item.cameraEffect?.Kind.GetMCameraPath();
        cameraWork = new CameraWork(stage.Camera, path, SideOf(performers), SideOf(targets));
    }

    public bool IsOver => action.IsOver;

    /// <summary>The blow has landed, as far as the picture goes.</summary>
    public bool HasStruck => effects.HaveLanded;

    /// <summary>While a skill is cast the map and the bystanders step back into the dark.</summary>
    public bool HasSpotlight { get; private set; }

    private bool RunsUp => action.RunsUp && targets.Count > 0;

    public bool Involves(UnitFigure unit) => performers.Contains(unit) || targets.Contains(unit);

    public bool Strikes(UnitFigure unit) => targets.Contains(unit);

    public IEnumerable<Wait> Play()
    {
        if (performers.Count > 0)
        {
            yield return Wait.For(StepOut());
            yield return Wait.For(Strike());
            StepBack();
        }
        yield return Wait.Until(() => action.IsOver);
        Reach(MOVE_BACK_END);
        Reach(BATTLE_ROUND_END);
    }

    private static int SideOf(List<UnitFigure> units) => units.Count > 0 ? -units[0].Facing : 0;

    private IEnumerable<Wait> StepOut()
    {
        HasSpotlight = !action.IsOrdinaryAttack;
        Reach(BATTLE_ROUND_START);
        Announce();
        Reach(MOVE_OUT_START);
        var seconds = RunsUp ? RunSeconds : StepSeconds;
        clash = RunsUp ? Clash.Of(performers[0], targets) : null;
        if (clash?.TargetSpot is { } open) targets[0].LeapTo(open, seconds);
        for (var i = 0; i < performers.Count; i++)
        {
            performers[i].BeginAction(showsAura: HasSpotlight);
            performers[i].RunTo(clash?.AttackerSpot ?? CastingSpot(i), seconds);
        }
        if (action.IsUnionSkill) stage.Camera.MoveTo(new Vector2(0, UnionPush), ReturnSeconds);
        if (RunsUp || HasSpotlight) yield return Wait.Seconds(seconds);
        Reach(MOVE_OUT_END);
    }

    private Vector3 CastingSpot(int index) => action.IsOrdinaryAttack
        ? ActionSpots.StepAhead(performers[index])
        : ActionSpots.ForCasting(performers[index], index);

    private void Announce()
    {
        if (GlobalManager.GetInstance() is { isSkillCameraEffectOpen: true, isCameraEffectOpenDebug: true })
            BattleUIManage.Running.Get<DrawnCanvas>()?.blowCutIn.Announce(action);
        if (action.Skill.sound is { } sound) EffectSounds.GetInstance().Play(sound);
        else foreach (var performer in performers) performer.Voice.Shout();
    }

    private IEnumerable<Wait> Strike()
    {
        Reach(ATTACK_ANIMATION_START);
        var playing = performers.Count;
        foreach (var performer in performers)
        {
            var style = performer.OwnStyle with { Element = effects.ElementOf(performer) };
            if (HasSpotlight) stage.Effects.Play("cast", performer.Ground, style, sound: $"cast-{style.Element}");
            var speed = RunsUp ? 1 : action.IsOrdinaryAttack ? ShotSpeed : SpellSpeed;
            performer.Act(action.Skill.actionAttack, speed, () => Reach(ATTACK_ANIMATION_SEND_EFFECT), () => playing--);
        }
        var (lead, share) = (performers[0], RunsUp ? BlowShare : 1);
        yield return Wait.Until(() => playing == 0 || lead == null || (effects.AreSent && lead.ShareOfClip >= share));
        Reach(ATTACK_ANIMATION_SEND_EFFECT);
        Reach(ATTACK_ANIMATION_END);
    }

    private void StepBack()
    {
        HasSpotlight = false;
        Reach(MOVE_BACK_START);
        if (action.IsUnionSkill) stage.Camera.MoveTo(Vector2.Zero, ReturnSeconds);
        foreach (var performer in performers.Where(performer => performer != null)) performer.EndAction(ReturnSeconds);
        if (clash?.TargetSpot is not null && targets[0] != null && !targets[0].IsOutOfTheFight)
            targets[0].LeapTo(targets[0].Home, ReturnSeconds);
    }

    private void Reach(EBattleUnitState state)
    {
        if (effects.Reach(state)) cameraWork.Reach(state);
    }
}
