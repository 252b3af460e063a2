namespace Yorunami.Engine;

/// <summary>
/// The background of a scene, made of layers. When the camera turns, near layers move more than distant ones. Some layers also
/// move by themselves, such as rain.
/// </summary>
public sealed class NovelPlace : Component
{
    public const float FadeSeconds = 0.6f;

    private const float FarthestSway = 7, SwaySeconds = 17, FarthestTurn = 12, TurnRate = 1.6f;
    private const float ShimmerSeconds = 6, PulseSeconds = 1.2f, RiseSeconds = 4;
    private const float SecondsToFirstFall = 2, SecondsBetweenFalls = 9, FallSeconds = 0.9f, PourSeconds = 0.6f;

    private static readonly Vector2 Middle = Screen.ReferenceSize / 2;
    private static readonly Vector2 RiseWay = new(0, 80), FallWay = new(-312, -126), PourWay = new(-88, -400);

    private readonly List<Layer> layers = [];
    private float turn, age;

    /// <summary>The side to which the camera looks, from -1 at the left to 1 at the right.</summary>
    internal float Focus { get; set; }

    internal void Build(List<(NovelPicture Part, Sprite Sprite)> picture)
    {
        foreach (var (part, sprite) in picture)
        {
            Add(part, sprite, phaseAtStart: 0);

            // Steam and rain have a second copy, which comes while the first one disappears.
            if (part.Motion is PictureMotion.Rise or PictureMotion.Pour) Add(part, sprite, phaseAtStart: 0.5f);
        }

        // The sky has no transparent pixels, so it can be drawn faster.
        if (layers is [var sky, ..]) sky.Image.Opaque = true;
        Arrange();
    }

    protected override void OnFrame()
    {
        age += Clock.UnscaledDelta;
        var remaining = MathF.Exp(-TurnRate * Clock.UnscaledDelta);
        turn = float.Lerp(Focus * FarthestTurn, turn, remaining);
        Arrange();
    }

    private void Add(NovelPicture part, Sprite sprite, float phaseAtStart)
    {
        var image = part.ShowOn(Owner, sprite, Middle);

        // Each layer is enlarged by as much as it moves, so that its edges never come into view.
        var zoom = 1 + part.Move * (FarthestSway + FarthestTurn) / Middle.X;
        image.Transform.LocalScale = new Vector3(zoom);
        layers.Add(new Layer(image, part, image.Transform.AnchoredPosition * zoom, phaseAtStart));
    }

    private void Arrange()
    {
        var camera = turn + FarthestSway * float.SinPi(2 * age / SwaySeconds);
        foreach (var (image, part, rest, phaseAtStart) in layers)
        {
            var (offset, alpha) = LoopOf(part.Motion, phaseAtStart);
            image.Alpha = alpha;
            image.Transform.AnchoredPosition = rest + offset - new Vector2(camera * part.Move, 0);
        }
    }

    private (Vector2 Offset, float Alpha) LoopOf(PictureMotion motion, float phaseAtStart)
    {
        // How much of its present way each motion has done, from 0 to 1.
        var risen = (age / RiseSeconds + phaseAtStart) % 1;
        var poured = (age / PourSeconds + phaseAtStart) % 1;

        // Between two falls the layer waits at the end of its way, invisible.
        var sinceLastFall = (age + SecondsBetweenFalls - SecondsToFirstFall) % SecondsBetweenFalls;
        var fallen = Math.Min(sinceLastFall / FallSeconds, 1);
        return motion switch
        {
            PictureMotion.Shimmer => (default, 0.85f + 0.15f * float.SinPi(2 * age / ShimmerSeconds)),
            PictureMotion.Pulse => (default, 0.6f + 0.4f * float.SinPi(2 * age / PulseSeconds)),
            PictureMotion.Rise => (RiseWay * (risen - 0.5f), 0.8f * float.SinPi(risen)),
            PictureMotion.Fall => (FallWay * (fallen - 0.5f), float.SinPi(fallen)),
            PictureMotion.Pour => (PourWay * (poured - 0.5f), float.SinPi(poured)),
            _ => (default, 1),
        };
    }

    private sealed record Layer(Image Image, NovelPicture Part, Vector2 Rest, float PhaseAtStart);
}
