namespace Yorunami.Engine;

/// <summary>A material's values at one moment, as the rasterisers take them.</summary>
/// <param name="Region">For the shine: the corner and size of the part of the texture that is drawn.</param>
internal readonly record struct Shading(ShaderKind Kind, Vector4 Values = default, Vector4 Region = default)
{
    public static Shading Of(Material? material) => material?.Shader switch
    {
        Shaders.Grey => Figure(new Vector4(0, 1, 0, 0)),
        Shaders.Figure => Figure(new Vector4(material.Get("White"), material.Get("Grey"), 0, 0)),
        Shaders.Shine => new Shading(
            ShaderKind.Shine,
            new Vector4(material.Get("_X"), material.Get("_Y"), material.Get("_StartPoint"), material.Get("_Width"))),
        Shaders.Whitening when material.GetColor("_Color") is var fill =>
            new Shading(ShaderKind.Silhouette, new Vector4(fill.R, fill.G, fill.B, 1) * fill.A),
        _ => default,
    };

    public Shading Over(Texture? texture, ReadOnlySpan<Vertex> vertices)
    {
        if (Kind == ShaderKind.Plain && texture is null) return new Shading(ShaderKind.Untextured);
        if (Kind != ShaderKind.Shine) return this;
        var (min, max) = (vertices[0].Uv, vertices[0].Uv);
        foreach (var vertex in vertices) (min, max) = (Vector2.Min(min, vertex.Uv), Vector2.Max(max, vertex.Uv));
        var size = Vector2.Max(max - min, new Vector2(1e-6f));
        return this with { Region = new Vector4(min, size.X, size.Y) };
    }

    private static Shading Figure(Vector4 values) => values == default ? default : new Shading(ShaderKind.Figure, values);
}
