namespace Yorunami.Client;

/// <summary>
/// Shows a web page of the server. The page fills the screen or a board in a window, or lies without a frame inside another view.
/// </summary>
public sealed class CommonWebView : GameView
{
    private const string CloseMessage = "OnClose", EmbeddedPath = PrefabPaths.EMBEDDED_WEB_VIEW_PATH;
    private const int FullWidth = 1138, FullHeight = 640;

    // The place of a hidden page, outside of the screen. So it stays active and goes on loading.
    private static readonly Vector2 ParkingPlace = new(0, -10_000);

    [Wired] public PageView page = null!;
    [Wired] public SceneObject screen = null!, board = null!;

    /// <summary>The areas that a page fills in <see cref="screen"/> and in <see cref="board"/>.</summary>
    [Wired] public Transform areaTranstrom = null!, boardArea = null!;

    [Wired] public List<Text> titles = [];

    /// <summary>Shows messages from the page that the game doesn't know.</summary>
    [Wired] public Text status = null!;

    [Wired] public SceneObject ownCloseBtn = null!;

    /// <summary>Called once, when the view has closed.</summary>
    public Action? callBack;

    /// <summary>
    /// The rectangle for the page. Its place is measured from the screen's upper left corner, to the right and upwards. If it
    /// is as wide as the screen, the page gets a frame.
    /// </summary>
    public int _left, _top, _width, _height;

    private string fallbackTitle = "";
    private Vector2 placeWhenShown;

    public string mainUrl { get; set; } = "";
    public bool isShow { get; private set; } = true;

    private bool IsBoard => IsOfNotices || mainUrl == LinkAddress(PageLink.Events);
    private bool IsOfNotices => mainUrl == LinkAddress(PageLink.Notices);

    /// <param name="link">The page, as a <see cref="PageLink"/>.</param>
    public static string LinkAddress(int link) =>
        MasterDataManage.GetMasterData<MUrls>(link) is { } row ? ServiceConfigUtil.PageUrl(row.url) : "";

    public static void OpenNotices() => OpenLink(PageLink.Notices, "yunyingtongzhi");

    public static void OpenNoticesSilently() => OpenPageSilently(LinkAddress(PageLink.Notices), "yunyingtongzhi");

    public static void OpenLink(int link, string fallbackTitleKey = "pageTitle") => OpenPage(LinkAddress(link), fallbackTitleKey);

    public static void OpenPage(string url, string fallbackTitleKey)
    {
        OpenPageSilently(url, fallbackTitleKey);
        UiSound.Tap();
    }

    public static void OpenPageSilently(string url, string fallbackTitleKey = "pageTitle")
    {
        if (AddView() is not { } view) return;

        view.fallbackTitle = LanguageManager.Get(fallbackTitleKey);
        view.setMainUrl(url);
    }

    public static CommonWebView? AddView() => InstantiateController.Open<CommonWebView>(PrefabPaths.COMMON_WEB_VIEW_PATH);

    public static CommonWebView? AddViewInsideTopView() =>
        InstantiateController.Open<CommonWebView>(EmbeddedPath, view => view.isChildPanel = true);

    /// <param name="url">The page's path on the game's own server.</param>
    public void SetLocalUrl(string url) => setMainUrl(ServiceConfigUtil.PageUrl(url));

    public void setMainUrl(string url) => setMainUrl(url, 0, 0, FullWidth, FullHeight);

    public void setMainUrl(string url, int left, int top, int width, int height)
    {
        mainUrl = url;
        _left = left;
        _top = top;
        _width = width;
        _height = height;
        if (IsOfNotices) InfoNumApi.MarkRead();
        CreateWebView();
    }

    public void CreateWebView()
    {
        if (_width < FullWidth)
        {
            // The rectangle is measured from the screen's corner, but objects are placed from its middle.
            var centre = new Vector2(_left + (_width - Canvas.Size.X) / 2, _top + (Canvas.Size.Y - _height) / 2);
            Load(frame: null, centre, new Vector2(_width, _height));
        }
        else if (IsBoard)
        {
            var centre = boardArea.LocalPosition + boardArea.Parent!.LocalPosition;
            Load(board, centre.AsVector2(), boardArea.Size);
        }
        else
        {
            Load(screen, areaTranstrom.LocalPosition.AsVector2(), areaTranstrom.Size);
        }
    }

    /// <summary>Shows the button that closes a page without a frame.</summary>
    public void CreateBtn() => ownCloseBtn.SetActive(mainUrl != "");

    public void ShowThis() => Place(isShown: true);

    public void HideThis() => Place(isShown: false);

    /// <summary>Handles a message from the page.</summary>
    public void CallBackFunction(string msg)
    {
        if (msg == CloseMessage)
        {
            Close();
            return;
        }

        EngineLog.Info($"CallFromJS[{msg}]");
        status.Value = msg;

        // This plays the text's animation from the beginning, even if an earlier text is still in sight.
        status.Owner.SetActive(false);
        status.Owner.SetActive(true);
    }

    protected override void OnOpening()
    {
        isShow = true;
        mainUrl = "";
        fallbackTitle = LanguageManager.Get("pageTitle");
        ownCloseBtn.SetActive(false);
        status.Owner.SetActive(false);
    }

    // Whatever closes a page makes a sound of its own.
    protected override void OnClosing() => cancelSound = false;

    protected override void OnClosed()
    {
        // The number of unread notices may have come from the server while the player was reading them.
        if (IsOfNotices) InfoNumApi.MarkRead();
        var closed = callBack;
        callBack = null;
        closed?.Invoke();
    }

    private void SoundLink() => UiSound.Tap();

    // Called by the buttons that close the page.
    private void OnClose()
    {
        UiSound.Tap();
        Close();
    }

    private void Place(bool isShown)
    {
        isShow = isShown;
        page.Transform.AnchoredPosition = isShown ? placeWhenShown : ParkingPlace;
    }

    private void ShowTitle() => titles.ForEach(title => title.Value = page.Title == "" ? fallbackTitle : page.Title);

    private void Load(SceneObject? frame, Vector2 centre, Vector2 size)
    {
        screen.SetActive(frame == screen);
        board.SetActive(frame == board);
        titles.ForEach(title => title.Value = "");
        placeWhenShown = centre;
        page.Transform.Size = size;
        Place(isShow);

        // The time makes the address a new one each time, so that no cache answers with an old page.
        var separator = mainUrl.Contains('?') ? '&' : '?';
        page.Open(FormattableString.Invariant($"{mainUrl}{separator}{Clock.RealTime:0.###}"));
    }
}
