namespace Yorunami.Engine;

/// <summary>An element of a page: its parts stand one below the other or, if its style says so, in a row.</summary>
internal sealed class PageBox : Component, IPagePart
{
    private const float RuleGap = 12, RuleThickness = 2;

    private readonly List<IPagePart> parts = [];
    private PageStyle? style;
    private Image? rule;

    public float NaturalWidth => style?.Width ?? Padding.Left + Padding.Right + (style?.RowSpacing is { } spacing
        ? parts.Sum(part => part.NaturalWidth) + spacing * (parts.Count - 1)
        : parts.Select(part => part.NaturalWidth).DefaultIfEmpty().Max());

    public bool IsRigid => style is { Hugs: true } or { Width: not null };

    private Margins Padding => style?.Padding ?? default;

    public static IPagePart Build(PageView page, PageBlock block, TextStyle lettering, SceneObject parent)
    {
        var holder = AddAtUpperLeft(block.Id ?? block.Names.LastOrDefault() ?? block.Kind.ToString(), parent);
        if (block.Kind == PageBlockKind.Text) holder.Add<PageText>().Show(page, block, lettering);
        else if (block.Kind == PageBlockKind.Picture) holder.Add<PagePicture>().Show(page, block);
        else holder.Add<PageBox>().Show(page, block, lettering);

        if (block.Link is { } link)
        {
            holder.Add<Button>().Clicked.Add(() => page.Follow(link));
            if (holder.Get<Graphic>() == null) holder.Add<TouchArea>();
        }
        return holder.Get<IPagePart>()!;
    }

    public void Fit(float width)
    {
        if (IsRigid) width = Math.Min(width, NaturalWidth);
        var inner = Math.Max(width - Padding.Left - Padding.Right, 0);
        var height = style?.RowSpacing is { } spacing ? FitRow(inner, spacing) : FitColumn(inner);
        Transform.Size = new Vector2(width, Padding.Top + height + Padding.Bottom);
        if (rule == null) return;
        var start = Math.Min(NaturalWidth + RuleGap, width);
        rule.Transform.Size = new Vector2(width - start, RuleThickness);
        Place(rule.Transform, start, (Transform.Height - RuleThickness) / 2);
    }

    private static SceneObject AddAtUpperLeft(string name, SceneObject parent)
    {
        var child = new SceneObject(name, parent);
        child.Transform.AnchorMin = child.Transform.AnchorMax = Vector2.UnitY;
        return child;
    }

    private static void Place(Transform part, float x, float y) =>
        part.AnchoredPosition = new Vector2(x + part.Width / 2, -y - part.Height / 2);

    private void Show(PageView page, PageBlock block, TextStyle lettering)
    {
        style = page.StyleOf(block.Names);
        if (style is { Ground: not null } or { GroundColor: not null })
        {
            var ground = Owner.Add<Image>();
            (ground.Sprite, ground.Color, ground.SliceScale) = (style.Ground, style.GroundColor ?? Color.White, style.SliceScale);
        }
        parts.AddRange(block.Children.Select(child => Build(page, child, style?.Over(lettering) ?? lettering, Owner)));
        if (style?.RuleColor is not { } colour) return;
        rule = AddAtUpperLeft("rule", Owner).Add<Image>();
        rule.Color = colour;
    }

    private float FitColumn(float width)
    {
        float y = 0;
        foreach (var part in parts)
        {
            if (part != parts[0]) y += (part as PageBox)?.style?.Gap ?? 0;
            part.Fit(width);
            Place(part.Transform, Padding.Left, Padding.Top + y);
            y += part.Transform.Height;
        }
        return y;
    }

    private float FitRow(float width, float spacing)
    {
        var left = width - spacing * (parts.Count - 1) - parts.Where(part => part.IsRigid).Sum(part => part.NaturalWidth);
        var share = Math.Max(left, 0) / Math.Max(parts.Count(part => !part.IsRigid), 1);
        foreach (var part in parts) part.Fit(part.IsRigid ? width : share);

        var (x, height) = (Padding.Left, parts.Select(part => part.Transform.Height).DefaultIfEmpty().Max());
        foreach (var part in parts)
        {
            Place(part.Transform, x, Padding.Top + (style!.CentresRow ? (height - part.Transform.Height) / 2 : 0));
            x += part.Transform.Width + spacing;
        }
        return height;
    }
}
