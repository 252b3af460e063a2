namespace Yorunami.Client;

/// <summary>
/// The record, the city and the light in the summon's film. They have a clock of their own, which can run faster or stand still.
/// </summary>
public sealed class SummonStage : Component
{
    private const float BeatsPerMinute = 128, BeatSeconds = 60 / BeatsPerMinute;
    private const float RibbonSeconds = 1.6f;

    private const float SlotScaleInTemplate = 400;
    private static readonly Vector2 SlotPlaceInTemplate = new(0, -212);

    [Wired] public Image sky = null!, glow = null!, beam = null!, core = null!, halo = null!;
    [Wired] public Sunburst rays = null!;

    /// <summary>The label in the middle of the record. It turns, so the record seems to turn.</summary>
    [Wired] public Transform label = null!;

    /// <summary>The unit's place and the objects in the foreground. They lie above the stage, and move with it.</summary>
    [Wired] public Transform slot = null!, foreground = null!;

    /// <summary>
    /// The parts of the film that get dark when <see cref="brightness"/> falls. The stars and the light behind the unit don't.
    /// </summary>
    [Wired] public List<AlphaGroup> planes = [];

    [Wired] public SceneObject sparks = null!, gathering = null!, burst = null!, confetti = null!;

    private readonly SmoothNumber clockSpeed = new(0.15f);
    private readonly SmoothNumber brightness = new(0.1f), zoom = new(1.25f), loudness = new(0), ribbon = new(0);

    // The width of the beam of light in the middle. 1 is that of its picture.
    private readonly SmoothNumber beamWidth = new(0);

    private readonly SmoothNumber haloStrength = new(0);

    private float shaking, realTime;

    public SummonMood Mood { get; private set; }
    public SummonLight Light { get; private set; } = SummonLight.Of(SummonMood.Blue);

    /// <summary>The seconds since the beginning, on the stage's own clock.</summary>
    public float Time { get; private set; }

    /// <summary>The seconds since the last call of <see cref="Erupt"/>, on the stage's own clock.</summary>
    public float SinceEruption { get; private set; }

    /// <summary>
    /// The beat of the music as a number: 1 on each beat, and falling to 0 until the next one. It is weaker while the stage's
    /// clock is slow.
    /// </summary>
    public float Pulse
    {
        get
        {
            var restOfBeat = 1 - realTime / BeatSeconds % 1;
            return MathF.Pow(restOfBeat, 2) * Math.Min(clockSpeed.Value, 1);
        }
    }

    /// <summary>How loud the music seems, from 0 to 1. The city's windows and the lights on the stage follow it.</summary>
    public float Loudness => loudness.Value;

    /// <summary>
    /// The share of the <see cref="SongRibbon"/> that has appeared, from 0 to 1. Only the fifth star brings the whole ribbon.
    /// </summary>
    public float RibbonShare => ribbon.Value;

    public void BeginSong()
    {
        sparks.SetActive(true);
        clockSpeed.ChangeTo(1, seconds: 0.2f);
        brightness.ChangeTo(1, seconds: 0.25f);
        zoom.ChangeTo(1, seconds: 1.2f, Ease.OutCubic);
        loudness.ChangeTo(Light.Level, seconds: 0.9f);
        ribbon.ChangeTo(0.62f, RibbonSeconds, Ease.InOutSine);
        beamWidth.ChangeTo(0.35f, RibbonSeconds);
        Shake(0.6f);
    }

    public void Shake(float strength) => shaking = Math.Max(shaking, strength);

    public void BuildSuspense()
    {
        const float seconds = 2 * BeatSeconds;
        gathering.SetActive(true);
        brightness.ChangeTo(0.3f, seconds, Ease.InQuad);
        zoom.ChangeTo(1.09f, seconds, Ease.InQuad);
        clockSpeed.ChangeTo(0.3f, seconds);
        beamWidth.ChangeTo(0.08f, seconds);
        loudness.ChangeTo(0.15f, seconds, Ease.InQuad);
    }

    public void EndSuspense() => Surge(speed: 1, seconds: 0.3f);

    public void Halt()
    {
        ShowParticles(false);
        clockSpeed.ChangeTo(0, seconds: 0.12f);
        brightness.ChangeTo(0.14f, seconds: 0.1f);
        loudness.ChangeTo(0, seconds: 0.3f, Ease.InQuad);
        beamWidth.ChangeTo(0.04f, seconds: 0.15f);
        zoom.ChangeTo(zoom.Value + 0.07f, seconds: 0.6f, Ease.Linear);
    }

