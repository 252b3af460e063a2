using System.Numerics;
using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>
/// Makes the chat's stamps, the pictures that players can send. Each row of stamps.csv is one: the head of a unit with a word
/// below.
/// </summary>
public sealed class StampStep : PackStep
{
    private const string Folder = "Game/Chat/StampImages";
    private const float Size = 128, HeadRim = 3.5f, WordRim = 8, WordMiddle = 107, LargestWord = 29, WidestGap = 3;

    // The part of a figure that a stamp shows: the head. Long hair is cut off in a curve beside the word.
    private const string HeadFrame = """<path d="M-90 -80H690V240Q690 416 510 416H90Q-90 416 -90 240Z"/>""";

    public override string[] RerunsOnChangesIn =>
        ["Pack/World/Stamps", "Pack/Story/Pictures", .. Atlas.Code, .. FigureSources.Code];

    public override IEnumerable<PackJob> Plan(ContentTree content)
    {
        var figures = new FigureSources(content);
        var recipes = HeroRecipe.ByName(figures);
        var rows = new WorldSources(content)["stamps"];
        string[] sources =
        [
            "World/stamps.csv", HeroRecipe.File, .. content.Files(FigureSources.Units, "*.svg"),
            .. content.Files(FigureSources.Rig, "*.svg"),
        ];
        yield return new PackJob(
            "chat stamps", sources, () => Atlas.Pack(Folder, rows.Select(row => Stamp(row, recipes, figures)), "stamps"));
    }

    private static Picture Stamp(SourceRow row, Dictionary<string, HeroRecipe> recipes, FigureSources figures)
    {
        var recipe = row.FindIn(recipes, "unit", row["unit"]);
        var figure = recipe.WholeFigure(Feature("eyes"), Feature("mouth"), Feature("brows"));
        var head = Recorder.PictureOf($"""<clipPath id="head">{HeadFrame}</clipPath><g clip-path="url(#head)">{figure}</g>""");

        var middleOfHeadOnCanvas = new Vector2(300, 240);
        var middleOfStamp = new Vector2(Size / 2);

        // At this scale most heads fit the stamp. A head with wide hair has a smaller "size".
        var scale = 0.255f * (float)row.Number("size");
        var place = new Placing(middleOfHeadOnCanvas, middleOfStamp, scale);
        return new(row["picture"], new Vector2(Size), canvas =>
        {
            Sticker.Draw(canvas, head, place, HeadRim);
            Write(canvas, row["word"], SKColor.Parse(row["colour"]));
        });

        string? Feature(string column) => row[column] == "" ? null : figures.SvgElements("Figures", row[column]);
    }

    private static void Write(SKCanvas canvas, string word, SKColor colour)
    {
        // A word that is too long becomes both smaller and narrower. Both factors are the same, and together they make it fit.
        using var font = new SKFont(Lettering.Bold, LargestWord);
        var fit = Math.Min(1, (Size - 2 * WordRim) / font.MeasureText(word));
        font.Size = LargestWord * MathF.Sqrt(fit);
        font.ScaleX = MathF.Sqrt(fit);

        // The middle of the letters lies above their baseline, by 0.38 of the font's size.
        var baseline = new SKPoint(Size / 2, WordMiddle + font.Size * 0.38f);

        // First, the rim is drawn with its small gaps closed. Hair that shows through a gap looks like a part of the word,
        // and turns く into ぐ.
        using var closing = SKImageFilter.CreateErode(WidestGap, WidestGap, SKImageFilter.CreateDilate(WidestGap, WidestGap));
        using var closed = new SKPaint { ImageFilter = closing };
        canvas.SaveLayer(closed);
        Lettering.WriteRimmed(canvas, word, baseline, SKTextAlign.Center, font, SKColors.White, SKColors.White, WordRim);
        canvas.Restore();
        Lettering.WriteRimmed(canvas, word, baseline, SKTextAlign.Center, font, colour, SKColors.White, WordRim);
    }
}
