using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Yorunami.Pack;

/// <summary>Cuts the drawings that a recipe names into the pieces of a jointed figure.</summary>
public sealed partial class HeroCutter(FigureSources sources, HeroRecipe recipe)
{
    private const float HalfWidthPerHeight = 0.24f;

    private readonly JsonObject rig = sources.Json(RigStep.LayoutFile);
    private readonly Dictionary<string, VectorPicture> pieces = [];
    private readonly Dictionary<string, string[]> piecesByRim = [];

    private JsonObject LimbPins => rig["art"]!.AsObject();

    public FigureSheet Cut()
    {
        CutBody();
        CutHead();
        pieces["glow"] = sources.FxPiece("glow");
        var hair = rig["hair-back"]![recipe["hairBack"]]!.AsArray().Select((strip, index) => CutHair(strip!, index)).ToArray();
        var faces = rig["faces"]!.AsObject().ToDictionary(face => face.Key, face => CutFace(face.Value!));
        var aura = CutAura();
        var manner = MannerMaker.Of(recipe, sources);
        var build = new HeroBuild(Pin("arm"), Pin("leg"), Pin("hand"), Pin("foot"), hair, faces, aura, manner);
        return new FigureSheet(Height: 1, HalfWidthPerHeight, pieces, piecesByRim, build, Creature: null);
    }

    private void CutBody()
    {
        var outfit = recipe["body"];
        AddWithRim("arm", RigPart($"{outfit}-arm"));
        AddWithRim("leg", RigPart($"{outfit}-leg"));
        if (LimbPins.ContainsKey($"{outfit}-shorts")) AddWithRim("leg-shorts", RigPart($"{outfit}-shorts"));
        AddWithRim("foot", RigPart($"{outfit}-foot") + recipe.WornOn("foot", "front"));
        AddWithRim("trunk", RigPart($"{outfit}-trunk") + recipe.WornOn("trunk", "front"));
        foreach (var hand in new[] { "hand-fist", "hand-open" }) AddWithRim(hand, RigPart(hand));

        // On the ground stands what is behind the unit, such as a gate.
        foreach (var bone in new[] { "ground", "trunk", "head" }) AddWithRim($"{bone}-back", recipe.WornOn(bone, "back"));
        foreach (var (place, prop) in recipe.Props) AddWithRim(place, Prop((string)prop!, place));
    }

    private void CutHead()
    {
        var head = recipe.Part("head");

        // What is worn right behind the head belongs to this piece. What is behind the whole figure is in "head-back".
        Add("head", recipe.WornOn("head", "behind") + head);

        // The front hair has a shadow, which a clip path limits to the face. This clip path is copied from the head's drawing.
        Add("hair-front", $"<defs>{ClipPath().Match(head).Value}</defs>{recipe.Part("hair-front-" + recipe["hairFront"])}");
        Add("wear", recipe.WornOn("head", "front"));
        Add("glasses", recipe.WornOn("eyes", "front"));

        piecesByRim["head"] = [.. new[] { "head", "hair-front", "wear" }.Where(pieces.ContainsKey)];
    }

    // The drawing of a thing, moved to its place. It was drawn around the hand that holds it or, for the place "seat", around the
    // point of the floor on which it stands.
    private string Prop(string name, string place)
    {
        var origin = place == "seat" ? Point("ground") : Pin("hand").At;
        return $"""<g transform="translate({origin.X} {origin.Y})">{recipe.Part("prop-" + name)}</g>""";
    }

    private HeroBuild.HairStrip CutHair(JsonNode strip, int index)
    {
        var name = $"hair-back-{index}";
        var elements = RigPart((string)strip["art"]!);

        // The canvas is 600 wide, so this mirrors a drawing at its middle.
        if ((bool?)strip["flip"] == true) elements = $"""<g transform="matrix(-1 0 0 1 600 0)">{elements}</g>""";
        AddWithRim(name, elements);

        // Hair that hangs on both sides of the head is centred on the head, even if one side is wider.
        const float middleOfHead = 300, leastReach = 50;
        var bounds = pieces[name].Bounds;
        var isOnBothSides = bounds.Min.X < middleOfHead - leastReach && bounds.Max.X > middleOfHead + leastReach;
        var middle = isOnBothSides ? middleOfHead : bounds.Centre.X;
        return new HeroBuild.HairStrip(name, middle, (float)strip["from"]!, (float)strip["to"]!, (float)strip["soft"]!);
    }

    private HeroBuild.Face CutFace(JsonNode face)
    {
        // Happy eyes are drawn shut. A face that needs open eyes takes round ones instead.
        var eyes = recipe["eyes"];
        if (eyes == "happy" && (bool?)face["open"] == true) eyes = "round";

        return new HeroBuild.Face(
            AddFeature("eyes", eyes), AddFeature("brows", recipe["brows"]), AddFeature("mouth", recipe["mouth"]));

        string AddFeature(string kind, string usual)
        {
            var drawing = (string?)face[kind] ?? $"../unit/{kind}-{usual}";
            var name = Path.GetFileName(drawing);
            Add(name, RigPart(drawing));
            return name;
        }
    }

    private HeroBuild.AuraRing? CutAura()
    {
        if (recipe.Aura is not { } aura) return null;

        var stops = new (double Offset, double Opacity)[] { (0, 0.75), (0.55, 0.4), (1, 0) }
            .Select(stop => $"""<stop offset="{stop.Offset}" stop-color="{aura["glow"]}" stop-opacity="{stop.Opacity}"/>""");
        var light = $"""<radialGradient id="aura">{string.Concat(stops)}</radialGradient>""";
        pieces["aura"] = Recorder.PictureOf(light + """<circle cx="64" cy="64" r="64" fill="url(#aura)"/>""");
        Add("aura-piece", $"""<g transform="translate(64 64)">{aura["piece"]}</g>""");
        return new HeroBuild.AuraRing((int)aura["count"]!, (float)aura["size"]!);
    }

    // The pin of a limb. An outfit may have its own.
    private HeroBuild.Pin Pin(string limb)
    {
        var pin = LimbPins[$"{recipe["body"]}-{limb}"] ?? LimbPins[limb];
        return pin.Deserialize<HeroBuild.Pin>(ArtJson.Options)!;
    }

    private Vector2 Point(string name) => rig[name].Deserialize<Vector2>(ArtJson.Options);

    private string RigPart(string name) => sources.SvgElements(FigureSources.Rig, name);

    private void Add(string name, string elements)
    {
        if (elements != "") pieces[name] = Recorder.PictureOf(recipe.Palette.Paint(elements));
    }

    private void AddWithRim(string name, string elements)
    {
        Add(name, elements);
        if (elements != "") piecesByRim[name] = [name];
    }

    [GeneratedRegex("<clipPath.*?</clipPath>", RegexOptions.Singleline)]
    private static partial Regex ClipPath();
}
