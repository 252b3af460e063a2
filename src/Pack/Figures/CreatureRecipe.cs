using System.Numerics;
using System.Text.Json.Nodes;

namespace Yorunami.Pack;

/// <summary>A creature's entry in its book.</summary>
/// <param name="Height">In battle; a hero is 100.</param>
/// <param name="Face">The middle of the face on the canvas, and the scale at which it fills an icon.</param>
/// <param name="Parts">In drawing order: pivot x, y and the part that carries it, if any.</param>
public sealed record CreatureRecipe(
    string Id, float Height, Vector2 Foot, int Looks, Vector3 Face, Dictionary<string, Vector2> Points, Vector3[] Lights,
    OrderedDictionary<string, JsonArray> Parts)
{
    public const string File = FigureSources.Creatures + "/creatures.json";

    /// <summary>Cuts the coloured drawing into its loose parts.</summary>
    public FigureSheet Cut(string svg, VectorPicture glow)
    {
        var pieces = Parts.Keys.ToDictionary(name => name, name => Recorder.Piece(Recorder.Groups(svg, name)));
        var rims = pieces.Keys.ToDictionary(name => name, name => new[] { name });
        var bulk = pieces.Where(piece => !piece.Key.StartsWith("arm") && piece.Key != "tail")
            .Max(piece => piece.Value.Bounds.Max.X);
        var halfWidth = (bulk - Foot.X) / (Foot.Y - Points["head"].Y) * Height / 100;
        pieces["glow"] = glow;
        var build = new CreatureBuild(Foot, Looks, Points, Lights, [.. Parts.Select(part => PartOf(part.Key, part.Value))]);
        return new FigureSheet(Height / 100, halfWidth, pieces, rims, Hero: null, build);
    }

    private CreatureBuild.Part PartOf(string name, JsonArray entry)
    {
        var parent = entry.Count > 2 ? Parts.IndexOf((string)entry[2]!) : -1;
        var isReel = name.StartsWith("reel");
        var swing = parent < 0 || isReel || name is "eye" or "pot" or "hands"
            ? 0
            : name is "body" or "head" or "neck" or "cart" ? 1.5f : 4;
        return new CreatureBuild.Part(name, new Vector2((float)entry[0]!, (float)entry[1]!), parent, swing, isReel ? 2 : 0);
    }
}
