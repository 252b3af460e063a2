using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Yorunami.Pack;

/// <summary>Cuts a recipe into the pieces of a jointed figure.</summary>
public sealed partial class HeroCutter(FigureSources sources, HeroRecipe recipe)
{
    private const float HalfWidth = 0.24f;

    private readonly JsonObject rig = sources.Json(RigStep.LayoutFile);
    private readonly Dictionary<string, VectorPicture> pieces = [];
    private readonly Dictionary<string, string[]> rims = [];

    public FigureSheet Cut()
    {
        CutBody();
        CutHead();
        pieces["glow"] = sources.FxPiece("glow");
        var hair = rig["hair-back"]![recipe["hairBack"]]!.AsArray().Select((strip, index) => CutHair(strip!, index)).ToArray();
        var faces = rig["faces"]!.AsObject().ToDictionary(face => face.Key, face => CutFace(face.Value!));
        var build = new HeroBuild(Pin("arm"), Pin("leg"), Pin("hand"), Pin("foot"), hair, faces, CutAura(), MannerMaker.Of(recipe, sources));
        return new FigureSheet(Height: 1, HalfWidth, pieces, rims, build, Creature: null);
    }

    private void CutBody()
    {
        var outfit = recipe["body"];
        AddWithRim("arm", RigPart($"{outfit}-arm"));
        AddWithRim("leg", RigPart($"{outfit}-leg"));
        if (rig["art"]!.AsObject().ContainsKey($"{outfit}-shorts")) AddWithRim("leg-shorts", RigPart($"{outfit}-shorts"));
        AddWithRim("foot", RigPart($"{outfit}-foot") + recipe.Wear("foot", "front"));
        AddWithRim("trunk", RigPart($"{outfit}-trunk") + recipe.Wear("trunk", "front"));
        foreach (var hand in new[] { "hand-fist", "hand-open" }) AddWithRim(hand, RigPart(hand));
        foreach (var bone in new[] { "ground", "trunk", "head" }) AddWithRim($"{bone}-back", recipe.Wear(bone, "back"));
        foreach (var (place, prop) in recipe.Props) AddWithRim(place, Prop((string)prop!, place == "seat" ? Point("ground") : Pin("hand").At));
    }

    private void CutHead()
    {
        var head = recipe.Part("head");
        Add("head", recipe.Wear("head", "behind") + head);

        // The front hair's shadow is clipped to the face.
        Add("hair-front", $"<defs>{ClipPath().Match(head).Value}</defs>{recipe.Part("hair-front-" + recipe["hairFront"])}");
        Add("wear", recipe.Wear("head", "front"));
        Add("glasses", recipe.Wear("eyes", "front"));
        rims["head"] = [.. new[] { "head", "hair-front", "wear" }.Where(pieces.ContainsKey)];
    }

    /// <summary>Props are drawn around the hand that holds them, or the point of the floor that they stand on.</summary>
    private string Prop(string name, Vector2 pin) => $"""<g transform="translate({pin.X} {pin.Y})">{recipe.Part("prop-" + name)}</g>""";

    private HeroBuild.HairStrip CutHair(JsonNode strip, int index)
    {
        var name = $"hair-back-{index}";
        var elements = RigPart((string)strip["art"]!);
        AddWithRim(name, (bool?)strip["flip"] == true ? $"""<g transform="matrix(-1 0 0 1 600 0)">{elements}</g>""" : elements);
        var bounds = pieces[name].Bounds;
        var middle = bounds.Min.X < 250 && bounds.Max.X > 350 ? 300 : bounds.Centre.X;
        return new HeroBuild.HairStrip(name, middle, (float)strip["from"]!, (float)strip["to"]!, (float)strip["soft"]!);
    }

    private HeroBuild.Face CutFace(JsonNode face)
    {
        var eyes = (bool?)face["open"] == true && recipe["eyes"] == "happy" ? "round" : recipe["eyes"];
        return new HeroBuild.Face(Feature("eyes", eyes), Feature("brows", recipe["brows"]), Feature("mouth", recipe["mouth"]));

        string Feature(string kind, string own)
        {
            var drawing = (string?)face[kind] ?? $"../unit/{kind}-{own}";
            Add(Path.GetFileName(drawing), RigPart(drawing));
            return Path.GetFileName(drawing);
        }
    }

    private HeroBuild.AuraRing? CutAura()
    {
        if (recipe.Aura is not { } aura) return null;
        var stops = new[] { (0, 0.75), (0.55, 0.4), (1, 0.0) }
            .Select(stop => $"""<stop offset="{stop.Item1}" stop-color="{aura["glow"]}" stop-opacity="{stop.Item2}"/>""");
        var light = $"""<radialGradient id="aura">{string.Concat(stops)}</radialGradient>""";
        pieces["aura"] = Recorder.Piece(light + """<circle cx="64" cy="64" r="64" fill="url(#aura)"/>""");
        Add("aura-piece", $"""<g transform="translate(64 64)">{aura["piece"]}</g>""");
        return new HeroBuild.AuraRing((int)aura["count"]!, (float)aura["size"]!);
    }

    private HeroBuild.Pin Pin(string part) =>
        (rig["art"]![$"{recipe["body"]}-{part}"] ?? rig["art"]![part]).Deserialize<HeroBuild.Pin>(ArtJson.Options)!;

    private Vector2 Point(string name) => rig[name].Deserialize<Vector2>(ArtJson.Options);

    private string RigPart(string name) => sources.Elements(FigureSources.Rig, name);

    private void Add(string name, string elements)
    {
        if (elements != "") pieces[name] = Recorder.Piece(recipe.Palette.Paint(elements));
    }

    private void AddWithRim(string name, string elements)
    {
        Add(name, elements);
        if (elements != "") rims[name] = [name];
    }

    [GeneratedRegex("<clipPath.*?</clipPath>", RegexOptions.Singleline)]
    private static partial Regex ClipPath();
}