    /// <summary>Celebrates another star.</summary>
    public void Erupt(SummonMood mood)
    {
        // Gold is for the fourth star. The other moods with an explosion are for the fifth, which is the last.
        var isRarest = mood != SummonMood.Gold;
        Mood = mood;
        Light = SummonLight.Of(mood);
        SinceEruption = 0;

        // Particles that are shown already are hidden first, so that they begin anew.
        ShowParticles(false);
        burst.SetActive(true);
        sparks.SetActive(true);
        confetti.SetActive(isRarest);
        ribbon.ChangeTo(isRarest ? 1 : 0.8f, seconds: 0.25f);
        Surge(speed: isRarest ? 2 : 1.4f, seconds: 0.12f);
        Shake(isRarest ? 2 : 1.2f);
    }

    public void OpenTheLight()
    {
        haloStrength.ChangeTo(1, seconds: 0.3f);
        beamWidth.ChangeTo(Light.Level, seconds: 0.3f, Ease.OutBack);
    }

    public void RushIn(float seconds)
    {
        zoom.ChangeTo(zoom.Value + 0.5f, seconds, Ease.InCubic);
        brightness.ChangeTo(1, seconds / 3);
        beamWidth.ChangeTo(4, seconds, Ease.InQuad);
    }

    // The stage is drawn before its first late frame. Without this, it would flash up in full light.
    protected override void OnEnabled() => ShowMoment();

    protected override void OnStarted() => brightness.ChangeTo(0.55f, seconds: 0.35f);

    protected override void OnLateFrame()
    {
        var step = Clock.Delta * clockSpeed.Value;
        realTime += Clock.Delta;
        Time += step;
        SinceEruption += step;
        shaking = Math.Max(shaking - Clock.Delta * (1 + 5 * shaking), 0);
        ShowMoment();
    }

    private void ShowMoment()
    {
        label.LocalAngles = new Vector3(0, 0, -200 * Time);
        Shine();
        Aim();
    }

    private void Surge(float speed, float seconds)
    {
        gathering.SetActive(false);
        clockSpeed.ChangeTo(speed, seconds);
        brightness.ChangeTo(1, seconds);
        zoom.ChangeTo(1, 2 * seconds, Ease.OutCubic);
        loudness.ChangeTo(Light.Level, seconds);
        beamWidth.ChangeTo(0.7f * Light.Level, seconds, Ease.OutBack);
    }

    private void ShowParticles(bool shown)
    {
        sparks.SetActive(shown);
        gathering.SetActive(shown);
        burst.SetActive(shown);
        confetti.SetActive(shown);
    }

    private void Shine()
    {
        // Darkness is a little blue.
        var strength = brightness.Value;
        foreach (var plane in planes) plane.Tint = new Color(strength, strength, float.Lerp(strength, 1, 0.12f));
        sky.Color = Light.Sky;
        sky.EndColor = Light.Horizon;
        glow.Color = Light.Glow.WithAlpha(Loudness * (0.75f + 0.25f * Pulse));
        rays.Color = Light.Glow.WithAlpha(0.75f * Loudness * Loudness);
        rays.Turn = 9 * Time;
        rays.IsRainbow = Mood == SummonMood.Rainbow;
        beam.Color = Light.Glow;
        var width = new Vector3(beamWidth.Value * (1 + 0.12f * Pulse), 1, 1);
        beam.Transform.LocalScale = width;
        core.Transform.LocalScale = width;
        halo.Color = Color.Lerp(Light.Glow, Color.White, 0.3f + 0.5f * strength).WithAlpha(haloStrength.Value);
    }

    private void Aim()
    {
        var shake = new Vector2(MathF.Sin(realTime * 83), MathF.Cos(realTime * 67)) * 7 * shaking;
        var scale = zoom.Value + 0.025f * shaking;
        Transform.LocalScale = new Vector3(scale);
        Transform.LocalPosition = new Vector3(shake, 0);
        foreground.LocalScale = Transform.LocalScale;
        foreground.LocalPosition = Transform.LocalPosition;
        slot.LocalScale = new Vector3(SlotScaleInTemplate * scale);
        slot.LocalPosition = new Vector3(SlotPlaceInTemplate * scale + shake, 0);
    }

    private sealed class SmoothNumber(float start)
    {
        private (float From, float To, float Seconds, Ease Ease, double Since) movement = (start, start, 1, Ease.Linear, 0);

        public float Value
        {
            get
            {
                var share = Math.Min((float)(Clock.Time - movement.Since) / movement.Seconds, 1);
                return float.Lerp(movement.From, movement.To, movement.Ease.At(share));
            }
        }

        public void ChangeTo(float to, float seconds, Ease ease = Ease.OutQuad) =>
            movement = (Value, to, seconds, ease, Clock.Time);
    }
}
