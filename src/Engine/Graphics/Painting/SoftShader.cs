/*
 * Computes the colour of one pixel from its texel, its tint and the values of the shading. Shade
 * picks the formula, and both Figure and Shine end in Whiten. Without a texture the rasteriser
 * passes a white texel, so Untextured needs no case here.
 */
namespace Yorunami.Engine;

/// <summary>The shaders of <see cref="GlShader"/>, for the processor.</summary>
internal static class SoftShader
{
    private static readonly Vector3 Luminance = new(0.299f, 0.587f, 0.114f);

    public static Vector4 Shade(in Shading shading, Vector4 texel, Vector4 tint, Vector2 uv) => shading.Kind switch
    {
        ShaderKind.Figure => Figure(shading.Values, texel) * tint,
        ShaderKind.Shine => Shine(shading.Values, shading.Region, texel * tint, uv),
        ShaderKind.Silhouette => texel.W * shading.Values * tint,
        _ => texel * tint,
    };

    private static Vector4 Figure(Vector4 values, Vector4 texel)
    {
        var grey = new Vector4(new Vector3(Vector3.Dot(texel.AsVector3(), Luminance)), texel.W);
        return Whiten(Vector4.Lerp(texel, grey, values.Y), values.X);
    }

    private static Vector4 Shine(Vector4 values, Vector4 region, Vector4 texel, Vector2 uv)
    {
        var at = (uv - region.AsVector2()) / new Vector2(region.Z, region.W);
        // With direction (1, 0), place 0.5 and width 0.2, a pixel at 0.55 gets the band 0.5, and
        // so is whitened by 0.4.
        var band = 1 - Math.Abs(values.X * at.X + values.Y * (1 - at.Y) - values.Z) * 2 / Math.Max(values.W, 0.001f);
        return Whiten(texel, 0.8f * Math.Clamp(band, 0, 1));
    }

    private static Vector4 Whiten(Vector4 texel, float share) => Vector4.Lerp(texel, new Vector4(texel.W), share);
}
