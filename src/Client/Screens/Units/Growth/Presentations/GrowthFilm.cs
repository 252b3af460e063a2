namespace Yorunami.Client;

/// <summary>The root of a presentation's effect: what the events of its clip can do to the unit and the sound.</summary>
public sealed class GrowthFilm : Component
{
    private const float FadeSeconds = 0.25f, WhiteningSeconds = 1.3f, RevealSeconds = 0.15f, HitStopSeconds = 0.12f;

    /// <summary>Hidden: the figure that comes later is painted here meanwhile.</summary>
    public FigureStand? understudy;

    /// <summary>What the unit says, and how high its level can climb now.</summary>
    public Text? lineTxt, capTxt;

    private MUnit? unit;
    private MUnitLine? line;
    private Figure? figure;
    private float white;

    public bool IsFading { get; private set; }

    public void Cast(UserUnitData shown, Unit3DModel? model)
    {
        (unit, figure) = (shown.mUnitData, model?.Figure);
        line = unit is null ? null : MUnitLine.Of(unit, UnitMoment.grown).FirstOrDefault();
        lineTxt?.Value = line?.words ?? unit?.mUnitBase.serifText ?? "";
        capTxt?.Value = $"{shown.maxLevel}";
        figure?.MayComeLate = true;
        figure?.Animator.RestState = FigureStates.Rest;
        figure?.Prepare(figure.Transform.LocalScale.Y * figure.Owner.Parent!.Transform.LocalScale.Y);
        Glow(white);
    }

    public void FadeOut()
    {
        IsFading = true;
        Get<Animator>()?.Freeze();
        Owner.GetOrAdd<AlphaGroup>().TweenAlpha(0, FadeSeconds).OnComplete(Owner.Destroy);
    }

    private void Glow(float share) => figure?.White = white = share;

    private void Sound(string cue) => UiSound.Play(cue);

    private void Pose(string state) => figure?.Animator.Play(state);

    private void Whiten() => Tween.Number(this, 0, 1, WhiteningSeconds, Glow).Eased(Ease.InQuad);

    private void Reveal() => Tween.Number(this, 1, 0, RevealSeconds, Glow);

    private void HitStop() => figure?.Animator.StandStill(HitStopSeconds);

    private void Speak() => SoundControll.GetInstance().PlayerUnitSound(line?.voice ?? unit?.topUnitSound);
}
