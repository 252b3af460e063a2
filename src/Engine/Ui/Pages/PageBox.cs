/*
 * Turns a tree of page blocks into scene objects and sizes them for a given width. Build picks a
 * component for a block and calls its Show; a box's Show calls Build again for its children, so
 * one call makes the whole subtree. Fit then passes the width down, each part sets its own size,
 * and the box places the parts and takes its height from them. Show must run before Fit, since it
 * sets the style and fills the list of parts.
 */
namespace Yorunami.Engine;

/// <summary>
/// Shows a box of a page. Its parts stand one below the other or, if its style says so, side by side.
/// </summary>
internal sealed class PageBox : Component, IPagePart
{
    private const float RuleGap = 12, RuleThickness = 2;

    private readonly List<IPagePart> parts = [];
    private PageStyle? style;
    private Image? ruleAfterHeading;

    public float NaturalWidth
    {
        get
        {
            // A width from the style already includes the padding, which Fit takes off again for
            // the parts.
            if (style?.Width is { } width) return width;

            var widths = parts.Select(part => part.NaturalWidth);
            var content = style?.RowSpacing is { } spacing
                ? widths.Sum() + spacing * (parts.Count - 1)
                : widths.DefaultIfEmpty().Max();
            return Padding.Left + content + Padding.Right;
        }
    }

    public bool IsRigid => style is { FitsContent: true } or { Width: not null };

    private Margins Padding => style?.Padding ?? default;
    private float GapAbove => style?.Gap ?? 0;

    public static IPagePart Build(PageView page, PageBlock block, TextStyle inherited, SceneObject parent)
    {
        var holder = AddAtUpperLeft(block.Id ?? block.Names.LastOrDefault() ?? block.Kind.ToString(), parent);
        if (block.Kind == PageBlockKind.Text) holder.Add<PageText>().Show(page, block, inherited);
        else if (block.Kind == PageBlockKind.Picture) holder.Add<PagePicture>().Show(page, block);
        else holder.Add<PageBox>().Show(page, block, inherited);

        if (block.Link is { } link)
        {
            holder.Add<Button>().Clicked.Add(() => page.Follow(link));

            // Only a graphic can be touched.
            if (holder.Get<Graphic>() == null) holder.Add<TouchArea>();
        }
        return holder.Get<IPagePart>()!;
    }

    public void Fit(float width)
    {
        // A rigid box doesn't grow beyond its natural width, but still gives way to a narrower
        // column.
        if (IsRigid) width = Math.Min(width, NaturalWidth);
        var inner = Math.Max(width - Padding.Left - Padding.Right, 0);
        var height = style?.RowSpacing is { } spacing ? FitRow(inner, spacing) : FitColumn(inner);
        Transform.Size = new Vector2(width, Padding.Top + height + Padding.Bottom);
        if (ruleAfterHeading == null) return;
        // With a natural width of 200 in a column of 500, the rule begins at 212 and is 288 wide.
        // Where the content fills the width, the rule shrinks to nothing.
        var start = Math.Min(NaturalWidth + RuleGap, width);
        ruleAfterHeading.Transform.Size = new Vector2(width - start, RuleThickness);
        Place(ruleAfterHeading.Transform, start, (Transform.Height - RuleThickness) / 2);
    }

    private static SceneObject AddAtUpperLeft(string name, SceneObject parent)
    {
        var child = new SceneObject(name, parent);
        child.Transform.AnchorMin = child.Transform.AnchorMax = Vector2.UnitY;
        return child;
    }

    /// <summary>
    /// Left and top are distances from the parent's upper left corner, while the anchored position
    /// is that of the part's centre, with y growing upwards. The part must have its final size
    /// before this call.
    /// </summary>
    private static void Place(Transform part, float left, float top) =>
        part.AnchoredPosition = new Vector2(left + part.Width / 2, -top - part.Height / 2);

    private void Show(PageView page, PageBlock block, TextStyle inherited)
    {
        style = page.StyleOf(block.Names);
        if (style is { Ground: not null } or { GroundColor: not null })
        {
            var ground = Owner.Add<Image>();
            ground.Sprite = style.Ground;
            ground.Color = style.GroundColor ?? Color.White;
            ground.SliceScale = style.SliceScale;
        }

        var inside = style?.Over(inherited) ?? inherited;
        parts.AddRange(block.Children.Select(child => Build(page, child, inside, Owner)));
        if (style?.RuleColor is not { } colour) return;
        // The rule is kept out of the parts, so it adds nothing to the box's size.
        ruleAfterHeading = AddAtUpperLeft("rule", Owner).Add<Image>();
        ruleAfterHeading.Color = colour;
    }

    private float FitColumn(float width)
    {
        float y = 0;
        foreach (var part in parts)
        {
            // The first part gets no gap above it, and of the others only boxes can ask for one.
            if (part != parts[0] && part is PageBox box) y += box.GapAbove;
            part.Fit(width);
            Place(part.Transform, Padding.Left, Padding.Top + y);
            y += part.Transform.Height;
        }
        return y;
    }

    private float FitRow(float width, float spacing)
    {
        var taken = spacing * (parts.Count - 1) + parts.Where(part => part.IsRigid).Sum(part => part.NaturalWidth);
        var sharingParts = parts.Count(part => !part.IsRigid);
        // With a width of 400, a spacing of 10 and three parts, one of them rigid at 100, the
        // other two get 140 each.
        var share = Math.Max(width - taken, 0) / Math.Max(sharingParts, 1);

        // A rigid part takes only its natural width of what it is offered.
        foreach (var part in parts) part.Fit(part.IsRigid ? width : share);

        var x = Padding.Left;
        var height = parts.Select(part => part.Transform.Height).DefaultIfEmpty().Max();
        foreach (var part in parts)
        {
            // The style can't be null here, because Fit chooses a row only if the style has a row
            // spacing.
            var lowered = style!.CentresRow ? (height - part.Transform.Height) / 2 : 0;
            Place(part.Transform, x, Padding.Top + lowered);
            x += part.Transform.Width + spacing;
        }
        return height;
    }
}
