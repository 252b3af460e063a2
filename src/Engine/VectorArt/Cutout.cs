namespace Yorunami.Engine;

/// <summary>A painted drawing as part of a texture.</summary>
/// <param name="Bounds">The drawing's rectangle on the canvas for which it was drawn.</param>
/// <param name="Uv">The drawing's part of the texture, from 0 to 1.</param>
/// <param name="IsRim">Whether it is the rim that lies behind another drawing.</param>
internal sealed record Cutout(Rect Bounds, Rect Uv, Coverage Coverage, bool IsRim = false)
{
    public Vector2 PointAt(float across, float down) => Bounds.Min + Bounds.Size * new Vector2(across, down);

    public Vector2 UvAt(float across, float down) => Uv.Min + Uv.Size * new Vector2(across, down);

    /// <summary>
    /// Whether anything can be seen in a cell of a grid that divides this picture. A rim can't be seen where an opaque part of
    /// the drawing lies over it.
    /// </summary>
    public bool IsSeenIn(int column, int row, int columns, int rows) => Coverage.Shows(column, row, columns, rows, IsRim);
}
