using System.Numerics;
using System.Security;
using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>The loading screen's pictures: each row of its table names a unit, which is drawn with its file.</summary>
public sealed class SpiritFileStep : PackStep
{
    private const string Form = "World/spirit-file.svg";
    private const float NameLetterWidth = 52, StarsFrom = 70, StarStep = 24, Rim = 4;

    private static readonly Vector2 Size = new(1136, 640);
    private static readonly SKMatrix FigurePlace = SKMatrix.CreateScaleTranslation(1.12f, 1.12f, 506, 6);

    public override string[] Code => ["Pack/Art", .. FigureSources.Code];

    public override IEnumerable<PackJob> Plan(ContentTree content)
    {
        var world = new WorldSources(content);
        var recipes = HeroRecipe.ByName(new FigureSources(content));
        string[] sources = [.. new Collage(content).SourcesOf(Form), .. content.Files(FigureSources.Units, "*.svg")];
        foreach (var row in world.Table("InitLoad/m_tips_bg"))
        {
            var unit = row.Among(world["units"], "id", row["name"]);
            var (name, recipe, entries) = (row["image_resource_name"], recipes[unit["id"]], EntriesOf(unit));
            yield return new PackJob(name, sources, () => Draw(content, name, recipe, entries))
            {
                Settings = recipe.Fingerprint + string.Concat(entries),
            };
        }
    }

    private static Dictionary<string, string> EntriesOf(SourceRow unit)
    {
        var sentences = SecurityElement.Escape(unit["personality"]).Split('。', 2);
        return new()
        {
            ["name"] = SecurityElement.Escape(unit["name"]),
            ["title"] = SecurityElement.Escape(unit["title"]),
            ["line"] = SecurityElement.Escape(unit["gacha_line"]),
            ["nature"] = sentences[0] + "。",
            ["habit"] = sentences[^1],
            ["element"] = unit["element"],
            ["name-width"] = $"{unit["name"].Length * NameLetterWidth}",
            ["stars-end"] = $"{StarsFrom + unit.Int("stars") * StarStep}",
        };
    }

    private static IEnumerable<PackedAsset> Draw(
        ContentTree content, string name, HeroRecipe recipe, Dictionary<string, string> entries)
    {
        var blank = new Collage(content).Read(Form);
        var form = entries.Aggregate(blank, (svg, entry) => svg.Replace($"{{{entry.Key}}}", entry.Value));
        var (behind, before) = (Layer(form, "behind"), Layer(form, "before"));
        return Atlas.Single("Game/TipsIcon", new Picture(name, Size, canvas =>
        {
            behind.Cover(canvas, Size);
            DrawSticker(canvas, Recorder.Piece(recipe.Still()));
            before.Cover(canvas, Size);
        }));
    }

    private static Drawing Layer(string form, string group) =>
        new($"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {Size.X} {Size.Y}">{Recorder.Groups(form, group)}</svg>""");

    private static void DrawSticker(SKCanvas canvas, VectorPicture figure)
    {
        using var recording = SKPicture.Deserialize(figure.ReadRecording());
        new Finish(Rim).Draw(canvas, onto => onto.DrawPicture(recording, FigurePlace));
    }
}
