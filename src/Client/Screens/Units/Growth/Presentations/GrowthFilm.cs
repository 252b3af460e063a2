namespace Yorunami.Client;

/// <summary>
/// The film that presents a unit's growth. Its private methods move the unit and play sounds. The animation of this object calls
/// them.
/// </summary>
public sealed class GrowthFilm : Component
{
    private const float FadeSeconds = 0.25f, WhiteningSeconds = 1.3f, RevealSeconds = 0.15f, HitStopSeconds = 0.12f;

    /// <summary>
    /// A hidden stand on which <see cref="UnitEvolution"/> has the figure of the new form painted before it is needed.
    /// </summary>
    public FigureStand? understudy;

    /// <summary>The texts with what the unit says, and with its new top level.</summary>
    public Text? lineTxt, capTxt;

    private MUnit? unit;
    private MUnitLine? line;
    private Figure? figure;
    private float white;

    public bool IsFading { get; private set; }

    /// <summary>Sets the unit that the film shows. During an evolution the new form replaces the old one.</summary>
    public void Cast(UserUnitData shown, Unit3DModel? model)
    {
        unit = shown.mUnitData;
        figure = model?.Figure;
        line = unit is null ? null : MUnitLine.Of(unit, UnitMoment.grown).FirstOrDefault();
        lineTxt?.Value = line?.words ?? unit?.mUnitBase.serifText ?? "";
        capTxt?.Value = $"{shown.maxLevel}";

        // The film goes on even if the figure isn't painted yet.
        figure?.MayComeLate = true;
        figure?.Animator.RestState = FigureStates.Rest;

        // The figure is painted for the scale at which it is shown.
        figure?.Prepare(figure.Transform.LocalScale.Y * figure.Owner.Parent!.Transform.LocalScale.Y);

        // A new form is at first as white as the old form was.
        ShowWhite(white);
    }

    public void FadeOut()
    {
        IsFading = true;
        Get<Animator>()?.Freeze();
        Owner.GetOrAdd<AlphaGroup>().TweenAlpha(0, FadeSeconds).OnComplete(Owner.Destroy);
    }

    private void ShowWhite(float share)
    {
        if (figure is null) return;
        white = share;
        figure.White = share;
    }

    private void Sound(string cue) => UiSound.Play(cue);

    private void Pose(string state) => figure?.Animator.Play(state);

    private void Whiten() => Tween.Number(this, 0, 1, WhiteningSeconds, ShowWhite).Eased(Ease.InQuad);

    private void Reveal() => Tween.Number(this, 1, 0, RevealSeconds, ShowWhite);

    private void HitStop() => figure?.Animator.StandStill(HitStopSeconds);

    private void Speak() => SoundControll.GetInstance().PlayerUnitSound(line?.voice ?? unit?.topUnitSound);
}
