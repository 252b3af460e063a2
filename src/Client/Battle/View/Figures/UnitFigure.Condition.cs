namespace Yorunami.Client;

// What befalls the unit, and how it is lit.
public sealed partial class UnitFigure
{
    private const float TargetHitStop = 0.05f, TickFlash = 0.7f, TickFlashSeconds = 0.25f;

    private const float KnockBackSeconds = 0.28f, FadeSeconds = 0.3f;
    private const float BossFallShake = 10, BossFallSeconds = 0.7f, GreatBossWeight = 1.6f;

    /// <summary>Tints come and go at this rate a second.</summary>
    private const float LightRate = 12;

    private static readonly Color Dimmed = Color.FromRgb(0x8C84B8), Frozen = Color.FromRgb(0xA8DCFF);
    private static readonly Color Pale = Color.FromRgb(0xD2C8FF), InTheCrowd = Color.FromRgb(0xB0A8D4);

    private bool isDown, isSpent;
    private Tween? fade;

    /// <summary>So many stand here that the picture must neither close in nor light them all.</summary>
    private bool IsInACrowd => Size < 1;

    public void TakeHit(HpChange change)
    {
        if (!IsStanding || (change.Amount >= 0 && !IsStruck(change))) return;
        if (!IsStruck(change) || isActing)
        {
            Tween.Number(this, TickFlash, 0, TickFlashSeconds, white => figure.White = white);
            return;
        }
        if (change.IsCritical) ShowHowHardItHits();
        buffs.AnswerBlow();
        if (change.Amount < 0) Flinch();
    }

    public void Die()
    {
        isDown = true;
        bossRing?.Owner.Destroy();
        Voice.Sigh();
        if (IsFriend) LeapTo(Home, KnockBackSeconds);
        var weight = BattleData.GetInstance().isHaveGreatBoss ? GreatBossWeight : 1;
        if (IsLastEnemy() && !IsInACrowd) Stage.Camera.Linger(Home);
        if (IsBoss) Stage.Camera.Shake(BossFallShake * weight, BossFallSeconds * weight);
        Play(FigureStates.Die, GiveOut);
    }

    /// <summary>With it the battle is won.</summary>
    private bool IsLastEnemy() => !IsFriend && BattleData.GetInstance().IsLastWave
        && !Stage.Figures.Any(static other => !other.IsFriend && other.IsStanding);

    public void Revive()
    {
        if (!isDown) return;
        (isDown, isSpent) = (false, false);
        FadeTo(1);
        MoveTo(Home, 0, height: 0);
        Play(FigureStates.Revive);
    }

    /// <summary>A skill that finds its mark moves the camera too.</summary>
    private void ShowHowHardItHits()
    {
        Stage.Effects.Play("critical", PointOf("chest"), OwnStyle with { Facing = -Facing });
        if (IsInTheSpotlight() && !IsInACrowd) Stage.Camera.Punch(Home);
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

    /// <summary>The player's units stay sitting in grey, where they can be seen and revived; the others dissolve.</summary>
    private void GiveOut()
    {
        if (!isDown || isSpent) return;
        isSpent = true;
        if (IsFriend) return;
        Stage.Effects.Play("death", Ground, OwnStyle);
        FadeTo(0);
    }

    private void FadeTo(float presence)
    {
        fade?.Kill();
        fade = Tween.To(this, () => figure.Fade, value => figure.Fade = value, presence, FadeSeconds);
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
        var tint = IsAside() ? Dimmed
            : isSpent && !Unit.isTarget ? Pale
            : buffs.Holds(EBuffTargetType.IceBuffLogic) ? Frozen
            : IsOnlookerInACrowd() ? InTheCrowd
            : Color.White;
        // Unscaled: targets are chosen, and a defeat is shown, while the battle's time stands still.
        var share = 1 - MathF.Exp(-LightRate * Clock.UnscaledDelta);
        figure.Tint = Color.Lerp(figure.Tint, tint, share);
        figure.Spotlight = float.Lerp(figure.Spotlight, IsCheering || IsInTheSpotlight() ? 1 : 0, share);
        figure.Grey = float.Lerp(figure.Grey, isSpent && IsFriend ? 1 : 0, share);
    }

    /// <summary>Among so many, not even an ordinary shot could be followed unless the others step back a little.</summary>
    private bool IsOnlookerInACrowd() => IsInACrowd && !Unit.isTarget && !IsCheering && Stage.Action?.Involves(this) == false;

    private bool IsInTheSpotlight() => Stage.Action is { HasSpotlight: true } action && action.Involves(this);

    private bool IsAside()
    {
        if (Unit.isTarget) return false;
        if (Stage.Action is { HasSpotlight: true }) return !IsInTheSpotlight();
        return Stage.OffersTargets && !ReferenceEquals(HeroSelectedManage.GetInstance().Friend, Unit);
    }
}
