namespace Yorunami.Engine;

/// <summary>
/// Draws an image in patches, such as nine slices. If the image's fill shows only a part of a patch, only that part is drawn.
/// </summary>
internal readonly struct ImageMesh(
    Image image, Painter painter, Matrix3x2 toScreen, Color gradientStart, Color gradientEnd, bool additive)
{
    private const int MostTiles = 4096;
    private const int CornersOfNineSlices = 9 * 4;

    // The most corners of a rectangle after two straight cuts. Each cut can add one.
    private const int MostSectorCorners = 6;

    // On its sheet, a sprite is surrounded by transparent pixels. A tilted sprite is drawn with a strip of them, so that its
    // edges are smooth and don't show steps. This is the strip's width in canvas units, if the sprite isn't stretched.
    private const float SmoothEdge = 2;

    private static readonly Rect Whole = new(0, 0, 1, 1);

    private readonly float edge = HasSmoothEdge(image, toScreen) ? SmoothEdge : 0;
    private readonly Rect area = AreaOf(image);
    private readonly uint flatColor = gradientStart.Packed(additive);

    private bool IsSector => image is { Fill: < 1, FillMode: FillMode.Clockwise or FillMode.CounterClockwise };

    public void Draw()
    {
        if (area.Width <= 0 || area.Height <= 0) return;
        var run = new QuadRun(painter, stackalloc Vertex[CornersOfNineSlices]);
        if (image.Sprite is not { } sprite)
        {
            Patch(area, default, ref run);
        }
        else if (image.Mode == ImageMode.Tiled)
        {
            Tiles(sprite, ref run);
        }
        else if (image.Mode == ImageMode.Sliced && sprite.Border != default)
        {
            Slices(sprite, ref run);
        }
        else
        {
            var edgeShare = new Vector2(edge) / sprite.Size;
            Patch(Grown(area, area.Size * edgeShare), Grown(Whole, edgeShare), ref run);
            if (IsSector)
            {
                FadeOut(turns: 0, outward: -NormalOfEdge(turns: 0));
                FadeOut(turns: image.Fill, outward: NormalOfEdge(image.Fill));
            }
        }
        run.Flush();
    }

    // If the sprite is upright, M11 or M12 is 0.
    private static bool HasSmoothEdge(Image image, in Matrix3x2 toScreen) =>
        image is { Fill: >= 1, Sprite: not null, Mode: not ImageMode.Tiled }
        && Math.Min(Math.Abs(toScreen.M11), Math.Abs(toScreen.M12)) > 0.001f;

    private static Rect Grown(Rect rect, Vector2 by) => Rect.Between(rect.Min - by, rect.Max + by);

    private static Rect AreaOf(Image image)
    {
        var rect = image.Transform.Rect;
        if (image is not { Mode: ImageMode.Fitted, Sprite: { } sprite }) return rect;
        var half = sprite.Size * Math.Min(rect.Width / sprite.Size.X, rect.Height / sprite.Size.Y) / 2;
        return Rect.Between(rect.Centre - half, rect.Centre + half);
    }

    private void Slices(Sprite sprite, ref QuadRun run)
    {
        var low = new Vector2(sprite.Border.Left, sprite.Border.Bottom);
        var high = new Vector2(sprite.Border.Right, sprite.Border.Top);

        // The slices aren't cut, but fitted into the filled part. So a bar has its rounded end at any fill.
        var filled = Filled();
        var largestScale = filled.Size / Vector2.Max(low + high, Vector2.One);
        var scale = Math.Min(image.SliceScale, Math.Min(largestScale.X, largestScale.Y));
        var outer = Grown(filled, new Vector2(edge * scale));
        var edgeShare = new Vector2(edge) / sprite.Size;

        // The lines between the slices: x belongs to a vertical line, and y to a horizontal one.
        ReadOnlySpan<Vector2> placeLines = [outer.Min, filled.Min + low * scale, filled.Max - high * scale, outer.Max];
        ReadOnlySpan<Vector2> sourceLines =
            [-edgeShare, low / sprite.Size, Vector2.One - high / sprite.Size, Vector2.One + edgeShare];
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
                Patch(Cell(placeLines, column, row), Cell(sourceLines, column, row), ref run);
        }
    }

    private static Rect Cell(ReadOnlySpan<Vector2> lines, int column, int row) =>
        Rect.Between(new(lines[column].X, lines[row].Y), new(lines[column + 1].X, lines[row + 1].Y));

    private void Tiles(Sprite sprite, ref QuadRun run)
    {
        var tile = sprite.Size * image.SliceScale;
        if (tile.X <= 0 || tile.Y <= 0 || area.Width / tile.X * (area.Height / tile.Y) > MostTiles) return;
        for (var y = area.Max.Y - tile.Y; y + tile.Y > area.Y; y -= tile.Y)
        {
            for (var x = area.X; x < area.Max.X; x += tile.X)
                Patch(new Rect(x, y, tile.X, tile.Y), Whole, ref run);
        }
    }

    // Draws a part of the sprite, as far as the fill shows it. The source is given as shares of the sprite, from its lower left.
    private void Patch(Rect place, Rect source, ref QuadRun run)
    {
        // A patch of a full image isn't cut, because its smooth edge reaches beyond the image. Only tiles are always cut: they
        // have no smooth edge, and the last ones reach too far.
        var isWhole = image.Fill >= 1 && image.Mode != ImageMode.Tiled;
        var shown = isWhole ? place : place.Intersect(Filled());
        if (shown.Width <= 0 || shown.Height <= 0) return;
        ReadOnlySpan<Vector2> corners = [shown.Min, new(shown.X, shown.Max.Y), shown.Max, new(shown.Max.X, shown.Y)];
        if (IsSector)
        {
            Sector(corners, place, source);
            return;
        }
        run.Add(
            image.Sprite?.Texture,
            VertexAt(corners[0], place, source), VertexAt(corners[1], place, source),
            VertexAt(corners[2], place, source), VertexAt(corners[3], place, source));
    }

    // The part of the area that a straight fill shows. For a round fill this is the whole area, which Sector cuts later.
    private Rect Filled() => image.FillMode switch
    {
        _ when image.Fill >= 1 => area,
        FillMode.FromLeft => area with { Width = area.Width * image.Fill },
        FillMode.FromRight => area with { X = area.Max.X - area.Width * image.Fill, Width = area.Width * image.Fill },
        FillMode.FromBottom => area with { Height = area.Height * image.Fill },
        FillMode.FromTop => area with { Y = area.Max.Y - area.Height * image.Fill, Height = area.Height * image.Fill },
        _ => area,
    };

    // Two straight cuts through the centre make a sector of up to half a turn. A larger sector is drawn as two.
    private void Sector(ReadOnlySpan<Vector2> corners, Rect place, Rect source)
    {
        ReadOnlySpan<ushort> fan = [0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5];
        Span<Vector2> cutOnce = stackalloc Vector2[MostSectorCorners], cutTwice = stackalloc Vector2[MostSectorCorners];
        Span<Vertex> vertices = stackalloc Vertex[MostSectorCorners];
        for (var from = 0f; from < image.Fill; from += 0.5f)
        {
            var to = Math.Min(image.Fill, from + 0.5f);
            var count = Cut(corners, NormalOfEdge(from), cutOnce);
            count = Cut(cutOnce[..count], -NormalOfEdge(to), cutTwice);
            for (var i = 0; i < count; i++) vertices[i] = VertexAt(cutTwice[i], place, source);
            if (count >= 3) painter.Triangles(image.Sprite?.Texture, vertices[..count], fan[..((count - 2) * 3)]);
        }
    }

    // Fades a sector's cut edge out over one more pixel. Otherwise the edge would show steps.
    private void FadeOut(float turns, Vector2 outward)
    {
        var (sin, cos) = float.SinCosPi(2 * turns);
        var ray = new Vector2(image.FillMode == FillMode.Clockwise ? sin : -sin, cos);
        var distanceToBorder = Math.Min(area.Width / Math.Abs(ray.X), area.Height / Math.Abs(ray.Y)) / 2;
        var inner = VertexAt(area.Centre, area, Whole);
        var outer = VertexAt(area.Centre + ray * distanceToBorder, area, Whole);
        var pixel = Vector2.Normalize(Vector2.TransformNormal(outward, toScreen)) / painter.PixelScale;
        painter.Quads(image.Sprite?.Texture, [inner, outer, Beyond(outer), Beyond(inner)]);

        Vertex Beyond(Vertex corner) => corner with { Position = corner.Position + pixel, Color = 0 };
    }

    // The normal of a round fill's edge, on the side to which the fill grows. The edge stands straight up at 0 turns.
    private Vector2 NormalOfEdge(float turns)
    {
        var (sin, cos) = float.SinCosPi(2 * turns);
        return new Vector2(image.FillMode == FillMode.Clockwise ? cos : -cos, -sin);
    }

    // Cuts a polygon along a line through the centre, and keeps the part on the normal's side. Returns the number of its corners.
    private int Cut(ReadOnlySpan<Vector2> polygon, Vector2 normal, Span<Vector2> kept)
    {
        var count = 0;
        for (var i = 0; i < polygon.Length; i++)
        {
            var a = polygon[i];
            var b = polygon[(i + 1) % polygon.Length];
            var sideA = Vector2.Dot(a - area.Centre, normal);
            var sideB = Vector2.Dot(b - area.Centre, normal);
            if (sideA >= 0) kept[count++] = a;
            if (sideA * sideB < 0) kept[count++] = Vector2.Lerp(a, b, sideA / (sideA - sideB));
        }
        return count;
    }

    private Vertex VertexAt(Vector2 point, Rect place, Rect source)
    {
        var share = source.Min + (point - place.Min) / place.Size * source.Size;
        var color = gradientStart == gradientEnd ? flatColor : GradientAt(point);
        return new Vertex(Vector2.Transform(point, toScreen), UvAt(share), color);
    }

    private Vector2 UvAt(Vector2 share) => image.Sprite is { } sprite
        ? (sprite.Region.Min + sprite.Region.Size * new Vector2(share.X, 1 - share.Y))
            / new Vector2(sprite.Texture.Width, sprite.Texture.Height)
        : Vector2.Zero;

    private uint GradientAt(Vector2 point)
    {
        var share = (point - area.Min) / area.Size;
        var fromStart = image.GradientAxis == Axis.Horizontal ? share.X : 1 - share.Y;
        return Color.Lerp(gradientStart, gradientEnd, fromStart).Packed(additive);
    }
}
