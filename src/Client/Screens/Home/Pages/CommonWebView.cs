namespace Yorunami.Client;

/// <summary>
/// Shows one of the server's pages: over the whole screen, as a board in a window, or bare inside another view.
/// </summary>
public sealed class CommonWebView : GameView
{
    private const string CloseMessage = "OnClose", EmbeddedPath = PrefabPaths.EMBEDDED_WEB_VIEW_PATH;
    private const int FullWidth = 1138, FullHeight = 640;

    // A parked page waits off the screen, where it goes on loading.
    private static readonly Vector2 ParkingPlace = new(0, -10_000);

    [Wired] public PageView page = null!;

    /// <summary>The two frames of a page that has the screen to itself.</summary>
    [Wired] public SceneObject screen = null!, board = null!;

    /// <summary>Where the page lies in each of them.</summary>
    [Wired] public Transform areaTranstrom = null!, boardArea = null!;

    [Wired] public List<Text> titles = [];

    /// <summary>Shows a page's message that means nothing here.</summary>
    [Wired] public Text status = null!;

    /// <summary>For a bare page, which has no frame to close it by.</summary>
    [Wired] public SceneObject ownCloseBtn = null!;

    /// <summary>Runs once, after the view has closed.</summary>
    public Action? callBack;

    /// <summary>The page's rectangle from the screen's upper left, y upwards. At the full width the page gets a frame.</summary>
    public int _left, _top, _width, _height;

    private string fallbackTitle = "";
    private Vector2 place;

    public string mainUrl { get; set; } = "";
    public bool isShow { get; private set; } = true;

    private bool IsBoard => IsOfNotices || mainUrl == LinkAddress(PageLink.Events);
    private bool IsOfNotices => mainUrl == LinkAddress(PageLink.Notices);

    /// <summary>The address that a row of the link table stands for.</summary>
    public static string LinkAddress(int link) =>
        MasterDataManage.GetMasterData<MUrls>(link) is { } row ? ServiceConfigUtil.PageUrl(row.url) : "";

    public static void OpenNotices() => OpenLink(PageLink.Notices, "yunyingtongzhi");

    /// <summary>The notices when nobody has tapped for them.</summary>
    public static void ShowNotices() => ShowPage(LinkAddress(PageLink.Notices), "yunyingtongzhi");

    /// <summary>Opens a row of the link table, with the sound of a button.</summary>
    /// <param name="titleKey">For a page that brings no title.</param>
    public static void OpenLink(int link, string titleKey = "pageTitle") => OpenPage(LinkAddress(link), titleKey);

    public static void OpenPage(string url, string titleKey)
    {
        ShowPage(url, titleKey);
        UiSound.Tap();
    }

    /// <summary>Without a sound.</summary>
    public static void ShowPage(string url, string titleKey = "pageTitle")
    {
        if (OpenInside(null) is not { } view) return;
        view.fallbackTitle = LanguageManager.Get(titleKey);
        view.setMainUrl(url);
    }

    /// <summary>Opens the view as a part of the one on top, or under the UI container.</summary>
    public static CommonWebView? OpenInside(GameView? host) => host == null
        ? InstantiateController.Open<CommonWebView>(PrefabPaths.COMMON_WEB_VIEW_PATH)
        : InstantiateController.Open<CommonWebView>(EmbeddedPath, view => view.isChildPanel = true);

    /// <summary>Shows a page of the game's own server, named from its root.</summary>
    public void SetLocalUrl(string url) => setMainUrl(ServiceConfigUtil.PageUrl(url));

    /// <summary>Shows the page in a frame.</summary>
    public void setMainUrl(string url) => setMainUrl(url, 0, 0, FullWidth, FullHeight);

    /// <summary>Shows the bare page in a rectangle from the screen's upper left; <paramref name="top"/> counts upwards.</summary>
    public void setMainUrl(string url, int left, int top, int width, int height)
    {
        (mainUrl, _left, _top, _width, _height) = (url, left, top, width, height);
        if (IsOfNotices) InfoNumApi.MarkRead();
        CreateWebView();
    }

    /// <summary>Loads <see cref="mainUrl"/> in place of the page before.</summary>
    public void CreateWebView()
    {
        var bareCentre = new Vector2(_left + (_width - Canvas.Size.X) / 2, _top + (Canvas.Size.Y - _height) / 2);
        if (_width < FullWidth) Load(frame: null, bareCentre, new Vector2(_width, _height));
        else if (IsBoard) Load(board, (boardArea.LocalPosition + boardArea.Parent!.LocalPosition).AsVector2(), boardArea.Size);
        else Load(screen, areaTranstrom.LocalPosition.AsVector2(), areaTranstrom.Size);
    }

    public void CreateBtn() => ownCloseBtn.SetActive(mainUrl != "");

    /// <summary>Brings a parked page back, as it was.</summary>
    public void ShowThis() => Place(isShown: true);

    public void HideThis() => Place(isShown: false);

    public void CallBackFunction(string msg)
    {
        if (msg == CloseMessage)
        {
            Close();
            return;
        }
        EngineLog.Info($"CallFromJS[{msg}]");
        status.Value = msg;
        status.Owner.SetActive(false);
        status.Owner.SetActive(true);
    }

    protected override void OnOpening()
    {
        (isShow, mainUrl, fallbackTitle) = (true, "", LanguageManager.Get("pageTitle"));
        ownCloseBtn.SetActive(false);
        status.Owner.SetActive(false);
    }

    protected override void OnClosing() => cancelSound = false;

    protected override void OnClosed()
    {
        // Their count may have come while they were being read.
        if (IsOfNotices) InfoNumApi.MarkRead();
        var closed = callBack;
        callBack = null;
        closed?.Invoke();
    }

    private void SoundLink() => UiSound.Tap();

    // Having read a page cancels nothing.
    private void OnClose()
    {
        UiSound.Tap();
        Close();
    }

    private void Place(bool isShown) => (isShow, page.Transform.AnchoredPosition) = (isShown, isShown ? place : ParkingPlace);

    private void ShowTitle() => titles.ForEach(title => title.Value = page.Title == "" ? fallbackTitle : page.Title);

    // The running time keeps caches from answering.
    private void Load(SceneObject? frame, Vector2 centre, Vector2 size)
    {
        screen.SetActive(frame == screen);
        board.SetActive(frame == board);
        titles.ForEach(title => title.Value = "");
        (place, page.Transform.Size) = (centre, size);
        Place(isShow);
        page.Open(FormattableString.Invariant($"{mainUrl}{(mainUrl.Contains('?') ? '&' : '?')}{Clock.RealTime:0.###}"));
    }
}
