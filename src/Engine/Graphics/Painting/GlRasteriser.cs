using Raylib_cs;

namespace Yorunami.Engine;

/// <summary>Draws batches into the window with OpenGL.</summary>
internal sealed unsafe class GlRasteriser : IRasteriser, IDisposable
{
    private readonly GlShader?[] shaders = new GlShader[Enum.GetValues<ShaderKind>().Length];
    private readonly uint vertexArray, vertexBuffer, indexBuffer;
    private readonly GlCopy copy = new();

    public GlRasteriser()
    {
        vertexArray = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(vertexArray);
        vertexBuffer = Rlgl.LoadVertexBuffer(null, BatchList.MostVertices * sizeof(Vertex), true);
        DescribeVertices();
        indexBuffer = Rlgl.LoadVertexBufferElement(null, BatchList.MostIndices * sizeof(ushort), true);
        Rlgl.DisableVertexArray();
        Rlgl.DisableBackfaceCulling();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
    }

    public GlTextures Textures { get; } = new();

    /// <summary>The part of the window that shows the screen, in pixels from the window's lower left.</summary>
    public Rect Viewport { get; set; }

    /// <summary>Tells OpenGL how the fields of a <see cref="Vertex"/> are laid out in the buffer that is bound.</summary>
    public static void DescribeVertices()
    {
        // In the order of the fields: position, place in the texture, colour and distance. GlShader names the attributes by the
        // same numbers. The offsets are in bytes.
        Describe(attribute: 0, count: 2, Rlgl.FLOAT, offset: 0);
        Describe(attribute: 1, count: 2, Rlgl.FLOAT, offset: 8);
        Describe(attribute: 2, count: 4, Rlgl.UNSIGNED_BYTE, offset: 16);
        Describe(attribute: 3, count: 1, Rlgl.FLOAT, offset: 20);
    }

    public void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, ReadOnlySpan<Batch> batches, float pixelScale)
    {
        Textures.StartDecodingNew(batches);
        Rlgl.EnableVertexArray(vertexArray);
        fixed (Vertex* data = vertices) Rlgl.UpdateVertexBuffer(vertexBuffer, data, vertices.Length * sizeof(Vertex), 0);
        fixed (ushort* data = indices) Rlgl.UpdateVertexBufferElements(indexBuffer, data, indices.Length * sizeof(ushort), 0);
        Rlgl.Viewport((int)Viewport.X, (int)Viewport.Y, (int)Viewport.Width, (int)Viewport.Height);
        Rlgl.EnableScissorTest();

        // The factors from screen units to those of OpenGL, in which the viewport is 2 wide and 2 high. The shader takes four
        // numbers, but uses only the first two.
        var view = new Vector4(new Vector2(2 * pixelScale) / Viewport.Size, 0, 0);
        for (var i = 0; i < batches.Length; i++)
        {
            var shading = batches[i].Settings.Shading;
            if (shading.Kind == ShaderKind.CopyWindow)
            {
                CopyWindowUnder(vertices, indices.Slice(batches[i].FirstIndex, batches[i].IndexCount), pixelScale);
                continue;
            }
            if (i == 0 || shading != batches[i - 1].Settings.Shading) ShaderOf(shading.Kind).Use(view, shading);
            Apply(batches[i].Settings);
            Rlgl.DrawVertexArrayElements(batches[i].FirstIndex, batches[i].IndexCount, null);
        }
        Rlgl.DisableScissorTest();
        Rlgl.EnableColorBlend();
        Rlgl.DisableVertexArray();
        copy.ReleaseUnlessTaken();
    }

    public void Dispose()
    {
        foreach (var shader in shaders) shader?.Dispose();
        Textures.Dispose();
        copy.Dispose();
        Rlgl.UnloadVertexBuffer(vertexBuffer);
        Rlgl.UnloadVertexBuffer(indexBuffer);
        Rlgl.UnloadVertexArray(vertexArray);

        // The library remembers the last blend mode, even when the next window opens. Without this change of mode, it would skip
        // the constructor's SetBlendMode there.
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    private GlShader ShaderOf(ShaderKind kind) => shaders[(int)kind] ??= new GlShader(kind);

    private void Apply(in BatchSettings settings)
    {
        if (settings.Opaque) Rlgl.DisableColorBlend();
        else Rlgl.EnableColorBlend();
        var corner = Viewport.Min + settings.Clip.Min;
        Rlgl.Scissor((int)corner.X, (int)corner.Y, (int)settings.Clip.Width, (int)settings.Clip.Height);
        Rlgl.EnableTexture(settings.Shading.Kind == ShaderKind.DrawCopy ? copy.Texture : Textures.HandOver(settings.Texture));
    }

    private void CopyWindowUnder(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<ushort> indices, float pixelScale)
    {
        // Otherwise OpenGL would copy only what lies within the clip of the batch before.
        Rlgl.DisableScissorTest();
        for (var i = 0; i < indices.Length; i += 6)
        {
            // The first and the third index of a quad are opposite corners.
            var area = Rect.Between(vertices[indices[i]].Position * pixelScale, vertices[indices[i + 2]].Position * pixelScale);
            copy.Take(area, Viewport);
        }
        Rlgl.EnableScissorTest();
    }

    private static void Describe(uint attribute, int count, int type, int offset)
    {
        // The shader gets bytes as numbers from 0 to 1.
        var isNormalised = type == Rlgl.UNSIGNED_BYTE;
        Rlgl.SetVertexAttribute(attribute, count, type, isNormalised, sizeof(Vertex), offset);
        Rlgl.EnableVertexAttribute(attribute);
    }
}
