namespace Yorunami.Client;

public sealed partial class UnitFigure
{
    private const float HitStopSeconds = 0.05f, FlashStrength = 0.7f, FlashSeconds = 0.25f;

    private const float KnockBackSeconds = 0.28f, FadeSeconds = 0.3f;
    private const float BossFallShake = 10, BossFallSeconds = 0.7f, GreatBossWeight = 1.6f;

    private const float LightChangePerSecond = 12;

    private static readonly Color DimmedTint = Color.FromRgb(0x8C84B8), FrozenTint = Color.FromRgb(0xA8DCFF);
    private static readonly Color FallenTint = Color.FromRgb(0xD2C8FF), OnlookerTint = Color.FromRgb(0xB0A8D4);

    // A dead unit is down from the moment of its death on, and spent as soon as its body lies still.
    private bool isDown, isSpent;
    private Tween? fade;

    // On a crowded side the figures are drawn smaller.
    private bool IsInACrowd => Size < 1;

    public void ShowHpChange(HpChange change)
    {
        var isStruck = IsStruck(change);
        var isHurt = change.Amount < 0;
        if (!IsStanding || (!isStruck && !isHurt)) return;

        // Poison isn't a blow, and a unit in the midst of its own action keeps its pose.
        if (!isStruck || isActing)
        {
            FlashWhite();
            return;
        }

        if (change.IsCritical) ShowCriticalHit();
        buffs.AnswerBlow();
        if (isHurt) Flinch();
    }

    public void Die()
    {
        isDown = true;
        bossRing?.Owner.Destroy();
        Voice.Die();

        // A fallen friend stays in sight, so it lies in its own place.
        if (IsFriend) LeapTo(Home, KnockBackSeconds);
        if (IsLastEnemy() && !IsInACrowd) Stage.Camera.Linger(Home);

        var weight = BattleData.GetInstance().isHaveGreatBoss ? GreatBossWeight : 1;
        if (IsBoss) Stage.Camera.Shake(BossFallShake * weight, BossFallSeconds * weight);
        Play(FigureStates.Die, GiveOut);
    }

    private bool IsLastEnemy() => !IsFriend && BattleData.GetInstance().IsLastWave
        && !Stage.Figures.Any(static other => !other.IsFriend && other.IsStanding);

    public void Revive()
    {
        if (!isDown) return;
        isDown = false;
        isSpent = false;
        FadeTo(presence: 1);
        MoveTo(Home, seconds: 0);
        Play(FigureStates.Revive);
    }

    private void ShowCriticalHit()
    {
        Stage.Effects.Play("critical", PointOf("chest"), OwnStyle with { Facing = -Facing });

        // An ordinary attack has no spotlight. So its critical hits don't move the camera.
        if (IsInTheSpotlight() && !IsInACrowd) Stage.Camera.Punch(Home);
    }

    private bool IsStruck(HpChange change) => change.Amount <= 0 && Stage.Action?.IsAimedAt(this) == true;

    private void Flinch()
    {
        if (Unit.ShownHp > 0) Voice.Flinch();

        // Behind a shield or in ice the unit keeps its pose.
        if (Animator.RestState == FigureStates.Defend || buffs.Holds(EBuffTargetType.IceBuffLogic)) FlashWhite();
        else Play(FigureStates.Hit);
        StandStill(HitStopSeconds);
    }

    private void FlashWhite() => Tween.Number(this, FlashStrength, 0, FlashSeconds, white => figure.White = white);

    // Called when the body lies still. Friends stay there in grey, where they can be seen and revived; enemies dissolve.
    private void GiveOut()
    {
        if (!isDown || isSpent) return;
        isSpent = true;
        if (IsFriend) return;
        Stage.Effects.Play("death", Feet, OwnStyle);
        FadeTo(presence: 0);
    }

    private void FadeTo(float presence)
    {
        fade?.Kill();
        fade = Tween.To(this, () => figure.Fade, value => figure.Fade = value, presence, FadeSeconds);
    }

    private void FollowCondition()
    {
        if (!IsStanding || IsCheering) return;
        Animator.RestState = RestStateUnderBuffs();
        if (Animator.IsResting) Animator.Speed = buffs.Holds(EBuffTargetType.IceBuffLogic) ? 0 : 1;
    }

    private string RestStateUnderBuffs()
    {
        if (buffs.Holds(EBuffTargetType.SleepBuffLogic)) return FigureStates.Sleep;
        if (buffs.Holds(EBuffTargetType.StunLogic)) return FigureStates.Dizzy;
        return buffs.Holds(EBuffTargetType.ShieldBuffLogic) ? FigureStates.Defend : FigureStates.Idle;
    }

    private void FollowLight()
    {
        var share = 1 - MathF.Exp(-LightChangePerSecond * Clock.UnscaledDelta);
        figure.Tint = Color.Lerp(figure.Tint, TintWanted(), share);
        figure.Spotlight = float.Lerp(figure.Spotlight, IsCheering || IsInTheSpotlight() ? 1 : 0, share);
        figure.Grey = float.Lerp(figure.Grey, isSpent && IsFriend ? 1 : 0, share);
    }

    private Color TintWanted()
    {
        if (IsDimmed()) return DimmedTint;
        if (isSpent && !Unit.isTarget) return FallenTint;
        if (buffs.Holds(EBuffTargetType.IceBuffLogic)) return FrozenTint;
        return IsOnlookerInACrowd() ? OnlookerTint : Color.White;
    }

    // Among many units, the player could hardly follow who acts if the others weren't a little darker.
    private bool IsOnlookerInACrowd() => IsInACrowd && !Unit.isTarget && !IsCheering && Stage.Action?.Involves(this) == false;

    private bool IsInTheSpotlight() => Stage.Action is { HasSpotlight: true } action && action.Involves(this);

    private bool IsDimmed()
    {
        if (Unit.isTarget) return false;
        if (Stage.Action is { HasSpotlight: true }) return !IsInTheSpotlight();

        // While the player chooses a target, the unit that will act stays bright too.
        return Stage.OffersTargets && !ReferenceEquals(HeroSelectedManage.GetInstance().Friend, Unit);
    }
}
