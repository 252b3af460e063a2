using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Yorunami.Pack;

/// <summary>
/// The look of a creature. Its drawing has a single expression. For most other expressions, new eyes or a sign such as a drop of
/// sweat are drawn over it. The table eyes.csv says where the drawing's eyes are.
/// </summary>
internal sealed class CreatureLook(FigureSources sources, JsonNode book, Person person, SourceRow eyesRow) : Look
{
    private const string EyePart = "eye";

    // Figures are cut off at a line behind the text box. This is the line's distance from the upper edge of the screen.
    private const float CutLine = 604;

    // The room that expressions need around the middle of an eye. A part of it grows with the eye's radius.
    private const float RoomPerRadius = 2.3f, FurtherRoom = 20;

    // The eyes and signs in this class are drawn around an eye that lies at 0,0 and has the radius 1.
    private const string Blush = """<ellipse cx=".45" cy=".85" rx=".6" ry=".26" fill="#FF6F86" opacity=".7"/>""";

    private const string WideOpen = """
        <circle r=".98" fill="#FFF" stroke="#2B1B46" stroke-width=".14"/><circle r=".3" fill="#2B1B46"/>
        <circle cx="-.1" cy="-.1" r=".09" fill="#FFF"/>
        """;

    // These are copies, since several creatures are drawn at the same time, and JSON objects may not be shared.
    private readonly JsonNode entry = book["creatures"]!.AsArray()
        .First(each => (string)each!["id"]! == person.Figure)!.DeepClone();
    private readonly JsonNode keyColours = book["keys"]!.DeepClone();
    private readonly JsonNode elementColours = book["palettes"]![person.Element]!.DeepClone();

    public override IEnumerable<string> Sources => [$"{FigureSources.Creatures}/{person.Figure}.svg"];

    public override string Fingerprint =>
        $"{entry}{keyColours}{elementColours}{OnStage}{eyesRow["eyes"]}{eyesRow["ink"]}{eyesRow["lid"]}{FriendlyColour}";

    public override Placing OnStage
    {
        get
        {
            var middle = (FaceView.Point.X + Recipe.Points["chest"].X) / 2;

            // The table measures face_y from the upper edge of the screen, and a Placing is measured from the cut line.
            var faceY = person.Row.Int("face_y") - CutLine;
            return new Placing(FaceView.Point with { X = middle }, new Vector2(0, faceY), (float)person.Row.Number("scale"));
        }
    }

    public override (Vector2 Point, float Zoom) FaceView => Recipe.FaceView;
    public override string Body => Recorder.Groups(PaintedSvg, [.. Recipe.Parts.Keys.Where(part => part != EyePart)]);

    public override Rect FaceFrame => Rect.Between(
        Eyes.Select(eye => eye.AsVector2() - RoomAround(eye)).Aggregate(Vector2.Min),
        Eyes.Select(eye => eye.AsVector2() + RoomAround(eye)).Aggregate(Vector2.Max));

    private CreatureRecipe Recipe => field ??= entry.Deserialize<CreatureRecipe>(ArtJson.Options)!;

    private string PaintedSvg => field ??= new Palette(keyColours, [elementColours, entry["palettes"]?[person.Element]])
        .Paint(sources.Svg(FigureSources.Creatures, person.Figure));

    // The middle (x and y) and the radius (z) of each eye. The right one is last.
    private List<Vector3> Eyes => field ??=
        [.. eyesRow["eyes"].Split('／').Select(eye => new Vector3([.. eye.Split(' ').Select(float.Parse)]))];

    // Hides the drawing's own eye, so that a different eye can be drawn there.
    private string Lid => eyesRow["lid"] == ""
        ? ""
        : $"""<circle r="1.25" fill="{eyesRow["lid"]}" stroke="#1B1638" stroke-width=".08"/>""";

    // The colour of a friendly eye, for a creature whose own eyes look angry. It is empty for all others.
    private string FriendlyColour => eyesRow["kind"];

