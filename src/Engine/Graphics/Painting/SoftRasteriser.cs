using System.Runtime.InteropServices;

namespace Yorunami.Engine;

/// <summary>
/// Draws batches on the processor, by the same rules as OpenGL. So a host without a window can make the picture that a window
/// would show.
/// </summary>
internal sealed class SoftRasteriser(int width, int height) : IRasteriser
{
    // Corners are rounded to these steps. With whole numbers, two triangles with a common edge neither leave a gap nor draw a
    // pixel twice.
    private const int StepsPerPixel = 256;

    // The furthest that a corner may be from the lower left, in pixels. A corner further out is moved to this distance, since the
    // products of corners must fit a long.
    private const float FarOff = 1 << 20;

    private const uint Solid = 0xFF000000;

    private readonly uint[] pixels = new uint[width * height], kept = new uint[width * height];
    private readonly Dictionary<Texture, SoftTexture> textures = [];

    public static Texture Paint(Vector2 screenSize, float scale, Action<Painter> draw)
    {
        var size = Vector2.Round(screenSize * scale);
        var rasteriser = new SoftRasteriser((int)size.X, (int)size.Y);
        Array.Fill(rasteriser.pixels, Solid);
        new BatchingPainter(rasteriser).Paint(screenSize, scale, draw);
        var bytes = MemoryMarshal.AsBytes(rasteriser.pixels.AsSpan()).ToArray();
        return new Texture((int)size.X, (int)size.Y, () => bytes);
    }

    public void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, ReadOnlySpan<Batch> batches, float pixelScale)
    {
        foreach (var (settings, first, count) in batches)
        {
            var texture = settings.Texture is null ? null : SoftCopyOf(settings.Texture);
            for (var i = first; i + 2 < first + count; i += 3)
            {
                var a = CornerOf(vertices[indices[i]]);
                var b = CornerOf(vertices[indices[i + 1]]);
                var c = CornerOf(vertices[indices[i + 2]]);
                var area = SignedArea(a, b, c.X, c.Y);
                if (area > 0) FillCounterClockwise(a, b, c, settings, texture);
                else if (area < 0) FillCounterClockwise(a, c, b, settings, texture);
            }
        }

        Corner CornerOf(Vertex vertex)
        {
            var pixel = Vector2.Clamp(vertex.Position * pixelScale, new Vector2(-FarOff), new Vector2(FarOff));
            var at = Vector2.Round(pixel * StepsPerPixel);
            return new Corner((long)at.X, (long)at.Y, vertex.Uv, SoftTexture.Unpack(vertex.Color), 1 / vertex.Distance);
        }
    }

    private SoftTexture SoftCopyOf(Texture texture)
    {
        if (textures.TryGetValue(texture, out var copy)) return copy;

        copy = new SoftTexture(texture);
        textures[texture] = copy;
        return copy;
    }

    private void FillCounterClockwise(in Corner a, in Corner b, in Corner c, in BatchSettings settings, SoftTexture? texture)
    {
        var (left, right) = ClippedPixelRange(a.X, b.X, c.X, settings.Clip.X, settings.Clip.Max.X);
        var (bottom, top) = ClippedPixelRange(a.Y, b.Y, c.Y, settings.Clip.Y, settings.Clip.Max.Y);

        // On an edge, the weight of the opposite corner is 0. Outside the triangle it is below 0.
        var leastA = OwnsPixelsOn(b, c) ? 0 : 1;
        var leastB = OwnsPixelsOn(c, a) ? 0 : 1;
        var leastC = OwnsPixelsOn(a, b) ? 0 : 1;
        for (var y = bottom; y < top; y++)
        {
            for (var x = left; x < right; x++)
            {
                int centreX = x * StepsPerPixel + StepsPerPixel / 2, centreY = y * StepsPerPixel + StepsPerPixel / 2;

                // The weight of a corner grows with the pixel's distance from the opposite edge. It is greatest at the corner.
                var weightA = SignedArea(b, c, centreX, centreY);
                var weightB = SignedArea(c, a, centreX, centreY);
                var weightC = SignedArea(a, b, centreX, centreY);
                var isWithin = weightA >= leastA && weightB >= leastB && weightC >= leastC;
                if (!isWithin) continue;

                // How much each corner counts at this pixel. With perspective, nearer corners count more.
                var share = new Vector3(weightA * a.Nearness, weightB * b.Nearness, weightC * c.Nearness);
                share /= Vector3.Sum(share);
                var uv = a.Uv * share.X + b.Uv * share.Y + c.Uv * share.Z;
                var tint = a.Tint * share.X + b.Tint * share.Y + c.Tint * share.Z;
                var pixel = (height - 1 - y) * width + x;
                if (settings.Shading.Kind == ShaderKind.CopyWindow)
                {
                    kept[pixel] = pixels[pixel];
                    continue;
                }
                var texel = settings.Shading.Kind == ShaderKind.DrawCopy
                    ? SoftTexture.Unpack(kept[pixel])
                    : texture?.Sample(uv) ?? Vector4.One;
                Blend(ref pixels[pixel], SoftShader.Shade(settings.Shading, texel, tint, uv), settings.Opaque);
            }
        }
    }

    private static void Blend(ref uint pixel, Vector4 color, bool opaque) =>
        pixel = SoftTexture.Pack(opaque ? color : color + SoftTexture.Unpack(pixel) * (1 - color.W)) | Solid;

    private static (int From, int To) ClippedPixelRange(long a, long b, long c, float clipFrom, float clipTo)
    {
        var lowest = Math.Min(a, Math.Min(b, c)) / StepsPerPixel;
        var highest = Math.Max(a, Math.Max(b, c)) / StepsPerPixel;
        return ((int)Math.Max(clipFrom, lowest), (int)Math.Min(clipTo, highest + 1));
    }

    // Twice the area of the triangle between an edge and a point. It is above 0 if the point is to the left of the edge, and
    // below 0 if the point is to the right.
    private static long SignedArea(in Corner from, in Corner to, long x, long y) =>
        (to.X - from.X) * (y - from.Y) - (to.Y - from.Y) * (x - from.X);

    // Two triangles may share an edge. A pixel exactly on this edge belongs only to the triangle for which it is a left or lower
    // edge.
    private static bool OwnsPixelsOn(in Corner from, in Corner to)
    {
        // Counter-clockwise, a left edge leads down, and a level lower edge leads to the right.
        var isLeft = to.Y < from.Y;
        var isLower = to.Y == from.Y && to.X > from.X;
        return isLeft || isLower;
    }

    private readonly record struct Corner(long X, long Y, Vector2 Uv, Vector4 Tint, float Nearness);
}
