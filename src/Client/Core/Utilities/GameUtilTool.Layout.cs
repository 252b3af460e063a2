namespace Yorunami.Client;

public static partial class GameUtilTool
{
    /// <summary>Cuts a text that does not fit two font sizes short of its box and ends it in "...".</summary>
    public static void setTextInfo(Text txt)
    {
        var (whole, width) = (txt.Value, txt.Transform.Width);
        if (width > txt.PreferredWidth) return;
        for (var length = 1; length < whole.Length; length++)
        {
            if (char.IsHighSurrogate(whole[length - 1])) continue;
            txt.Value = whole[..length];
            if (txt.PreferredWidth < width - 2 * txt.Style.Size) continue;
            txt.Value += "...";
            return;
        }
        txt.Value = whole;
    }

    /// <summary>Whether no active view lies above this one.</summary>
    public static bool IsViewTop(SceneObject go) =>
        SceneConstant.UIContainer.Children.LastOrDefault(child => child == go || child.IsActive) == go;

    /// <summary>
    /// Makes a grid as high as its rows and half a row more. The width is that of the scroll view unless another is given.
    /// </summary>
    public static void SetScrollViewContentSize(GridLayout grid, Transform? pparent = null)
    {
        var step = grid.CellSize + grid.Spacing;
        var columns = Math.Max(1, (int)((pparent ?? grid.Transform.Parent!.Parent!).Width / step.X));
        var rows = (grid.Owner.Children.Length + columns - 1) / columns;
        grid.Transform.SizeDelta = grid.Transform.SizeDelta with { Y = step.Y * (rows + 0.5f) };
    }
}