    private string FriendlyEye => $"""
        <circle r=".9" fill="#FFF" stroke="#2B1B46" stroke-width=".1"/>
        <circle cx="-.06" cy=".1" r=".62" fill="{FriendlyColour}"/>
        <circle cx="-.06" cy=".12" r=".34" fill="#2B1B46"/><circle cx="-.26" cy="-.16" r=".2" fill="#FFF"/>
        {Line("M-.98 -.2C-.7 -1.12 .7 -1.12 .98 -.2")}{Line("M-.5 -1.5Q.1 -1.72 .7 -1.42", 0.14f)}
        """;

    public override string? Face(Expression expression, PictureMotion motion = PictureMotion.None)
    {
        // A creature doesn't move its mouth as it talks.
        if (motion == PictureMotion.Talk) return null;

        var isClosed = expression is Expression.Smile or Expression.Sad;
        if (motion == PictureMotion.Blink && isClosed) return null;

        var eyes = motion == PictureMotion.Blink ? AtEachEye(Lid + Line("M-.9 .1Q0 .6 .9 .1")) : EyesOf(expression);
        return eyes + At(Eyes[^1], mirror: 1, SignOf(expression));
    }

    private static Vector2 RoomAround(Vector3 eye) => new(eye.Z * RoomPerRadius + FurtherRoom);

    private string EyesOf(Expression expression) => expression switch
    {
        Expression.Smile => AtEachEye(Lid + Blush + Line("M-.9 .35C-.6 -.6 .6 -.6 .9 .35")),
        Expression.Sad => AtEachEye(Lid + Line("M-.85 -.05C-.5 .6 .5 .65 .95 .2") + Line("M-.6 -.85Q.1 -.75 .7 -.35", 0.11f)),
        Expression.Surprised => AtEachEye(WideOpen),
        not Expression.Angry when FriendlyColour != "" => AtEachEye(Lid + FriendlyEye),
        _ => Recorder.Groups(PaintedSvg, EyePart),
    };

    private static string SignOf(Expression expression) => expression switch
    {
        Expression.Troubled => Drop(1.55f, -1.1f),
        Expression.Sad => Drop(0.75f, 1.05f),
        Expression.Proud => """
            <path d="M1.55 -2L1.7 -1.5L2.2 -1.35L1.7 -1.2L1.55 -.7L1.4 -1.2L.9 -1.35L1.4 -1.5Z" fill="#FFE36B" stroke="#1B1638"
                  stroke-width=".07" stroke-linejoin="round"/>
            """,
        Expression.Angry => Stroked(
            "M1.05 -1.65Q1.4 -1.65 1.4 -2M1.7 -2Q1.7 -1.65 2.05 -1.65M2.05 -1.35Q1.7 -1.35 1.7 -1M1.4 -1Q1.4 -1.35 1.05 -1.35",
            ("#FFF", 0.34f), ("#FF3B5C", 0.18f)),
        _ => "",
    };

    private static string Drop(float x, float y) => $"""
        <path transform="translate({x} {y})" d="M0 -.55C.2 -.2 .36 0 .36 .18A.36 .36 0 0 1 -.36 .18C-.36 0 -.2 -.2 0 -.55Z"
              fill="#BFE8FF" stroke="#1B1638" stroke-width=".07" stroke-linejoin="round"/>
        """;

    // A line that is drawn once with each pen, the widest first.
    private static string Stroked(string path, params (string Colour, float Width)[] pens) => string.Concat(pens.Select(pen =>
        $"""<path d="{path}" fill="none" stroke="{pen.Colour}" stroke-width="{pen.Width}" stroke-linecap="round"/>"""));

    private string Line(string path, float width = 0.24f) => Stroked(path, (eyesRow["ink"], width));

    // Puts a drawing of the right eye at the place of every eye. For the other eyes it is mirrored.
    private string AtEachEye(string drawing) =>
        string.Concat(Eyes.Index().Select(eye => At(eye.Item, eye.Index < Eyes.Count - 1 ? -1 : 1, drawing)));

    private static string At(Vector3 eye, int mirror, string drawing) =>
        $"""<g transform="translate({eye.X} {eye.Y}) scale({mirror * eye.Z} {eye.Z})">{drawing}</g>""";
}
