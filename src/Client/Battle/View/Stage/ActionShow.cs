using static Yorunami.Client.EBattleUnitState;

namespace Yorunami.Client;

/// <summary>Plays one action on the stage: the attackers step out, act with their effects, and go back to their places.</summary>
internal sealed class ActionShow
{
    private const float RunSeconds = 0.36f, StepSeconds = 0.22f, ReturnSeconds = 0.3f;

    // An attacker who has run up to its target leaps back after this share of its clip.
    private const float BlowShare = 0.8f;

    // The speeds of the clips of shots and songs, which would otherwise take longer than BattlePace allows.
    private const float ShotSpeed = 1.35f, SpellSpeed = 1.12f;

    private const float UnionCameraPush = 0.4f, UnionCameraSeconds = 0.3f;

    private readonly DrawnStage stage;
    private readonly SkillEmitter action;
    private readonly List<UnitFigure> performers, targets;
    private readonly SkillEffects effects;
    private readonly CameraWork cameraWork;
    private Clash? clash;

    public ActionShow(DrawnStage stage, SkillEmitter action)
    {
        this.stage = stage;
        this.action = action;
        performers = [.. action.Performers.Select(unit => unit.Figure).OfType<UnitFigure>().Where(figure => figure.IsStanding)];
        targets = [.. action.Targets.Select(unit => unit.Figure).OfType<UnitFigure>()];
        effects = new SkillEffects(stage, action, performers, targets);
        var path = action.Item.cameraEffect?.Kind.GetMCameraPath();
        cameraWork = new CameraWork(stage.Camera, path, SideOf(performers), SideOf(targets));
    }

    public bool IsOver => action.IsOver;

    public bool HasLanded => effects.HaveLanded;

    /// <summary>Whether the map and the units that take no part are darker now.</summary>
    public bool HasSpotlight { get; private set; }

    private bool RunsUp => action.RunsUp && targets.Count > 0;

    public bool Involves(UnitFigure unit) => performers.Contains(unit) || targets.Contains(unit);

    public bool IsAimedAt(UnitFigure unit) => targets.Contains(unit);

    public IEnumerable<Wait> Play()
    {
        // If no attacker is standing any more, there is nothing to show. SkillEmitter lands the hits and ends the action anyway.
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

    // −1 if the units stand to the left, 1 if they stand to the right, and 0 if there are none.
    private static int SideOf(List<UnitFigure> units) => units.Count > 0 ? -units[0].Facing : 0;

    private IEnumerable<Wait> StepOut()
    {
        HasSpotlight = action.IsSong;
        Reach(BATTLE_ROUND_START);
        Announce();
        Reach(MOVE_OUT_START);
        var seconds = RunsUp ? RunSeconds : StepSeconds;
        clash = RunsUp ? Clash.Of(performers[0], targets) : null;
        if (clash?.TargetSpot is { } openSpot) targets[0].LeapTo(openSpot, seconds);
        for (var i = 0; i < performers.Count; i++)
        {
            performers[i].BeginAction(showsAura: HasSpotlight);
            performers[i].RunTo(clash?.AttackerSpot ?? CastingSpot(i), seconds);
        }

        if (action.IsUnionSkill) stage.Camera.MoveTo(new Vector2(0, UnionCameraPush), UnionCameraSeconds);

        // An ordinary shot begins during the step. Otherwise it would take longer than BattlePace allows.
        if (RunsUp || action.IsSong) yield return Wait.Seconds(seconds);
        Reach(MOVE_OUT_END);
    }

    private Vector3 CastingSpot(int index) => action.IsSong
        ? ActionSpots.ForCasting(performers[index], index)
        : ActionSpots.StepAhead(performers[index]);

    private void Announce()
    {
        if (GlobalManager.GetInstance() is { isSkillCameraEffectOpen: true, isCameraEffectOpenDebug: true })
            BattleUIManage.Running.Get<DrawnCanvas>()?.blowCutIn.Announce(action);

        if (action.Skill.sound is { } sound)
        {
            EffectSounds.GetInstance().Play(sound);
            return;
        }

        foreach (var performer in performers) performer.Voice.Shout();
    }

    private IEnumerable<Wait> Strike()
    {
        Reach(ATTACK_ANIMATION_START);

        var stillPlaying = performers.Count;
        foreach (var performer in performers)
        {
            var style = performer.OwnStyle with { Element = effects.ElementOf(performer) };
            if (HasSpotlight) stage.Effects.Play("cast", performer.Feet, style, sound: $"cast-{style.Element}");
            performer.Act(action.Skill.actionAttack, ClipSpeed(), released: SendEffects, finished: () => stillPlaying--);
        }

        // Waits until all clips have ended, or until enough of the first attacker's clip has been seen. That attacker may also be
        // destroyed meanwhile, as when the next wave begins.
        var first = performers[0];
        var shareToSee = RunsUp ? BlowShare : 1;
        yield return Wait.Until(() => stillPlaying == 0 || first == null || (effects.AreSent && first.ShareOfClip >= shareToSee));

        // A clip may have ended before its blow: the effects must come all the same.
        SendEffects();
        Reach(ATTACK_ANIMATION_END);
    }

    private float ClipSpeed()
    {
        if (RunsUp) return 1;
        return action.IsSong ? SpellSpeed : ShotSpeed;
    }

    private void SendEffects() => Reach(ATTACK_ANIMATION_SEND_EFFECT);

    private void StepBack()
    {
        HasSpotlight = false;
        Reach(MOVE_BACK_START);
        if (action.IsUnionSkill) stage.Camera.MoveTo(Vector2.Zero, UnionCameraSeconds);
        foreach (var performer in performers.Where(performer => performer != null)) performer.EndAction(ReturnSeconds);

        if (clash?.TargetSpot is not null && targets[0] != null && !targets[0].IsOutOfTheFight)
            targets[0].LeapTo(targets[0].Home, ReturnSeconds);
    }

    private void Reach(EBattleUnitState state)
    {
        var isFirstTime = effects.Reach(state);
        if (isFirstTime) cameraWork.Reach(state);
    }
}
