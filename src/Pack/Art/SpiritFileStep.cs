/*
 * Plans one picture for each row of m_tips_bg. The row names a unit, whose facts become texts for
 * the placeholders of a card drawing, and whose recipe gives the figure. Draw fills in the card
 * and takes the groups "behind" and "before" out of it as two layers. The figure is drawn between
 * them, so that parts of the card can overlap it.
 */
using System.Numerics;
using System.Security;
using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>
/// Makes the pictures of the loading screen. Each shows a unit beside a file card with facts about it. The table m_tips_bg says
/// which units these are.
/// </summary>
public sealed class SpiritFileStep : PackStep
{
    // A drawing with placeholders, such as {name}, for the facts about the unit.
    private const string EmptyCard = "World/spirit-file.svg";

    private const float NameLetterWidth = 52, StarsLeft = 70, StarWidth = 24;
    private const float WhiteRim = 4;

    private static readonly Vector2 Size = new(1136, 640);
    /// <summary>
    /// Scales first and then moves, so the figure's point (100, 200) lands at (618, 230).
    /// </summary>
    private static readonly SKMatrix FigurePlace = SKMatrix.CreateScaleTranslation(1.12f, 1.12f, 506, 6);

    public override string[] RerunsOnChangesIn => ["Pack/Art", .. FigureSources.Code];

    public override IEnumerable<PackJob> Plan(ContentTree content)
    {
        var world = new WorldSources(content);
        var recipes = HeroRecipe.ByName(new FigureSources(content));
        string[] sources = [.. new Collage(content).SourcesOf(EmptyCard), .. content.Files(FigureSources.Units, "*.svg")];
        foreach (var row in world.HandWrittenTable("InitLoad/m_tips_bg"))
        {
            var unitId = row["name"];
            var unit = row.FindIn(world["units"], "id", unitId);
            var pictureName = row["image_resource_name"];
            var recipe = recipes[unitId];
            var texts = TextsByPlaceholder(unit);
            // The texts come from tables, which aren't among the sources, so the job gets them as
            // OtherInputs.
            yield return new PackJob(pictureName, sources, () => Draw(content, pictureName, recipe, texts))
            {
                OtherInputs = recipe.Fingerprint + string.Concat(texts.Values),
            };
        }
    }

    private static Dictionary<string, string> TextsByPlaceholder(SourceRow unit)
    {
        // Only the first '。' splits the text, and Split drops it, so it is put back below.
        // "A。B。C。" gives the nature "A。" and the habit "B。C。".
        var sentences = SecurityElement.Escape(unit["personality"]).Split('。', 2);
        // Texts are escaped because they go into SVG source, where a bare & or < would break the
        // parsing. The width counts the letters of the unescaped name: three letters give 156.
        // Five stars end at 190.
        return new()
        {
            ["name"] = SecurityElement.Escape(unit["name"]),
            ["title"] = SecurityElement.Escape(unit["title"]),
            ["line"] = SecurityElement.Escape(unit["gacha_line"]),
            ["nature"] = sentences[0] + "。",
            ["habit"] = sentences[^1],
            ["element"] = unit["element"],
            ["name-width"] = $"{unit["name"].Length * NameLetterWidth}",
            ["stars-end"] = $"{StarsLeft + unit.Int("stars") * StarWidth}",
        };
    }

    private static IEnumerable<PackedAsset> Draw(
        ContentTree content, string pictureName, HeroRecipe recipe, Dictionary<string, string> texts)
    {
        var card = new Collage(content).Read(EmptyCard);
        // This has to come before Layer, which parses the text into a picture.
        foreach (var (placeholder, text) in texts) card = card.Replace($"{{{placeholder}}}", text);

        var behindUnit = Layer(card, "behind");
        var beforeUnit = Layer(card, "before");
        return Atlas.Single("Game/TipsIcon", new Picture(pictureName, Size, canvas =>
        {
            behindUnit.Cover(canvas, Size);
            DrawSticker(canvas, Recorder.PictureOf(recipe.WholeFigure()));
            beforeUnit.Cover(canvas, Size);
        }));
    }

    /// <summary>
    /// Both layers get a viewBox of the picture's size, so they are scaled alike and stay aligned.
    /// </summary>
    private static Drawing Layer(string card, string group) =>
        new($"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 {Size.X} {Size.Y}">{Recorder.Groups(card, group)}</svg>""");

    private static void DrawSticker(SKCanvas canvas, VectorPicture figure)
    {
        // Finish calls back twice before it returns, first for the white rim and then for the
        // figure itself, so the recording has to live until then. FigurePlace is applied inside
        // the callback, so the rim isn't enlarged with the figure.
        using var recording = SKPicture.Deserialize(figure.ReadRecording());
        new Finish(WhiteRim).Draw(canvas, onto => onto.DrawPicture(recording, FigurePlace));
    }
}
