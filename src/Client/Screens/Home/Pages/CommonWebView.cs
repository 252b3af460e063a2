namespace Yorunami.Client;

/// <summary>
/// Shows one of the server's pages: over the whole screen, as a board in a window, or bare inside another view.
/// </summary>
public sealed class CommonWebView : GameView
{
    private const string CloseMessage = "OnClose", EmbeddedPath = "Game/CommonWebView/EmbeddedWebView";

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

    /// <summary>Runs once, after the view has closed.</summary>
    public Action? callBack;

    private string fallbackTitle = "";
    private Vector2 place;

    public string mainUrl { get; private set; } = "";
    public bool isShow { get; private set; } = true;

    private bool IsBare => !screen.ActiveSelf && !board.ActiveSelf;

    /// <summary>The address that a row of the link table stands for.</summary>
    public static string LinkAddress(int link) =>
        MasterDataManage.GetMasterData<MUrls>(link) is { } row ? ServiceConfigUtil.PageUrl(row.url) : "";

    public static void OpenNotices() => OpenLink(PageLink.Notices, "yunyingtongzhi");

    /// <summary>Opens a row of the link table, with the sound of a button.</summary>
    /// <param name="titleKey">For a page that brings no title.</param>
    public static void OpenLink(int link, string titleKey = "pageTitle") => OpenPage(LinkAddress(link), titleKey);

    public static void OpenPage(string url, string titleKey)
    {
        if (OpenInside(null) is not { } view) return;
        UiSound.Tap();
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
    public void setMainUrl(string url)
    {
        var isBoard = url == LinkAddress(PageLink.Notices) || url == LinkAddress(PageLink.Events);
        var area = isBoard ? boardArea : areaTranstrom;
        var centre = isBoard ? area.LocalPosition + area.Parent!.LocalPosition : area.LocalPosition;
        Load(url, isBoard ? board : screen, centre.AsVector2(), area.Size);
    }

    /// <summary>Shows the bare page in a rectangle from the screen's upper left; <paramref name="top"/> counts upwards.</summary>
    public void setMainUrl(string url, int left, int top, int width, int height) => Load(
        url, frame: null, new Vector2(left + (width - Canvas.Size.X) / 2, top + (Canvas.Size.Y - height) / 2),
        new Vector2(width, height));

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

    public override void Close()
    {
        if (IsClosed) return;
        var closed = callBack;
        (cancelSound, callBack) = (false, null);
        base.Close();
        closed?.Invoke();
    }

    protected override void OnOpening()
    {
        (isShow, fallbackTitle) = (true, LanguageManager.Get("pageTitle"));
        status.Owner.SetActive(false);
    }

    // A bare page belongs to the view around it, which decides what the key does.
    protected override void OnBackKey()
    {
        if (IsBare) Owner.Parent!.Get<GameView>()?.BackKey();
        else Dismiss();
    }

    private void SoundLink() => UiSound.Tap();

    private void Dismiss()
    {
        UiSound.Cancel();
        Close();
    }

    private void Place(bool isShown) => (isShow, page.Transform.AnchoredPosition) = (isShown, isShown ? place : ParkingPlace);

    private void ShowTitle() => titles.ForEach(title => title.Value = page.Title == "" ? fallbackTitle : page.Title);

    // The running time keeps caches from answering.
    private void Load(string url, SceneObject? frame, Vector2 centre, Vector2 size)
    {
        mainUrl = url;
        screen.SetActive(frame == screen);
        board.SetActive(frame == board);
        titles.ForEach(title => title.Value = "");
        (place, page.Transform.Size) = (centre, size);
        Place(isShow);
        page.Open(FormattableString.Invariant($"{url}{(url.Contains('?') ? '&' : '?')}{Clock.RealTime:0.###}"));
    }
}
