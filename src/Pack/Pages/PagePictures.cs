using System.Numerics;
using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>Gives the pages their picture elements, and remembers which files these need.</summary>
internal sealed class PagePictures(ContentTree content, WorldSources world)
{
    private const float SignHeight = 36, TileRim = 4, FaceSize = 92;

    private static readonly SKColor TileColour = new(0x43, 0x35, 0x8F);
    private static readonly Vector2 DiagramSize = new(520, 300), PosterSize = new(520, 230), BannerSize = new(592, 196);

    private readonly Dictionary<string, PackJob> jobs = [];
    private readonly Dictionary<string, HeroRecipe> heroes = HeroRecipe.ByName(new FigureSources(content));

    public IEnumerable<PackJob> Jobs => jobs.Values;

    private IEnumerable<string> HeroFiles => field ??= [.. content.Files(FigureSources.Units, "*.svg")];

    /// <summary>A diagram of the pages' own, or else a poster.</summary>
    public string Illustration(SourceRow page) => OwnDrawing(page["picture"]) is { } file
        ? Drawn(page["picture"], file, DiagramSize, isFramed: true)
        : PosterOf(page, PosterSize);

    public string Banner(SourceRow entry) => PosterOf(entry, BannerSize);

    /// <summary>A drawing of the pages' own, or else one of the game's, as high as a row of a table.</summary>
    public string Sign(string name, SourceRow namedIn)
    {
        var file = OwnDrawing(name) ?? $"Art/{name}.svg";
        if (!content.Exists(file)) throw namedIn.Fault($"there is no drawing '{name}'");
        if (name.StartsWith("icon/")) return Tile(name.Replace('/', '-'), file);
        var box = $"{System.Xml.Linq.XElement.Parse(content.ReadText(file)).Attribute("viewBox")?.Value}".Split(' ');
        var width = MathF.Round(SignHeight * float.Parse(box[2]) / float.Parse(box[3]));
        return Drawn(name.Replace('/', '-'), file, new Vector2(width, SignHeight), isFramed: false);
    }

    public string Face(SourceRow page)
    {
        var hero = Hero(page, "speaker");
        var element = page.Among(world["units"], "id", hero.Name).Element().Key();
        return Element("face-" + hero.Name, new Vector2(FaceSize), HeroFiles, hero.Fingerprint + element, canvas =>
            new FacePictures(element, Recorder.Piece(hero.Still()), new Vector2(300, 250), zoom: 1).DrawIcon(canvas, FaceSize));
    }

    private static void Frame(SKCanvas canvas, Vector2 size)
    {
        var (w, h) = (size.X, size.Y);
        using var label = SKPath.ParseSvgPathData(
            $"M14 0H{w - 14}a14 14 0 0 1 14 14V{h - 20}l-20 20H14a14 14 0 0 1-14-14V14a14 14 0 0 1 14-14Z");
        canvas.ClipPath(label, antialias: true);
    }

    private string? OwnDrawing(string name) =>
        $"{WorldSources.Folder}/pages/{name}.svg" is var file && content.Exists(file) ? file : null;

    private HeroRecipe Hero(SourceRow row, string column) =>
        heroes.GetValueOrDefault(row.Words(column)[0]) ?? throw row.Fault("there is no such unit");

    private string Drawn(string name, string file, Vector2 size, bool isFramed) =>
        Element(name, size, new Collage(content).SourcesOf(file), "", canvas =>
        {
            if (isFramed) Frame(canvas, size);
            new Drawing(new Collage(content).Read(file)).Cover(canvas, size);
        });

    // The icons are made for dark ground.
    private string Tile(string name, string file) => Element(name, new Vector2(SignHeight), [file], "", canvas =>
    {
        using var ground = new SKPaint { IsAntialias = true, Color = TileColour };
        canvas.DrawRoundRect(0, 0, SignHeight, SignHeight, 8, 8, ground);
        canvas.Translate(TileRim, TileRim);
        new Drawing(content.ReadText(file)).Cover(canvas, new Vector2(SignHeight - 2 * TileRim));
    });

    private string PosterOf(SourceRow page, Vector2 size)
    {
        var row = page.Among(world["posters"], "name", page["picture"]);
        var poster = Poster.Read(row, Hero(row, "unit")) with { Atlas = Poster.OfPages, Size = size };
        var sources = poster.Files.Concat(HeroFiles);
        return Element($"{poster.Name}-{size.X}", size, sources, poster + poster.Unit.Fingerprint, canvas =>
        {
            Frame(canvas, size);
            new PosterPainter(poster, content).ToPicture().Draw(canvas);
        });
    }

    private string Element(string name, Vector2 size, IEnumerable<string> sources, string settings, Action<SKCanvas> draw)
    {
        var file = $"pictures/{name}.png";
        jobs.TryAdd(file, new PackJob(file, sources, () =>
            [new PackedAsset("pages/" + file, Atlas.DoubleSizePng(new Picture(name, size, draw))) { Place = PackedAsset.Served }])
        {
            Settings = settings + size,
        });
        return $"""<img src="{file}" width="{size.X}" height="{size.Y}" alt="">""";
    }
}
