namespace Yorunami.Engine;

/// <summary>
/// Shows a page of simple HTML in its rectangle, to be scrolled. Links to the page's own server open here, others outside the
/// program.
/// </summary>
public class PageView : ScrollArea
{
    private const float ListIndent = 24;

    private readonly List<(PageBlock Block, IPagePart Part)> parts = [];
    private HttpRequest? request;

    /// <summary>The page that is shown or on its way.</summary>
    public Uri? Address { get; private set; }

    public bool IsLoading => request is not null;

    public Margins Padding { get; set; } = new(24, 17, 28, 20);
    public Color TextColor { get; set; } = Color.Black;
    public Color HeadingColor { get; set; } = Color.Black;
    public Color LinkColor { get; set; } = new(0, 0, 1);
    public Color StressColor { get; set; } = new(1, 0, 0);
    public Color RuleColor { get; set; } = Color.Black;

    /// <summary>Stands in for a page that doesn't come; a click on it tries again.</summary>
    public string FailureText { get; set; } = "";

    public void Open(string address)
    {
        Clear();
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme is "http" or "https")
            StartRoutine(Load(Address = uri));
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

    internal void Follow(Uri link)
    {
        if (link.Scheme == Address?.Scheme && link.Authority == Address.Authority) Open(link.AbsoluteUri);
        else Device.OpenAddress(link.AbsoluteUri);
    }

    internal void Arrange()
    {
        if (Content == null) return;
        var y = Padding.Top;
        foreach (var (index, (block, part)) in parts.Index())
        {
            var left = Padding.Left + block.Depth * ListIndent;
            if (index > 0) y += GapBetween(parts[index - 1].Block, block);
            part.Transform.Size = part.SizeWithin(Transform.Width - left - Padding.Right);
            part.Transform.AnchoredPosition = new Vector2(left, -y);
            y += part.Transform.Height;
        }
        Content.Size = new Vector2(Transform.Width, y + Padding.Bottom);
    }

    protected override void OnLateFrame()
    {
        if (Content != null && Content.Width != Transform.Width) Arrange();
    }

    protected override void OnDestroyed() => request?.Abort();

    private static float GapBetween(PageBlock upper, PageBlock lower) => (upper.Kind, lower.Kind) switch
    {
        (PageBlockKind.Picture or PageBlockKind.Rule, _) or (_, PageBlockKind.Picture or PageBlockKind.Rule) => 14,
        (PageBlockKind.Title, _) => 8,
        (PageBlockKind.Heading, _) => 4,
        (_, PageBlockKind.Title or PageBlockKind.Heading) => 22,
        _ => upper.Depth > 0 && lower.Depth > 0 ? 4 : 10,
    };

    private static SceneObject AddAtUpperLeft(string name, SceneObject parent)
    {
        var child = new SceneObject(name, parent);
        child.Transform.AnchorMin = child.Transform.AnchorMax = child.Transform.Pivot = Vector2.UnitY;
        return child;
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
        Show([new PageBlock(PageBlockKind.Paragraph) { Text = FailureText, Spans = [new PageSpan(.., Address)] }]);
    }

    private void Clear()
    {
        StopRoutines();
        StopMovement();
        request?.Abort();
        if (Content != null) Content.Owner.Destroy();
        (request, Address, Content) = (null, null, null);
        parts.Clear();
    }

    private void Show(List<PageBlock> blocks)
    {
        Owner.GetOrAdd<Mask>();
        Owner.GetOrAdd<TouchArea>();
        var content = AddAtUpperLeft("page", Owner);
        content.SiblingIndex = 0;
        foreach (var block in blocks) parts.Add((block, AddPart(block, AddAtUpperLeft(block.Kind.ToString(), content))));
        Content = content.Transform;
        Arrange();
    }

    private IPagePart AddPart(PageBlock block, SceneObject holder)
    {
        switch (block.Kind)
        {
            case PageBlockKind.Rule:
                holder.Add<PageRule>().Color = RuleColor;
                break;
            case PageBlockKind.Picture:
                holder.Add<PagePicture>().Show(this, block);
                break;
            default:
                holder.Add<PageText>().Show(this, block, StyleOf(block.Kind));
                break;
        }
        return holder.Get<IPagePart>()!;
    }

    private TextStyle StyleOf(PageBlockKind kind) => kind switch
    {
        PageBlockKind.Title => new TextStyle { Size = 20, Color = TextColor },
        PageBlockKind.Heading => new TextStyle { Size = 17, Color = HeadingColor },
        _ => new TextStyle { Size = 15, Bold = false, Spacing = -0.3f, Color = TextColor },
    };
}
