using System.Numerics;
using System.Text.Json.Nodes;

namespace Yorunami.Pack;

/// <summary>An entry of creatures.json: how a creature's drawing is cut into parts and put together.</summary>
/// <param name="Height">The creature's height in battle, compared with a hero's 100.</param>
/// <param name="Foot">The point of the canvas with which the creature stands on the ground.</param>
/// <param name="Looks">The side to which the drawn creature looks: −1 left, 1 right, 0 towards the viewer.</param>
/// <param name="Face">The middle of the face on the canvas (x and y), and the scale at which the face fills an icon (z).</param>
/// <param name="Points">Points of the figure on the canvas, such as the top of its "head".</param>
/// <param name="Lights">The lights on the creature: the middle (x and y) and the radius (z) of each.</param>
/// <param name="Parts">
/// The parts in the order in which they are drawn. Each has the x and y of its pivot and, if another part carries it, the name of
/// that part.
/// </param>
public sealed record CreatureRecipe(
    string Id, float Height, Vector2 Foot, int Looks, Vector3 Face, Dictionary<string, Vector2> Points, Vector3[] Lights,
    OrderedDictionary<string, JsonArray> Parts)
{
    public const string File = FigureSources.Creatures + "/creatures.json";

    private const float HeroHeight = 100;

    /// <summary>With this zoom, the creature's face is as large in all <see cref="FacePictures"/> as a hero's face.</summary>
    public (Vector2 Point, float Zoom) FaceView => (Face.AsVector2(), Face.Z / FacePictures.IconScale);

    /// <summary>Cuts the creature's drawing, which has its final colours, into the loose parts of a figure.</summary>
    public FigureSheet Cut(string svg, VectorPicture glow)
    {
        var pieces = Parts.Keys.ToDictionary(name => name, name => Recorder.PictureOf(Recorder.Groups(svg, name)));

        // Each rim surrounds a single part, whose name it has. The glow, which is added below, has no rim.
        var partsByRim = pieces.Keys.ToDictionary(name => name, name => new[] { name });

        // Arms and tail stick out of a creature, and don't count for its width.
        var rightEnd = pieces.Where(piece => !piece.Key.StartsWith("arm") && piece.Key != "tail")
            .Max(piece => piece.Value.Bounds.Max.X);
        var heightOnCanvas = Foot.Y - Points["head"].Y;
        var halfWidthPerHeight = (rightEnd - Foot.X) / heightOnCanvas;
        var halfWidth = halfWidthPerHeight * Height / HeroHeight;

        pieces["glow"] = glow;
        var build = new CreatureBuild(Foot, Looks, Points, Lights, [.. Parts.Select(part => PartOf(part.Key, part.Value))]);
        return new FigureSheet(Height / HeroHeight, halfWidth, pieces, partsByRim, Hero: null, build);
    }

    private CreatureBuild.Part PartOf(string name, JsonArray entry)
    {
        var pivot = new Vector2((float)entry[0]!, (float)entry[1]!);
        var parent = entry.Count > 2 ? Parts.IndexOf((string)entry[2]!) : -1;

        // The reels of a cassette turn all the time, by 2 radians a second.
        if (name.StartsWith("reel")) return new CreatureBuild.Part(name, pivot, parent, Swing: 0, Spin: 2);

        // A part that no other part carries stands on the ground, and doesn't swing.
        var swing = parent < 0 ? 0 : SwingDegreesOf(name);
        return new CreatureBuild.Part(name, pivot, parent, swing, Spin: 0);
    }

    private static float SwingDegreesOf(string part) => part switch
    {
        "eye" or "pot" or "hands" => 0,
        "body" or "head" or "neck" or "cart" => 1.5f,
        _ => 4,
    };
}
