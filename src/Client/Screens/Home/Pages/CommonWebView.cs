namespace Yorunami.Client;

/// <summary>Shows one of the server's pages: over the whole screen in a frame of its own, or bare inside another view.</summary>
public sealed class CommonWebView : GameView
{
    private const string TemplatePath = "Game/CommonWebView/CommonWebView";

    [Wired] public PageView page = null!;

    /// <summary>The window around a page that has the screen to itself.</summary>
    [Wired] public SceneObject frame = null!;

    /// <summary>Where the page lies inside the frame.</summary>
    [Wired] public Transform areaTranstrom = null!;

    [Wired] public Text title = null!;
    [Wired] public Button btnClose = null!;

    /// <summary>Runs once, after the view has closed.</summary>
    public Action? callBack;

    public string mainUrl { get; private set; } = "";

    /// <summary>The address that a row of the link table stands for.</summary>
    public static string LinkAddress(int link) =>
        MasterDataManage.GetMasterData<MUrls>(link) is { } row ? ServiceConfigUtil.PageUrl(row.url) : "";

    public static void OpenNotices() => OpenLink(PageLink.Notices, "yunyingtongzhi");

    /// <summary>Opens a row of the link table in the frame.</summary>
    public static void OpenLink(int link, string titleKey = "pageTitle")
    {
        if (OpenInside(null) is not { } view) return;
        UiSound.Tap();
        view.title.Value = LanguageManager.Get(titleKey);
        view.setMainUrl(LinkAddress(link));
    }

    /// <summary>Opens the view as a part of another one, or under the UI container.</summary>
    public static CommonWebView? OpenInside(GameView? host)
    {
        var view = InstantiateController.GetInstance().InstantiateStackView<CommonWebView>(TemplatePath, parent: host?.Owner);
        view?.Open();
        return view;
    }

    /// <summary>Shows the page in the frame.</summary>
    public void setMainUrl(string url)
    {
        GameUtilTool.CopyRectTransform(areaTranstrom, page.Transform);
        Load(url, framed: true);
    }

    /// <summary>Shows the bare page in a rectangle from the screen's upper left; <paramref name="top"/> counts upwards.</summary>
    public void setMainUrl(string url, int left, int top, int width, int height)
    {
        var area = page.Transform;
        area.AnchorMin = area.AnchorMax = area.Pivot = new Vector2(0.5f);
        area.Size = new Vector2(width, height);
        area.AnchoredPosition = new Vector2(left + (width - Canvas.Size.X) / 2, top + (Canvas.Size.Y - height) / 2);
        Load(url, framed: false);
    }

    public override void Close()
    {
        if (gameViewState == GameViewState.CLOSE) return;
        var closed = callBack;
        (cancelSound, callBack) = (frame.ActiveSelf, null);
        base.Close();
        closed?.Invoke();
    }

    protected override void OnStart() => btnClose.Clicked.Add(Close);

    // A bare page belongs to the view around it and stays as long as that does.
    protected override void OnBackKey()
    {
        if (frame.ActiveSelf) Close();
    }

    // The running time keeps caches from answering.
    private void Load(string url, bool framed)
    {
        mainUrl = url;
        frame.SetActive(framed);
        page.Open(FormattableString.Invariant($"{url}{(url.Contains('?') ? '&' : '?')}{Clock.RealTime:0.###}"));
    }
}
