using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>
/// Makes the HTML elements that show pictures on the web pages, and collects the jobs that draw the pictures' files.
/// </summary>
internal sealed class PagePictures(ContentTree content, WorldSources world)
{
    private const float SignHeight = 36, TileRim = 4, FaceSize = 92;

    private static readonly SKColor TileColour = new(0x43, 0x35, 0x8F);
    private static readonly Vector2 DiagramSize = new(520, 300), PosterSize = new(520, 230), BannerSize = new(592, 196);

    private readonly Dictionary<string, PackJob> jobsByFile = [];
    private readonly Dictionary<string, HeroRecipe> heroes = HeroRecipe.ByName(new FigureSources(content));

    public IEnumerable<PackJob> Jobs => jobsByFile.Values;

    private IEnumerable<string> HeroFiles => field ??= [.. content.Files(FigureSources.Units, "*.svg")];

    /// <summary>
    /// The HTML of a page's picture: one of the pages' own drawings or, if there is none with that name, a poster.
    /// </summary>
    public string Illustration(SourceRow page)
    {
        var name = page["picture"];
        var drawing = OwnDrawing(name);
        return drawing is null ? PosterOf(page, PosterSize) : DrawingAt(drawing, name, DiagramSize, isFramed: true);
    }

    public string Banner(SourceRow entry) => PosterOf(entry, BannerSize);

    /// <summary>
    /// The HTML of a drawing that is as high as a row of a table: one of the pages' own drawings or, if there is none with that
    /// name, one of the game's.
    /// </summary>
    public string Sign(string name, SourceRow namedIn)
    {
        var drawing = OwnDrawing(name) ?? $"Art/{name}.svg";
        if (!content.Exists(drawing)) throw namedIn.Fault($"there is no drawing '{name}'");

        var pictureName = name.Replace('/', '-');
        if (name.StartsWith("icon/")) return IconOnTile(pictureName, drawing);

        var viewBox = $"{XElement.Parse(content.ReadText(drawing)).Attribute("viewBox")?.Value}".Split(' ');
        var width = MathF.Round(SignHeight * float.Parse(viewBox[2]) / float.Parse(viewBox[3]));
        return DrawingAt(drawing, pictureName, new Vector2(width, SignHeight), isFramed: false);
    }

    /// <summary>The HTML of the face of the unit that gives a page's hint.</summary>
    public string Face(SourceRow page)
    {
        var hero = FirstHeroIn(page, "speaker");
        var unit = page.FindIn(world["units"], "id", hero.Name);
        var element = unit.Element().Key();
        return AddImage("face-" + hero.Name, new Vector2(FaceSize), HeroFiles, hero.Fingerprint + element, canvas =>
        {
            var pictures = new FacePictures(element, Recorder.PictureOf(hero.WholeFigure()), HeroRecipe.FaceMiddle, zoom: 1);
            pictures.DrawIcon(canvas, FaceSize);
        });
    }

    private string? OwnDrawing(string name)
    {
        var file = $"{WorldSources.Folder}/pages/{name}.svg";
        return content.Exists(file) ? file : null;
    }

    private HeroRecipe FirstHeroIn(SourceRow row, string column) => row.FindIn(heroes, kind: "unit", row.Words(column)[0]);

    private string DrawingAt(string file, string pictureName, Vector2 size, bool isFramed) =>
        AddImage(pictureName, size, new Collage(content).SourcesOf(file), otherInputs: "", canvas =>
        {
            if (isFramed) LabelShape.Clip(canvas, size, radius: 14, cut: 20);
            new Drawing(new Collage(content).Read(file)).Cover(canvas, size);
        });

    // The game's icons are made for dark ground, and the pages are light.
    private string IconOnTile(string name, string file) =>
        AddImage(name, new Vector2(SignHeight), [file], otherInputs: "", canvas =>
        {
            using var ground = new SKPaint { IsAntialias = true, Color = TileColour };
            canvas.DrawRoundRect(0, 0, SignHeight, SignHeight, 8, 8, ground);
            canvas.Translate(TileRim, TileRim);
            new Drawing(content.ReadText(file)).Cover(canvas, new Vector2(SignHeight - 2 * TileRim));
        });

    private string PosterOf(SourceRow page, Vector2 size)
    {
        var row = page.FindIn(world["posters"], "name", page["picture"]);
        var poster = Poster.Read(row, FirstHeroIn(row, "unit")) with { Atlas = Poster.PagesAtlas, Size = size };
        var sources = poster.Files.Concat(HeroFiles);
        return AddImage($"{poster.Name}-{size.X}", size, sources, $"{poster}{poster.Unit.Fingerprint}", canvas =>
        {
            LabelShape.Clip(canvas, size, radius: 14, cut: 20);
            new PosterPainter(poster, content).ToPicture().Draw(canvas);
        });
    }

    // Returns the HTML of a picture, and adds the job that draws it, unless another page has added it already.
    private string AddImage(string name, Vector2 size, IEnumerable<string> sources, string otherInputs, Action<SKCanvas> draw)
    {
        var file = $"pictures/{name}.png";
        var job = new PackJob(file, sources, () =>
        [
            new PackedAsset("pages/" + file, Atlas.DoubleSizePng(new Picture(name, size, draw)))
            {
                Destination = PackedAsset.Served,
            },
        ]);
        jobsByFile.TryAdd(file, job with { OtherInputs = otherInputs + size });
        return $"""<img src="{file}" width="{size.X}" height="{size.Y}" alt="">""";
    }
}
