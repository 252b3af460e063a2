namespace Yorunami.Engine;

/// <summary>A backdrop in layers. Each follows the camera by its own share, and some have a life of their own.</summary>
public sealed class NovelPlace : Component
{
    public const float FadeSeconds = 0.6f;

    private const float Sway = 7, SwaySeconds = 17, Turn = 12, TurnRate = 1.6f;
    private const float ShimmerSeconds = 6, PulseSeconds = 1.2f, RiseSeconds = 4, RiseSpeed = 20;
    private const float FallEvery = 9, FallSeconds = 0.9f, PourSeconds = 0.6f;

    private static readonly Vector2 Middle = Screen.ReferenceSize / 2, FallWay = new(-312, -126), PourWay = new(-88, -400);

    private readonly List<Layer> layers = [];
    private float turn, age;

    /// <summary>Where the camera looks, from -1 at the left to 1 at the right.</summary>
    internal float Focus { get; set; }

    internal void Build(List<(NovelPicture Part, Sprite Sprite)> picture)
    {
        foreach (var (part, sprite) in picture)
        {
            Add(part, sprite, phase: 0);

            // One puff or shower comes while the other goes.
            if (part.Motion is PictureMotion.Rise or PictureMotion.Pour) Add(part, sprite, phase: 0.5f);
        }
        if (layers is [var sky, ..]) sky.Image.Opaque = true;
        Arrange();
    }

    protected override void OnFrame()
    {
        age += Clock.UnscaledDelta;
        turn = float.Lerp(Focus * Turn, turn, MathF.Exp(-TurnRate * Clock.UnscaledDelta));
        Arrange();
    }

    // A layer is enlarged by as much as it moves, so that its edges never come into view.
    private void Add(NovelPicture part, Sprite sprite, float phase)
    {
        var image = part.ShowOn(Owner, sprite, Middle);
        var zoom = 1 + part.Move * (Sway + Turn) / Middle.X;
        image.Transform.LocalScale = new Vector3(zoom);
        layers.Add(new Layer(image, part, image.Transform.AnchoredPosition * zoom, phase));
    }

    private void Arrange()
    {
        var camera = turn + Sway * float.SinPi(2 * age / SwaySeconds);
        foreach (var (image, part, rest, phase) in layers)
        {
            (var offset, image.Alpha) = LoopOf(part.Motion, phase);
            image.Transform.AnchoredPosition = rest + offset - new Vector2(camera * part.Move, 0);
        }
    }

    private (Vector2 Offset, float Alpha) LoopOf(PictureMotion motion, float phase)
    {
        var (risen, fallen) = ((age / RiseSeconds + phase) % 1, Math.Min((age + FallEvery - 2) % FallEvery / FallSeconds, 1));
        var poured = (age / PourSeconds + phase) % 1;
        return motion switch
        {
            PictureMotion.Shimmer => (default, 0.85f + 0.15f * float.SinPi(2 * age / ShimmerSeconds)),
            PictureMotion.Pulse => (default, 0.6f + 0.4f * float.SinPi(2 * age / PulseSeconds)),
            PictureMotion.Rise => (new Vector2(0, (risen - 0.5f) * RiseSeconds * RiseSpeed), 0.8f * float.SinPi(risen)),
            PictureMotion.Fall => (FallWay * (fallen - 0.5f), float.SinPi(fallen)),
            PictureMotion.Pour => (PourWay * (poured - 0.5f), float.SinPi(poured)),
            _ => (default, 1),
        };
    }

    private sealed record Layer(Image Image, NovelPicture Part, Vector2 Rest, float Phase);
}
