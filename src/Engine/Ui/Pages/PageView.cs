namespace Yorunami.Engine;

/// <summary>
/// Shows a page of simple HTML that can be scrolled, in the look of its <see cref="Styles"/>. A link to the page's own server
/// opens here, and a link to another server opens outside the program. A link such as "game:OnClose" raises
/// <see cref="MessageSent"/> instead.
/// </summary>
public class PageView : ScrollArea
{
    internal const string MessageScheme = "game";

    private static readonly TextStyle DefaultTextStyle =
        new() { Size = 15, Bold = false, Color = Color.Black, Wrap = true, Markup = false, Alignment = TextAlignment.UpperLeft };

    private IPagePart? body;
    private HttpRequest? request;

    /// <summary>Raised when a page is shown, or <see cref="FailureText"/> in its place.</summary>
    public Signal Shown { get; } = new();

    /// <summary>Raised when the player clicks a link of any kind.</summary>
    public Signal Followed { get; } = new();

    public Signal<string> MessageSent { get; } = new();

    /// <summary>The address of the page that is shown or being loaded.</summary>
    public Uri? Address { get; private set; }

    public string Title { get; private set; } = "";
    public bool IsLoading => request is not null;

    public List<PageStyle> Styles { get; set; } = [];
    public Color LinkColor { get; set; } = new(0, 0, 1);
    public Color StressColor { get; set; } = new(1, 0, 0);

    /// <summary>The text in place of a page that can't be loaded. A click on it tries again.</summary>
    public string FailureText { get; set; } = "";

    public void Open(string address)
    {
        Clear();
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https") Fetch(uri);
        else Fail(address, "it is no web address");
    }

    /// <param name="address">The address from which the page's relative links and pictures start.</param>
    public void Show(string html, Uri address)
    {
        Clear();
        Address = address;
        Show(PageReader.Read(html, address));
    }

    /// <summary>
    /// The style of an element, whose names are its tag and then its classes. The last name that has a style decides.
    /// </summary>
    internal PageStyle? StyleOf(string[] names) =>
        names.Select(name => Styles.Find(style => style.Owner.Name == name)).LastOrDefault(style => style is not null);

    internal void Follow(Uri link)
    {
        Followed.Invoke();
        if (link.Scheme == MessageScheme)
        {
            MessageSent.Invoke(Uri.UnescapeDataString(link.AbsolutePath));
        }
        else if (link.Scheme == Address?.Scheme && link.Authority == Address.Authority)
        {
            // Unlike Open, this keeps the old page until the new one is loaded. An empty page between them would flicker.
            Fetch(link);
        }
        else
        {
            Device.OpenAddress(link.AbsoluteUri);
        }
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
        Address = address;
        StartRoutine(Load(address));
    }

    private IEnumerable<Wait> Load(Uri address)
    {
        var fetch = Http.Get(address.AbsoluteUri);
        request = fetch;
        yield return Wait.For(fetch);
        request = null;
        if (fetch.Error is null) Show(PageReader.Read(fetch.Text, address));
        else Fail(address.AbsoluteUri, fetch.Error);
    }

    private void Fail(string address, string reason)
    {
        EngineLog.Warning($"The page {address} cannot be shown: {reason}");

        // The whole text is a link to the page that has failed. If the address was no web address, Address is null, and the text
        // is no link.
        var text = PageBlock.Words(FailureText, new PageSpan(.., Address));
        Show((Title: "", PageBlock.Box("body", text)));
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
        Address = null;
        Title = "";
    }

    private void RemoveBody()
    {
        StopMovement();

        // The old page's pictures are freed, and those still being loaded are given up, before the next page loads its own.
        if (Content != null) Content.Owner.DestroyNow();
        body = null;
        Content = null;
    }

    private void Show((string Title, PageBlock Body) page)
    {
        RemoveBody();
        Owner.GetOrAdd<Mask>();
        Owner.GetOrAdd<TouchArea>();
        body = PageBox.Build(this, page.Body, DefaultTextStyle, Owner);
        Title = page.Title;
        Content = body.Transform;
        Content.Pivot = Vector2.UnitY;

        // The scroll bar is drawn over the page.
        Content.Owner.SiblingIndex = 0;
        Arrange();
        Shown.Invoke();
    }
}
