using System.Runtime.InteropServices;

namespace Yorunami.Engine;

/// <summary>
/// Draws without a display, by the display card's rules, so that a headless host's picture is what a window would show.
/// </summary>
internal sealed class SoftRasteriser(int width, int height) : IRasteriser
{
    /// <summary>
    /// Corners snap to 256ths of a pixel: with whole numbers, triangles that share an edge share no pixel and leave no gap.
    /// </summary>
    private const int Grid = 256;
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
                var (a, b, c) =
                    (CornerOf(vertices[indices[i]]), CornerOf(vertices[indices[i + 1]]), CornerOf(vertices[indices[i + 2]]));
                var area = Edge(a, b, c.X, c.Y);
                if (area > 0) Fill(a, b, c, settings, texture);
                else if (area < 0) Fill(a, c, b, settings, texture);
            }
        }

        Corner CornerOf(Vertex vertex)
        {
            var at = Vector2.Round(Vector2.Clamp(vertex.Position * pixelScale, new Vector2(-FarOff), new Vector2(FarOff)) * Grid);
            return new Corner((long)at.X, (long)at.Y, vertex.Uv, SoftTexture.Unpack(vertex.Color), 1 / vertex.Distance);
        }
    }

    private SoftTexture SoftCopyOf(Texture texture) =>
        textures.TryGetValue(texture, out var copy) ? copy : textures[texture] = new SoftTexture(texture);

    /// <summary>Fills a counter-clockwise triangle.</summary>
    private void Fill(in Corner a, in Corner b, in Corner c, in BatchSettings settings, SoftTexture? texture)
    {
        var (left, right) = Reach(a.X, b.X, c.X, settings.Clip.X, settings.Clip.Max.X);
        var (foot, top) = Reach(a.Y, b.Y, c.Y, settings.Clip.Y, settings.Clip.Max.Y);
        var (biasA, biasB, biasC) = (Bias(b, c), Bias(c, a), Bias(a, b));
        for (var y = foot; y < top; y++)
        {
            for (var x = left; x < right; x++)
            {
                var (centreX, centreY) = (x * Grid + Grid / 2, y * Grid + Grid / 2);
                var (toA, toB, toC) = (Edge(b, c, centreX, centreY), Edge(c, a, centreX, centreY), Edge(a, b, centreX, centreY));
                if (toA < biasA || toB < biasB || toC < biasC) continue;

                var share = new Vector3(toA * a.Nearness, toB * b.Nearness, toC * c.Nearness);
                share /= Vector3.Sum(share);
                var uv = a.Uv * share.X + b.Uv * share.Y + c.Uv * share.Z;
                var tint = a.Tint * share.X + b.Tint * share.Y + c.Tint * share.Z;
                var pixel = (height - 1 - y) * width + x;
                if (settings.Shading.Kind == ShaderKind.Keep)
                {
                    kept[pixel] = pixels[pixel];
                    continue;
                }
                var texel = settings.Shading.Kind == ShaderKind.Kept
                    ? SoftTexture.Unpack(kept[pixel])
                    : texture?.Sample(uv) ?? Vector4.One;
                Blend(ref pixels[pixel], SoftShader.Shade(settings.Shading, texel, tint, uv), settings.Opaque);
            }
        }
    }

    private static void Blend(ref uint pixel, Vector4 color, bool opaque) =>
        pixel = SoftTexture.Pack(opaque ? color : color + SoftTexture.Unpack(pixel) * (1 - color.W)) | Solid;

    private static (int From, int To) Reach(long a, long b, long c, float min, float max) =>
        ((int)Math.Max(min, Math.Min(a, Math.Min(b, c)) / Grid), (int)Math.Min(max, Math.Max(a, Math.Max(b, c)) / Grid + 1));

    private static long Edge(in Corner from, in Corner to, long x, long y) =>
        (to.X - from.X) * (y - from.Y) - (to.Y - from.Y) * (x - from.X);

    /// <summary>A pixel exactly on an edge belongs to the triangle whose left or lower edge it is.</summary>
    private static int Bias(in Corner from, in Corner to) => to.Y < from.Y || (to.Y == from.Y && to.X > from.X) ? 0 : 1;

    private readonly record struct Corner(long X, long Y, Vector2 Uv, Vector4 Tint, float Nearness);
}
