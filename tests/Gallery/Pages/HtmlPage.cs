namespace Yorunami.Gallery;

/// <summary>Shows the game's terms of use beside an HTML page with every element that the game's page view knows.</summary>
internal sealed class HtmlPage : GalleryPage
{
    private const string Sample = """
        <h3>期間中、ホムラが出やすくなります</h3>
        <p>くわしくは、<a href="https://example.org/">提供割合</a>をごらんください。<br><strong>本人は寝ています。</strong></p>
        <h2>進化の素材</h2>
        <ul><li>音符<li>ゴールド<ol><li>クエストであつめる<li>いらないディスクを売って、すこしずつためる</ol></ul>
        <hr><p>&lt;color=red&gt; は、ただの文字です。</p>
        """;

    public override void Build(SceneObject canvas)
    {
        Show(canvas, new Rect(16, 127, 700, 350), File.ReadAllText(Path.Combine(ServedContent.Folder, "pages", "terms.html")));
        Show(canvas, new Rect(744, 127, 376, 350), Sample);
    }

    private static void Show(SceneObject canvas, Rect place, string html)
    {
        canvas.AddImage("ui/panel-paper", place.Grown(8));
        canvas.AddCopy("Kit/PageView", place).Get<PageView>()!.Show(html, new Uri("http://localhost/"));
    }
}
