namespace Yorunami.Client;

// What befalls the unit, and how it is lit.
public sealed partial class UnitFigure
{
    private const float TargetHitStop = 0.05f, TickFlash = 0.7f, TickFlashSeconds = 0.25f;

    /// <summary>Tints and ghosts come and go at this rate a second.</summary>
    private const float LightRate = 12;

    private static readonly Color Dimmed = Color.FromRgb(0x8C84B8), Frozen = Color.FromRgb(0xA8DCFF);

    private bool isDown, isGhost;

    public void TakeHit(HpChange change)
    {
        if (!IsStanding || (change.Amount >= 0 && !IsStruck(change))) return;
        if (!IsStruck(change) || isActing)
        {
            Tween.Number(this, TickFlash, 0, TickFlashSeconds, white => figure.White = white);
            return;
        }
        if (change.IsCritical) Stage.Effects.Play("critical", PointOf("chest"), OwnStyle with { Facing = -Facing });
        buffs.AnswerBlow();
        if (change.Amount < 0) Flinch();
    }

    public void Die(Action finished)
    {
        isDown = true;
        bossRing?.Owner.Destroy();
        Voice.Sigh();
        if (!Play(FigureStates.Die, End)) finished();

        void End()
        {
            if (isDown) BecomeGhost();
            finished();
        }
    }

    public void Revive()
    {
        if (!isDown) return;
        (isDown, isGhost, figure.Fade, figure.Grey) = (false, false, 1, 0);
        MoveTo(Home, 0, height: 0);
        Play(FigureStates.Revive);
    }

    /// <summary>Poison and healing over time come without a blow.</summary>
    private bool IsStruck(HpChange change) => change.Amount <= 0 && Stage.Action?.Strikes(this) == true;

    private void Flinch()
    {
        if (Unit.ShownHp > 0) Voice.Flinch();
        if (Animator.RestState == FigureStates.Defend || buffs.Holds(EBuffTargetType.IceBuffLogic))
            Tween.Number(this, TickFlash, 0, TickFlashSeconds, white => figure.White = white);
        else Play(FigureStates.Hit);
        StandStill(TargetHitStop);
    }

    /// <summary>
    /// The fallen wait unseen on their places; they show in grey when one may be revived, or when all are down.
    /// </summary>
    private void BecomeGhost()
    {
        (isGhost, figure.Fade, figure.Grey) = (true, 0, 1);
        MoveTo(Home, 0, height: 0);
        Keep(FigureStates.Dizzy, speed: 0.5f);
    }

    private void FollowCondition()
    {
        if (!IsStanding || IsCheering) return;
        Animator.RestState = buffs.Holds(EBuffTargetType.SleepBuffLogic) ? FigureStates.Sleep
            : buffs.Holds(EBuffTargetType.StunLogic) ? FigureStates.Dizzy
            : buffs.Holds(EBuffTargetType.ShieldBuffLogic) ? FigureStates.Defend
            : FigureStates.Idle;
        if (Animator.IsResting) Animator.Speed = buffs.Holds(EBuffTargetType.IceBuffLogic) ? 0 : 1;
    }

    private void FollowLight()
    {
        var (anyTarget, anyFriendStands) = (false, false);
        for (var i = 0; i < Stage.Figures.Count; i++)
        {
            anyTarget |= Stage.Figures[i].Unit.isTarget;
            anyFriendStands |= Stage.Figures[i] is { IsFriend: true, isGhost: false };
        }
        var isAside = Stage.Action is { HasSpotlight: true } action
            ? !action.Involves(this)
            : anyTarget && !Unit.isTarget && !ReferenceEquals(HeroSelectedManage.GetInstance().Friend, Unit);

        // Unscaled: targets are chosen, and a defeat is shown, while the battle's time stands still.
        var share = 1 - MathF.Exp(-LightRate * Clock.UnscaledDelta);
        figure.Tint =
            Color.Lerp(figure.Tint, isAside ? Dimmed : buffs.Holds(EBuffTargetType.IceBuffLogic) ? Frozen : Color.White, share);
        if (isGhost) figure.Fade = float.Lerp(figure.Fade, Unit.isTarget || (IsFriend && !anyFriendStands) ? 1 : 0, share);
    }
}
