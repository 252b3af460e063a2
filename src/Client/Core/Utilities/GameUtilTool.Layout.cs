namespace Yorunami.Client;

public static partial class GameUtilTool
{
    /// <summary>
    /// Cuts a text that doesn't fit into its box, and ends it in "...". The room of two letters is kept free for these dots.
    /// </summary>
    public static void setTextInfo(Text txt)
    {
        var whole = txt.Value;
        var width = txt.Transform.Width;
        if (width > txt.PreferredWidth) return;

        for (var length = 1; length < whole.Length; length++)
        {
            // Some characters, such as emoji, consist of two chars. They must not be cut in the middle.
            if (char.IsHighSurrogate(whole[length - 1])) continue;
            txt.Value = whole[..length];
            if (txt.PreferredWidth < width - 2 * txt.Style.Size) continue;
            txt.Value += "...";
            return;
        }

        // No shorter text reaches as far as the dots, so the text stays whole.
        txt.Value = whole;
    }

    /// <summary>Whether no active view lies above this one, which may itself be inactive.</summary>
    public static bool IsViewTop(SceneObject go) =>
        SceneConstant.UIContainer.Children.LastOrDefault(child => child == go || child.IsActive) == go;

    /// <summary>
    /// Makes a grid as high as its rows and half a row more. The number of columns follows from the width of the scroll view,
    /// or of another object if one is given.
    /// </summary>
    public static void SetScrollViewContentSize(GridLayout grid, Transform? pparent = null)
    {
        var step = grid.CellSize + grid.Spacing;
        var frame = pparent ?? grid.Transform.Parent!.Parent!;
        var columns = Math.Max(1, (int)(frame.Width / step.X));
        var rows = (grid.Owner.Children.Length + columns - 1) / columns;
        grid.Transform.SizeDelta = grid.Transform.SizeDelta with { Y = step.Y * (rows + 0.5f) };
    }
}
