/*
 * Runs looping tweens side by side, all of the same length, so that their courses can be compared
 * at any moment. AddTrack sends an icon along a line with one ease, and the entries of Kinds each
 * change another property of a star. Build starts them all and makes them run back and forth.
 */
namespace Yorunami.Gallery;

/// <summary>Shows every ease on a track of its own, and below them everything that a tween can change.</summary>
internal sealed class TweensPage : GalleryPage
{
    private const float Seconds = 1.5f, TrackLength = 170;

    private static readonly TextStyle Caption = new() { Size = 15 };

    /// <summary>
    /// Each function starts its tween on the image it is given and returns it, so that Build can
    /// add the looping in one place.
    /// </summary>
    private static readonly (string Name, Func<Image, Tween> Start)[] Kinds =
    [
        ("scale", image => image.Transform.TweenScale(0.3f, Seconds)),
        ("size", image => image.Transform.TweenSize(new Vector2(110, 30), Seconds)),
        ("rotation", image => image.Transform.TweenRotation(new Vector3(0, 0, 90), Seconds)),
        ("colour", image => image.TweenColor(Color.FromRgb(0xFF4468), Seconds)),
        ("alpha", image => image.TweenAlpha(0, Seconds)),
        ("fill", image => image.TweenFill(0, Seconds)),
        ("shake", image => image.Transform.Shake(new Vector3(8, 8, 0), Seconds)),
    ];

    /// <summary>
    /// A picture taken at 0.5 s catches the tweens on their first way forward, where the eases
    /// differ. At the end of a pass the runners would stand level.
    /// </summary>
    public override float ShotTime => Seconds / 3;

    public override void Build(SceneObject canvas)
    {
        // Eleven tracks fill a column: index 12 is column 1, row 1, at (396, 62).
        foreach (var (index, ease) in Enum.GetValues<Ease>().Index())
            AddTrack(canvas, ease, new Vector2(24 + index / 11 * 372, 20 + index % 11 * 42));
        foreach (var (column, (name, start)) in Kinds.Index())
        {
            start(canvas.AddImage("icon/star", new Rect(60 + column * 156, 500, 72, 72))).Looped(backAndForth: true);
            canvas.AddText(name, new Rect(36 + column * 156, 576, 120, 24), Caption with { Alignment = TextAlignment.Centre });
        }
    }

    private static void AddTrack(SceneObject canvas, Ease ease, Vector2 corner)
    {
        canvas.AddText($"{ease}", new Rect(corner.X, corner.Y, 110, 28), Caption);
        canvas.AddObject("Track", new Rect(corner.X + 144, corner.Y + 13, TrackLength, 2)).Add<Image>().Alpha = 0.3f;
        // The icon is 28 wide and starts 14 left of the track, so its centre runs from one end of
        // the line to the other.
        var runner = canvas.AddImage("icon/gold", new Rect(corner.X + 130, corner.Y, 28, 28)).Transform;
        // The goal is counted from the anchored position that the icon has now, because that need
        // not equal the x of the rectangle above.
        runner.TweenAnchoredX(runner.AnchoredPosition.X + TrackLength, Seconds).Eased(ease).Looped(backAndForth: true);
    }
}
