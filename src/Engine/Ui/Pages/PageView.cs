namespace Yorunami.Engine;

/// <summary>
/// Shows a page of simple HTML in its rectangle, to be scrolled, in the look of its <see cref="Styles"/>. Links to the page's own
/// server open here, others outside the program, and one such as "game:OnClose" is a message to whoever shows the page.
/// </summary>
public class PageView : ScrollArea
{
    internal const string MessageScheme = "game";

    private static readonly TextStyle Lettering =
        new() { Size = 15, Bold = false, Color = Color.Black, Wrap = true, Markup = false, Alignment = TextAlignment.UpperLeft };

    private IPagePart? body;
    private HttpRequest? request;

    /// <summary>A page has come, or the text that stands in for it.</summary>
    public Signal Shown { get; } = new();

    /// <summary>The player has chosen a link of any kind.</summary>
    public Signal Followed { get; } = new();

    public Signal<string> MessageSent { get; } = new();

    /// <summary>The page that is shown or on its way.</summary>
    public Uri? Address { get; private set; }

    public string Title { get; private set; } = "";
    public bool IsLoading => request is not null;

    public List<PageStyle> Styles { get; set; } = [];
    public Color LinkColor { get; set; } = new(0, 0, 1);
    public Color StressColor { get; set; } = new(1, 0, 0);

    /// <summary>Stands in for a page that doesn't come; a click on it tries again.</summary>
    public string FailureText { get; set; } = "";

    public void Open(string address)
    {
        Clear();
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https") Fetch(uri);
        else Fail(address, "it is no web address");
    }

    /// <param name="html">The page.</param>
    /// <param name="address">What its links and pictures are relative to.</param>
    public void Show(string html, Uri address)
    {
        Clear();
        Address = address;
        Show(PageReader.Read(html, address));
    }

    internal PageStyle? StyleOf(string[] names) =>
        names.Select(name => Styles.Find(style => style.Owner.Name == name)).LastOrDefault(style => style is not null);

    // The old page stays until the new one has come, so that leafing doesn't flicker.
    internal void Follow(Uri link)
    {
        Followed.Invoke();
        if (link.Scheme == MessageScheme) MessageSent.Invoke(Uri.UnescapeDataString(link.AbsolutePath));
        else if (link.Scheme == Address?.Scheme && link.Authority == Address.Authority) Fetch(link);
        else Device.OpenAddress(link.AbsoluteUri);
    }

    internal void Arrange() => body?.Fit(Transform.Width);

    protected override void OnLateFrame()
    {
        if (Content != null && Content.Width != Transform.Width) Arrange();
    }

    protected override void OnDestroyed() => request?.Abort();

    private void Fetch(Uri address)
    {
        StopLoading();
        StartRoutine(Load(Address = address));
    }

    private IEnumerable<Wait> Load(Uri address)
    {
        var fetch = request = Http.Get(address.AbsoluteUri);
        yield return Wait.For(fetch);
        request = null;
        if (fetch.Error is null) Show(PageReader.Read(fetch.Text, address));
        else Fail(address.AbsoluteUri, fetch.Error);
    }

    private void Fail(string address, string reason)
    {
        EngineLog.Warning($"The page {address} cannot be shown: {reason}");
        Show(("", PageBlock.Box("body", PageBlock.Words(FailureText, new PageSpan(.., Address)))));
    }

    private void StopLoading()
    {
        StopRoutines();
        request?.Abort();
        request = null;
    }

    private void Clear()
    {
        StopLoading();
        RemoveBody();
        (Address, Title) = (null, "");
    }

    private void RemoveBody()
    {
        StopMovement();
        if (Content != null) Content.Owner.DestroyNow();
        (body, Content) = (null, null);
    }

    private void Show((string Title, PageBlock Body) page)
    {
        RemoveBody();
        Owner.GetOrAdd<Mask>();
        Owner.GetOrAdd<TouchArea>();
        body = PageBox.Build(this, page.Body, Lettering, Owner);
        (Title, Content) = (page.Title, body.Transform);
        (Content.Pivot, Content.Owner.SiblingIndex) = (Vector2.UnitY, 0);
        Arrange();
        Shown.Invoke();
    }
}
