namespace Yorunami.Engine;

/// <summary>A shader with its values, as the rasterisers need them.</summary>
/// <param name="Region">The corner and the size of the part of the texture that is drawn. Only the shine needs it.</param>
internal readonly record struct Shading(ShaderKind Kind, Vector4 Values = default, Vector4 Region = default)
{
    public static Shading Of(Material? material) => material?.Shader switch
    {
        Shaders.Grey => Figure(new Vector4(0, 1, 0, 0)),
        Shaders.Figure => Figure(new Vector4(material.Get("White"), material.Get("Grey"), 0, 0)),
        Shaders.Shine => new Shading(
            ShaderKind.Shine,
            new Vector4(material.Get("_X"), material.Get("_Y"), material.Get("_StartPoint"), material.Get("_Width"))),
        Shaders.Whitening => Silhouette(material.GetColor("_Color")),
        _ => default,
    };

    public Shading FittedTo(Texture? texture, ReadOnlySpan<Vertex> vertices)
    {
        if (Kind == ShaderKind.Plain && texture is null) return new Shading(ShaderKind.Untextured);
        if (Kind != ShaderKind.Shine) return this;

        var min = vertices[0].Uv;
        var max = min;
        foreach (var vertex in vertices)
        {
            min = Vector2.Min(min, vertex.Uv);
            max = Vector2.Max(max, vertex.Uv);
        }

        // Never 0, since the shader divides by the size.
        var size = Vector2.Max(max - min, new Vector2(1e-6f));
        return this with { Region = new Vector4(min, size.X, size.Y) };
    }

    // The shader needs the fill with its red, green and blue already multiplied by its alpha.
    private static Shading Silhouette(Color fill) =>
        new(ShaderKind.Silhouette, new Vector4(fill.R, fill.G, fill.B, 1) * fill.A);

    // If both values are 0, the plain shader gives the same picture, and is faster.
    private static Shading Figure(Vector4 values) => values == default ? default : new Shading(ShaderKind.Figure, values);
}
