using System.Numerics;
using System.Text.Json.Nodes;

namespace Yorunami.Pack;

/// <summary>The recipe of one form of a unit: the drawings of which it is made, and their colours.</summary>
public sealed class HeroRecipe
{
    public const string File = FigureSources.Units + "/recipes.json";

    /// <summary>A point on the canvas. It is the same for all units.</summary>
    public static readonly Vector2 FaceMiddle = new(300, 250);

    private static readonly (string Field, string Table)[] PaletteFields =
        [("hair", "hair"), ("eye", "eyes"), ("outfit", "outfit"), ("skin", "skin")];

    private readonly FigureSources sources;
    private readonly JsonObject fields;
    private readonly JsonNode[] accessories;

    private HeroRecipe(FigureSources sources, JsonObject book, JsonNode unit, string form)
    {
        this.sources = sources;
        var changes = unit["forms"]?[form]?.AsObject() ?? [];
        Form = form;
        Name = form == "" ? (string)unit["name"]! : $"{unit["name"]}-{form}";

        // The unit names whole palettes. A form only lists the colours that differ from them.
        List<JsonNode?> colours = [];
        foreach (var (field, table) in PaletteFields)
        {
            var unitsPalette = Entry(book, table, unit[field]);
            var formsColours = changes[field];
            colours.Add(unitsPalette);
            colours.Add(formsColours);
        }
        Palette = new Palette(book["keys"]!, colours);

        // These are copies, since several units are drawn at the same time, and JSON objects may not be shared.
        fields = unit.DeepClone().AsObject();
        fields.Remove("forms");
        foreach (var (name, value) in changes) fields[name] = value?.DeepClone();
        accessories = [.. fields["accessories"]!.AsArray().Select(name => Entry(book, "accessories", name).DeepClone())];

        JsonNode?[] everything = [.. colours, .. accessories, fields, book["keys"]];
        Fingerprint = string.Concat(everything.Select(node => node?.ToJsonString()));
    }

    public string Name { get; }

    /// <summary>The name of the form: empty for a unit's first one, otherwise "evolved" or "awakened".</summary>
    public string Form { get; }

    public Palette Palette { get; }
    public JsonNode? Aura => fields["aura"];

    /// <summary>The unit's own way of standing, fighting and cheering, which <see cref="MannerMaker"/> reads.</summary>
    public JsonNode? Manner => fields["manner"];

    /// <summary>
    /// The things that the unit has with it, such as a suitcase. Each has its place as the key, and its name as the value. The
    /// place is one of the hands ("propF", "propB") or the floor ("seat").
    /// </summary>
    public JsonObject Props => fields["props"]?.AsObject() ?? [];

    /// <summary>
    /// Everything that recipes.json says about this form. When this text changes, the form has to be drawn anew.
    /// </summary>
    public string Fingerprint { get; }

    public string this[string field] => (string?)fields[field] ?? throw new InvalidDataException($"{Name} has no '{field}'");

    public static IEnumerable<HeroRecipe> All(FigureSources sources)
    {
        var book = sources.Json(File);
        return from unit in book["units"]!.AsArray()
               from form in (unit["forms"]?.AsObject() ?? []).Select(form => form.Key).Prepend("")
               select new HeroRecipe(sources, book, unit, form);
    }

    public static Dictionary<string, HeroRecipe> ByName(FigureSources sources)
    {
        Dictionary<string, HeroRecipe> recipes = [];
        foreach (var recipe in All(sources))
        {
            if (!recipes.TryAdd(recipe.Name, recipe)) throw new ContentException(File, $"'{recipe.Name}' exists already");
        }
        return recipes;
    }

    /// <summary>The recipes of the man and the woman who stand for players without an icon of their own.</summary>
    public static IEnumerable<HeroRecipe> Players(FigureSources sources)
    {
        var book = sources.Json(File);
        return book["players"]!.AsArray().Select(player => new HeroRecipe(sources, book, player!, form: ""));
    }

    /// <summary>
    /// The SVG elements of one of the units' drawings. They have key colours, which the <see cref="Palette"/> has yet to replace.
    /// </summary>
    public string Part(string name) => sources.SvgElements(FigureSources.Units, name);

    /// <summary>The SVG elements that the accessories on a bone add to a layer.</summary>
    /// <param name="layer">
    /// "back" is behind the whole figure, "behind" right behind the head, and "front" before the bone.
    /// </param>
    public string WornOn(string bone, string layer)
    {
        var drawings = accessories
            .Where(accessory => ((string?)accessory["bone"] ?? "head") == bone)
            .Select(accessory => (string?)accessory[layer])
            .OfType<string>();

        // An accessory has either the elements themselves, or the name of a file with them.
        return string.Concat(drawings.Select(drawing => drawing.StartsWith('<') ? drawing : Part(drawing)));
    }

    /// <summary>
    /// The SVG elements of the whole figure with its arm down. The unit's own eyes, mouth and brows can be replaced by other SVG
    /// elements.
    /// </summary>
    public string WholeFigure(string? eyes = null, string? mouth = null, string? brows = null)
    {
        // The drawing shows the raised arm and hides the hanging arm. This shows the hanging arm instead.
        var body = Part("body-" + this["body"])
            .Replace("id=\"arm-up\"", "id=\"arm-up\" display=\"none\"")
            .Replace("id=\"arm-rest\" display=\"none\"", "id=\"arm-rest\"");

        // Only one shoe is drawn. For the other foot, the shoe is mirrored at x = 308.
        var shoes = $"""<g id="shoe">{WornOn("foot", "front")}</g><use href="#shoe" transform="matrix(-1 0 0 1 616 0)"/>""";

        // From the back to the front.
        return Palette.Paint(string.Concat(
            WornOn("ground", "back"), WornOn("trunk", "back"), WornOn("head", "back"), Part("hair-back-" + this["hairBack"]),
            body, shoes, WornOn("trunk", "front"), WornOn("head", "behind"), Part("head"),
            eyes ?? Part("eyes-" + this["eyes"]), mouth ?? Part("mouth-" + this["mouth"]),
            Part("hair-front-" + this["hairFront"]), brows ?? Part("brows-" + this["brows"]),
            WornOn("eyes", "front"), WornOn("head", "front")));
    }

    private JsonNode Entry(JsonObject book, string table, JsonNode? name) =>
        book[table]?[(string?)name ?? ""] ?? throw new ContentException(File, $"{Name}: '{name}' is not in '{table}'");
}
