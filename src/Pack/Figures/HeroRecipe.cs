using System.Text.Json.Nodes;

namespace Yorunami.Pack;

/// <summary>One form of a unit: which drawings it is made of, in which colours.</summary>
public sealed class HeroRecipe
{
    public const string File = FigureSources.Units + "/recipes.json";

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

        // A form's field replaces the recipe's; its palette lies over the recipe's colour by colour.
        var colours = PaletteFields.SelectMany(pick => new[] { Entry(book, pick.Table, unit[pick.Field]), changes[pick.Field] })
            .ToList();
        Palette = new Palette(book["keys"]!, colours);
        fields = unit.DeepClone().AsObject();
        fields.Remove("forms");
        foreach (var (name, value) in changes) fields[name] = value?.DeepClone();
        accessories = [.. fields["accessories"]!.AsArray().Select(name => Entry(book, "accessories", name).DeepClone())];
        Fingerprint =
            string.Concat(colours.Concat(accessories).Append(fields).Append(book["keys"]).Select(node => node?.ToJsonString()));
    }

    public string Name { get; }

    /// <summary>Empty as found, else "evolved" or "awakened".</summary>
    public string Form { get; }

    public Palette Palette { get; }
    public JsonNode? Aura => fields["aura"];

    /// <summary>How the unit stands and cheers, and what it holds or sits on.</summary>
    public JsonNode? Manner => fields["manner"];

    public JsonObject Props => fields["props"]?.AsObject() ?? [];

    /// <summary>All that the recipe book says about this form.</summary>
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
            if (!recipes.TryAdd(recipe.Name, recipe)) throw new ContentException(File, 1, $"'{recipe.Name}' exists already");
        return recipes;
    }

    /// <summary>The DJs who stand for a player who has chosen no head.</summary>
    public static IEnumerable<HeroRecipe> Players(FigureSources sources)
    {
        var book = sources.Json(File);
        return book["players"]!.AsArray().Select(player => new HeroRecipe(sources, book, player!, form: ""));
    }

    public string Part(string name) => sources.Elements(FigureSources.Units, name);

    /// <summary>What the accessories on a bone put into a layer: "back" before all else, "behind" the head, or "front".</summary>
    public string Wear(string bone, string layer) => string.Concat(accessories
        .Where(accessory => ((string?)accessory["bone"] ?? "head") == bone)
        .Select(accessory => (string?)accessory[layer])
        .OfType<string>()
        .Select(drawing => drawing.StartsWith('<') ? drawing : Part(drawing)));

    /// <summary>The whole figure in one drawing, with its arm down, as icons and cards show it.</summary>
    /// <param name="eyes">With <paramref name="mouth"/> and <paramref name="brows"/>: drawings in the place of its own.</param>
    public string Still(string? eyes = null, string? mouth = null, string? brows = null)
    {
        var body = Part("body-" + this["body"])
            .Replace("id=\"arm-up\"", "id=\"arm-up\" display=\"none\"")
            .Replace("id=\"arm-rest\" display=\"none\"", "id=\"arm-rest\"");
        var shoes = $"""<g id="shoe">{Wear("foot", "front")}</g><use href="#shoe" transform="matrix(-1 0 0 1 616 0)"/>""";
        return Palette.Paint(string.Concat(
            Wear("ground", "back"), Wear("trunk", "back"), Wear("head", "back"), Part("hair-back-" + this["hairBack"]),
            body, shoes, Wear("trunk", "front"), Wear("head", "behind"), Part("head"),
            eyes ?? Part("eyes-" + this["eyes"]), mouth ?? Part("mouth-" + this["mouth"]),
            Part("hair-front-" + this["hairFront"]), brows ?? Part("brows-" + this["brows"]),
            Wear("eyes", "front"), Wear("head", "front")));
    }

    private JsonNode Entry(JsonObject book, string table, JsonNode? name) =>
        book[table]?[(string?)name ?? ""] ?? throw new ContentException(File, 1, $"{Name}: '{name}' is not in '{table}'");
}
