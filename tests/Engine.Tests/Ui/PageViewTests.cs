/*
 * Tests pages from their HTML to what a click on them does, without a network. Serve puts a page
 * into a dictionary that the Site answers from, Open loads it into the view and runs some frames,
 * and TapFirstWord clicks what stands first on it. The parser is also tested alone, by writing its
 * tree of blocks as one line of text.
 */
using System.Text;

namespace Yorunami.Engine.Tests;

public sealed class PageViewTests : HostTest
{
    private const string Home = "http://game.test/pages/";

    private readonly Dictionary<string, byte[]> served = [];
    private readonly PageView view;

    public PageViewTests()
    {
        // The site shares this dictionary, so it also finds what a test serves later on.
        Host.Provide<IHttpDriver>(new Site(Host, served));
        view = new SceneObject("view", new SceneObject("canvas").Add<Canvas>().Owner).Add<PageView>();
        view.Transform.Size = new Vector2(400, 300);
        view.FailureText = "もう一度";
    }

    /// <summary>
    /// The cases cover white space that shrinks to one space, missing end tags, list items split
    /// into marker and item, a picture that cuts a text in two, a dropped script, and escaped
    /// brackets that stay text. A class gives a span a box of its own, while a plain b leaves only
    /// its words.
    /// </summary>
    [Theory]
    [InlineData("<h1>題</h1> 地の\n  文 <p>一<br> 二</p><h3>節", "body(h1(題) 地の 文 p(一\n二) h3(節))")]
    [InlineData("<ol><li>あ<ul><li>い</ul></ol>う", "body(ol(li(marker(1.) item(あ ul(li(marker(・) item(い)))))) う)")]
    [InlineData("<p>前<img src=a.png>後<script>x()</script><hr>", "body(p(前 Picture 後) hr())")]
    [InlineData("<table><tr class=odd><td>一<td><span class=tag>二", "body(table(odd(td(一) td(tag(二)))))")]
    [InlineData("<p>&lt;size=99&gt;<b>閉じない </p>", "body(p(<size=99>閉じない))")]
    [InlineData("", "body()")]
    public void HtmlComesDownToBlocks(string html, string blocks) =>
        Assert.Equal(blocks, Outline(PageReader.Read(html, new Uri(Home)).Body));

    [Fact]
    public void TheCellsOfARowShareWhatItsRigidOnesLeave()
    {
        AddStyle("tr").RowSpacing = 10;
        AddStyle("key").Width = 80;

        view.Show("<table><tr><td class=key>一<td>二<td>三", new Uri(Home));

        var cells = view.Content!.Owner.Find("table/tr")!.Children.Select(cell => cell.Transform.ScreenRect).ToList();
        // Of the view's 400, the key takes 80 and the two gaps 20, so the other cells get 150
        // each. They start at 80 + 10 and 90 + 150 + 10.
        Assert.Equal([(0, 80), (90, 150), (250, 150)], cells.Select(cell => ((int)(cell.X - cells[0].X), (int)cell.Width)));
    }

    [Theory]
    [InlineData("<a href='game:OnClose'>とじる</a>", "OnClose")]
    [InlineData("<a class=button href='game:a%20b'>とじる</a>", "a b")]
    public void ALinkCanBeAMessageToWhoeverShowsThePage(string html, string message)
    {
        var messages = new List<string>();
        view.MessageSent.Add(messages.Add);
        Serve("first.html", html);
        Open("first.html");

        TapFirstWord();

        // The message is what follows "game:", with escapes such as %20 decoded and capitals kept.
        Assert.Equal([message], messages);
    }

    [Theory]
    [InlineData("next.html", Home + "next.html", false)]
    [InlineData("https://elsewhere.test/", Home + "first.html", true)]
    [InlineData("file:///etc/passwd", Home + "first.html", false)]
    public void ALinkOpensHereOrOutsideButNeverAFile(string link, string shown, bool opensOutside)
    {
        Serve("first.html", $"<a href='{link}'>つぎへ</a>");
        Serve("next.html", "<p>次");
        Open("first.html");

        TapFirstWord();

        Assert.Equal(shown, view.Address!.AbsoluteUri);
        // The headless host opens no browser, so the log has to tell whether the link went
        // outside. The file link must change neither the address nor the log.
        Assert.Equal(opensOutside, Host.Log.Any(entry => entry.Text.Contains(link)));
    }

    [Fact]
    public void PicturesFitTheWidthAndMissingOnesTakeNoRoom()
    {
        served[Home + "wide.png"] = new Texture(800, 400, () => new byte[800 * 400 * 4]).EncodePng();
        Serve("first.html", "<img src=wide.png><img src=lost.png>");

        Open("first.html");

        // The picture of 800 by 400 is halved to fit the width of 400. The other one gets a 404
        // and keeps its place among the children, with size zero.
        Assert.Equal([new Vector2(400, 200), Vector2.Zero], view.Content!.Owner.Children.Select(part => part.Transform.Size));
    }

    [Fact]
    public void APageThatFailedIsTriedAgainByAClick()
    {
        // The page isn't served yet, so this ends in a 404 and the failure text becomes the first
        // thing to click.
        Open("late.html");
        Serve("late.html", "<h1>一</h1><p>二");

        TapFirstWord();

        Assert.Equal(["h1", "p"], view.Content!.Owner.Children.Select(part => part.Name));
        Assert.Empty(Host.Errors);
    }

    /// <summary>
    /// A box goes by the last of its names, so a class hides the tag: a row of class odd is written
    /// as odd(...).
    /// </summary>
    private static string Outline(PageBlock block) => block.Kind switch
    {
        PageBlockKind.Box => $"{block.Names[^1]}({string.Join(' ', block.Children.Select(Outline))})",
        PageBlockKind.Text => block.Text,
        _ => "Picture",
    };

    /// <summary>
    /// The name of the style's object is what blocks are matched with, be it a tag such as tr or a
    /// class such as key.
    /// </summary>
    private PageStyle AddStyle(string name)
    {
        view.Styles.Add(new SceneObject(name).Add<PageStyle>());
        return view.Styles[^1];
    }

    private void Serve(string name, string html) => served[Home + name] = Encoding.UTF8.GetBytes(html);

    private void Open(string name)
    {
        view.Open(Home + name);
        Host.StepFrames(5);
    }

    /// <summary>
    /// Aims 8 to the right of the first block's left edge, at half its height, so what is to be
    /// clicked must start the page and fit on one line. The press and its release take two frames,
    /// and the others leave time for a page to load.
    /// </summary>
    private void TapFirstWord()
    {
        var text = view.Content!.Owner.Children[0].Transform.ScreenRect;
        InputFeed.Tap(new Vector2(text.X + 8, text.Centre.Y));
        Host.StepFrames(5);
    }

    /// <summary>
    /// Answers through the host's queue instead of within Fetch, and looks the page up only when
    /// the answer is due. An address that isn't served gets 404 and no body.
    /// </summary>
    private sealed class Site(Host host, Dictionary<string, byte[]> served) : IHttpDriver
    {
        public void Fetch(HttpRequest request, IHttpReceiver receiver) => host.Post(() =>
        {
            receiver.Begin(served.TryGetValue(request.Url, out var body) ? 200 : 404, null);
            receiver.Write(body);
            receiver.End();
        });
    }
}
