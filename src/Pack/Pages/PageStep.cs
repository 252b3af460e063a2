using System.Text;

namespace Yorunami.Pack;

/// <summary>
/// Makes the server's web pages from the world's texts: those with the keys "terms.01", "terms.02" and so on become
/// "pages/terms.html".
/// </summary>
public sealed class PageStep : PackStep
{
    public override string[] RerunsOnChangesIn => ["Pack/Pages", "Pack/World/Posters", "Pack/Art", .. FigureSources.Code];

    public override IEnumerable<PackJob> Plan(ContentTree content)
    {
        var world = new WorldSources(content);
        var pictures = new PagePictures(content, world);
        var pages = new Site(content, world, pictures).Pages().ToList();

        // This job reads no files any more. It only depends on the finished pages.
        var html = new PackJob("pages", [], () => pages.Select(page =>
            new PackedAsset($"pages/{page.Name}.html", Encoding.UTF8.GetBytes(page.Html)) { Destination = PackedAsset.Served }));

        // The jobs that draw pictures are known only now, when all pages have been laid out.
        return [html with { OtherInputs = string.Concat(pages) }, .. pictures.Jobs];
    }
}
