namespace Yorunami.Tour;

/// <summary>
/// What is wrong with the heroes on a screen's canvases: faces that are covered, and bodies that end in mid-air.
/// </summary>
internal static class FigureLooks
{
    // The alpha above which a figure or a picture counts as visible.
    private const float Clear = 0.5f;

    // In pixels.
    private const float SmallestFace = 8, LongestCut = 14, Step = 3, FrameWidth = 12;

    /// <param name="front">All visible graphics, from the one that hides everything behind it to the foremost.</param>
    public static IEnumerable<string> Faults(List<Sighting> front)
    {
        var figures = Sighting.Shown<Component>().SkipWhile(each => !ReferenceEquals(each.Thing, front[0].Graphic))
            .Where(each => each is { Thing: Figure { Art.Sheet.Hero: not null, Fade: > Clear }, Brush.Tint.A: > Clear })
            .Select(each => new SeenFigure((Figure)each.Thing, each.Brush))
            .Where(figure => Vector2.Distance(figure.Face[0], figure.Face[^1]) > SmallestFace).ToList();

        // They are in drawing order, so only the later ones can cover a face.
        return figures.SelectMany((figure, index) => Faults(figure, figures.Skip(index + 1), front)
            .Select(fault => $"{Looks.PathOf(figure.Figure)} {fault}"));
    }

    private static IEnumerable<string> Faults(SeenFigure figure, IEnumerable<SeenFigure> nearer, List<Sighting> front)
    {
        var face = Array.FindAll(figure.Face, figure.Clip.Contains);
        if (face.Length > 0 && face.Length < figure.Face.Length) yield return "has a part of its face cut off";
        foreach (var other in nearer)
        {
            if (face.Any(point => other.Clip.Contains(point) && other.Covers(point)))
                yield return $"has {Looks.PathOf(other.Figure)} before its face";
        }

        if (IsSliced(figure, front, side => side.X) || IsSliced(figure, front, side => side.Max.X))
            yield return "ends in a straight cut";
    }

    // Whether a mask cuts the figure off at this side, in a place where neither the screen nor a picture ends.
    // side: Gives a rectangle's left or right edge.
    private static bool IsSliced(SeenFigure figure, List<Sighting> front, Func<Rect, float> side)
    {
        var x = side(figure.Clip);
        if (Math.Abs(x - side(Screen.Rect)) < 1) return false;

        var frames = front.Where(each => each is { Graphic: Image { Sprite: not null }, Alpha: > Clear })
            .Select(each => each.Area).Where(area => Math.Abs(side(area) - x) < FrameWidth).ToList();
        var cut = 0f;
        for (var y = figure.Clip.Y; y < figure.Clip.Max.Y; y += Step)
        {
            var isFramed = frames.Exists(frame => frame.Y <= y && y <= frame.Max.Y);
            if (!isFramed && figure.Covers(new Vector2(x, y))) cut += Step;
        }

        return cut > LongestCut;
    }
}
