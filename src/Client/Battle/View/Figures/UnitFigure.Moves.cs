namespace Yorunami.Client;

public sealed partial class UnitFigure
{
    private const float EntryDistance = 3, AppearSeconds = 0.35f;
    private const float BossDropHeight = 3, BossDropSeconds = 0.3f, BossSpringSeconds = 0.6f, RingPerHalfWidth = 2.2f;
    private const float LeapHeight = 0.25f, AuraSeconds = 0.25f;

    // A unit that moves no further than this only slides. A run would be over before the player sees it.
    private const float ShortWay = 0.4f;

    private const float CheerSize = 1.4f;

    private static readonly Vector3 Squashed = new(1.14f, 0.8f, 1);

    private Tween? move;

    private Action? whenReleased;
    private ParticleEffect? bossRing;
    private bool isActing;

    /// <summary>Whether the unit cheers because the last wave is won.</summary>
    public bool IsCheering { get; private set; }

    /// <summary>
    /// Whether the unit is down or cheers. Both can begin in the middle of its action: poison may kill the unit, or a bomb may
    /// win the battle.
    /// </summary>
    internal bool IsOutOfTheFight => isDown || IsCheering;

    internal float ShareOfClip => Animator.CurrentClip is { } clip ? Animator.Time / clip.Length : 1;

    // How much the unit grows to cheer. If a side has few units, their figures are larger from the beginning, and grow less.
    private float CheerGrowth => CheerSize / Math.Max(1, Size);

    public void Enter()
    {
        body.SetActive(true);
        if (IsBoss) DropIn();
        else if (IsFriend) RunIn();
        else Appear();
    }

    public void Win(bool isLastWave)
    {
        buffs.Clear();
        if (!IsStanding) return;

        var winners = Stage.Figures.Where(other => other.IsFriend == IsFriend && other.IsStanding).OrderBy(other => other.Home.X)
            .ToList();
        var place = winners.IndexOf(this);

        // One voice is enough for all.
        if (place == winners.Count - 1) Voice.Cheer();
        if (isLastWave) StartRoutine(LineUp(place, winners.Count));
        else Play(FigureStates.Win);
    }

    /// <summary>Begins the unit's action. Until <see cref="EndAction"/>, a hit doesn't change the unit's pose.</summary>
    internal void BeginAction(bool showsAura)
    {
        isActing = true;
        if (showsAura) FadeAura(strength: 1);
    }

    internal void RunTo(Vector3 spot, float seconds)
    {
        if (Vector3.Distance(Feet, spot) > ShortWay) PlayInLoop(FigureStates.Run, speed: 2);
        MoveTo(spot, seconds);
    }

    /// <param name="released">Called when the blow lands or the spell leaves, if the clip gets that far.</param>
    /// <param name="finished">Called once at the clip's end, also when the clip is cut short or can't be played.</param>
    internal void Act(string state, float speed, Action released, Action finished)
    {
        whenReleased = released;
        if (IsOutOfTheFight)
        {
            finished();
            return;
        }

        var hasBegun = Play(Animator.HasState(state) ? state : FigureStates.Skill, finished, speed);
        if (!hasBegun) finished();
    }

    internal void EndAction(float seconds)
    {
        isActing = false;
        whenReleased = null;
        FadeAura(strength: 0);
        if (IsOutOfTheFight) return;
        Rest();
        LeapTo(Home, seconds);
    }

    /// <summary>Moves the unit to a spot in a leap. Its clip goes on, so that a sleeping unit sleeps on.</summary>
    internal void LeapTo(Vector3 spot, float seconds) =>
        MoveTo(spot, seconds, Vector3.Distance(Feet, spot) > ShortWay ? LeapHeight : 0);

    internal void StandStill(float seconds) => Animator.StandStill(seconds);

    private void RunIn()
    {
        body.Transform.LocalPosition = new Vector3(-Facing * EntryDistance, 0, 0);
        PlayInLoop(FigureStates.Run, speed: 1.4f);
        EffectSounds.GetInstance().Play(BattleSounds.Arrival);
        MoveTo(Home, Unit.SecondsToEnter, ease: Ease.OutSine).OnComplete(() =>
        {
            if (Animator.CurrentState == FigureStates.Run) Rest();
        });
    }

    private void Appear()
    {
        var delay = Owner.SiblingIndex * BattlePace.EntryGap;
        figure.Fade = 0;
        Delay(() => Stage.Effects.Play("appear", Feet, OwnStyle, BattleSounds.Arrival), delay);
        Tween.Number(this, 0, 1, AppearSeconds, ShowShare).Delayed(AppearSeconds / 2 + delay);

        void ShowShare(float share)
        {
            figure.Fade = share;
            figure.White = 1 - share * share;
        }
    }

    private void DropIn()
    {
        body.Transform.LocalPosition = new Vector3(0, BossDropHeight, 0);
        MoveTo(Home, BossDropSeconds, ease: Ease.InQuad).OnComplete(() =>
        {
            body.Transform.LocalScale = Squashed;
            body.Transform.TweenScale(1, BossSpringSeconds).Eased(Ease.OutElastic);
            bossRing = Stage.Effects.Play("presence", Home, new EffectStyle(Element));
            bossRing?.Transform.LocalScale = new Vector3(RingPerHalfWidth * HalfWidth);
        });
    }

    private IEnumerable<Wait> LineUp(int place, int count)
    {
        IsCheering = true;
        foreach (var fallen in Stage.Figures.Where(other => other.isDown)) fallen.FadeTo(presence: 0);
        RunTo(ActionSpots.ForCheering(place, count), BattlePace.LineUp);
        yield return Wait.For(body.Transform.TweenScale(CheerGrowth, BattlePace.LineUp));

        // The winners turn to each other.
        if (count > 1) figure.Facing = 2 * place < count ? 1 : -1;
        PlayInLoop(place % 2 == 0 ? FigureStates.Win : FigureStates.Win2, speed: 1);
    }

    private Tween MoveTo(Vector3 spot, float seconds, float leapHeight = 0, Ease ease = Ease.InOutSine)
    {
        move?.Kill();
        var from = Feet;
        move = Tween.Number(this, 0, 1, seconds, share => body.Transform.Position = Arc.Between(from, spot, leapHeight, share))
            .Eased(ease);
        return move;
    }

    private void FadeAura(float strength) =>
        Tween.To(this, () => figure.Aura, value => figure.Aura = value, strength, AuraSeconds);

    // False when there is no such clip to play.
    private bool Play(string state, Action? finished = null, float speed = 1)
    {
        Animator.Speed = speed;
        return Animator.Play(state, finished);
    }

    private void PlayInLoop(string state, float speed)
    {
        Animator.Speed = speed;
        Animator.Keep(state);
    }

    private void Rest() => Play(Animator.RestState);

    private void OnClipEvent(string name)
    {
        switch (name)
        {
            case "step" or "jump" or "land" or "fall":
                // A clip may move the figure away from its place. The dust rises where its foot is.
                Stage.Effects.Play("dust", PointOf("ground") with { Y = 0 }, OwnStyle);
                break;
            case "swing":
                EffectSounds.GetInstance().Play("slash");
                break;
            case "hit" or "shot" or "skill":
                whenReleased?.Invoke();
                break;
            // At this mark in the clip of a death, the body comes to rest. Without the mark, GiveOut is called at the clip's end.
            case "soul":
                GiveOut();
                break;
            case "light":
                buffs.PlayOnce("revive");
                break;
        }
    }
}
