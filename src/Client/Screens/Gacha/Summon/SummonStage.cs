namespace Yorunami.Client;

/// <summary>The record, the city and the light of the summon. They move to one clock, which can race or stand still.</summary>
public sealed class SummonStage : Component
{
    private const float BeatSeconds = 60 / 128f, WindSeconds = 1.6f, SlotScale = 400;

    private static readonly Vector2 SlotPlace = new(0, -212);

    [Wired] public Image sky = null!, glow = null!, beam = null!, core = null!, halo = null!;
    [Wired] public Sunburst rays = null!;
    [Wired] public Transform label = null!;

    /// <summary>These lie above the stage, and are carried along with it.</summary>
    [Wired] public Transform slot = null!, foreground = null!;

    /// <summary>What the darkness takes; the stars and the light behind the figure stay.</summary>
    [Wired] public List<AlphaGroup> planes = [];

    [Wired] public SceneObject sparks = null!, gathering = null!, burst = null!, confetti = null!;

    private readonly Dial pace = new(0.15f), brightness = new(0.1f), zoom = new(1.25f), loudness = new(0), wound = new(0);
    private readonly Dial pillar = new(0), backlight = new(0);
    private float jolt, realTime;

    public SummonMood Mood { get; private set; }
    public SummonLight Light { get; private set; } = SummonLight.Of(SummonMood.Blue);

    /// <summary>Seconds of the song, and since the last eruption.</summary>
    public float Time { get; private set; }

    public float SinceEruption { get; private set; }

    /// <summary>From 1 on each beat down to 0.</summary>
    public float Pulse => MathF.Pow(1 - realTime / BeatSeconds % 1, 2) * Math.Min(pace.Value, 1);

    /// <summary>From 0 to 1: how high the city's meters go, and how far the stave has wound up.</summary>
    public float Loudness => loudness.Value;

    public float Wound => wound.Value;

    public void BeginSong()
    {
        sparks.SetActive(true);
        pace.Turn(1, 0.2f);
        brightness.Turn(1, 0.25f);
        zoom.Turn(1, 1.2f, Ease.OutCubic);
        loudness.Turn(Light.Level, 0.9f);
        wound.Turn(0.62f, WindSeconds, Ease.InOutSine);
        pillar.Turn(0.35f, WindSeconds);
        Beat(0.6f);
    }

    public void Beat(float strength) => jolt = Math.Max(jolt, strength);

    /// <summary>Is there one more star? The light is drawn in, and the view creeps closer.</summary>
    public void LeanIn()
    {
        const float seconds = 2 * BeatSeconds;
        gathering.SetActive(true);
        brightness.Turn(0.3f, seconds, Ease.InQuad);
        zoom.Turn(1.09f, seconds, Ease.InQuad);
        pace.Turn(0.3f, seconds);
        pillar.Turn(0.08f, seconds);
        loudness.Turn(0.15f, seconds, Ease.InQuad);
    }

    public void LetGo() => Surge(1, 0.3f);

    public void Halt()
    {
        ShowPieces(false);
        pace.Turn(0, 0.12f);
        brightness.Turn(0.14f, 0.1f);
        loudness.Turn(0, 0.3f, Ease.InQuad);
        pillar.Turn(0.04f, 0.15f);
        zoom.Turn(zoom.Value + 0.07f, 0.6f, Ease.Linear);
    }

    public void Erupt(SummonMood mood)
    {
        var isRarest = mood != SummonMood.Gold;
        (Mood, Light, SinceEruption) = (mood, SummonLight.Of(mood), 0);
        ShowPieces(false);
        burst.SetActive(true);
        sparks.SetActive(true);
        confetti.SetActive(isRarest);
        wound.Turn(isRarest ? 1 : 0.8f, 0.25f);
        Surge(isRarest ? 2 : 1.4f, 0.12f);
        Beat(isRarest ? 2 : 1.2f);
    }

    public void OpenTheLight()
    {
        backlight.Turn(1, 0.3f);
        pillar.Turn(Light.Level, 0.3f, Ease.OutBack);
    }

    public void RushIn(float seconds)
    {
        zoom.Turn(zoom.Value + 0.5f, seconds, Ease.InCubic);
        brightness.Turn(1, seconds / 3);
        pillar.Turn(4, seconds, Ease.InQuad);
    }

    // It is drawn before its first step, and would be a flash of light.
    protected override void OnEnabled() => ShowMoment();

    protected override void OnStarted() => brightness.Turn(0.55f, 0.35f);

    protected override void OnLateFrame()
    {
        var step = Clock.Delta * pace.Value;
        (realTime, Time, SinceEruption) = (realTime + Clock.Delta, Time + step, SinceEruption + step);
        jolt = Math.Max(jolt - Clock.Delta * (1 + 5 * jolt), 0);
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
        pace.Turn(speed, seconds);
        brightness.Turn(1, seconds);
        zoom.Turn(1, 2 * seconds, Ease.OutCubic);
        loudness.Turn(Light.Level, seconds);
        pillar.Turn(0.7f * Light.Level, seconds, Ease.OutBack);
    }

    private void ShowPieces(bool shown)
    {
        foreach (var pieces in (ReadOnlySpan<SceneObject>)[sparks, gathering, burst, confetti]) pieces.SetActive(shown);
    }

    private void Shine()
    {
        var (shade, width) = (brightness.Value, pillar.Value * (1 + 0.12f * Pulse));
        foreach (var plane in planes) plane.Tint = new Color(shade, shade, float.Lerp(shade, 1, 0.12f));
        (sky.Color, sky.EndColor) = (Light.Sky, Light.Horizon);
        glow.Color = Light.Glow.WithAlpha(Loudness * (0.75f + 0.25f * Pulse));
        rays.Color = Light.Glow.WithAlpha(0.75f * Loudness * Loudness);
        (rays.Turn, rays.IsRainbow) = (9 * Time, Mood == SummonMood.Rainbow);
        beam.Color = Light.Glow;
        beam.Transform.LocalScale = core.Transform.LocalScale = new Vector3(width, 1, 1);
        halo.Color = Color.Lerp(Light.Glow, Color.White, 0.3f + 0.5f * shade).WithAlpha(backlight.Value);
    }

    private void Aim()
    {
        var shake = new Vector2(MathF.Sin(realTime * 83), MathF.Cos(realTime * 67)) * 7 * jolt;
        var scale = zoom.Value + 0.025f * jolt;
        (Transform.LocalScale, Transform.LocalPosition) = (new Vector3(scale), new Vector3(shake, 0));
        (foreground.LocalScale, foreground.LocalPosition) = (Transform.LocalScale, Transform.LocalPosition);
        (slot.LocalScale, slot.LocalPosition) = (new Vector3(SlotScale * scale), new Vector3(SlotPlace * scale + shake, 0));
    }

    /// <summary>A value on its way to the last one that it was turned to.</summary>
    private sealed class Dial(float start)
    {
        private (float From, float To, float Seconds, Ease Ease, double Since) way = (start, start, 1, Ease.Linear, 0);

        public float Value =>
            float.Lerp(way.From, way.To, way.Ease.At(Math.Min((float)(Clock.Time - way.Since) / way.Seconds, 1)));

        public void Turn(float to, float seconds, Ease ease = Ease.OutQuad) => way = (Value, to, seconds, ease, Clock.Time);
    }
}
