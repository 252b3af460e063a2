using System.Runtime.CompilerServices;
using Raylib_cs;

namespace Yorunami.Engine;

/// <summary>The textures on the display card: each goes there when first drawn, and leaves once released or forgotten.</summary>
internal sealed unsafe class GlTextures : IDisposable
{
    private const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;
    private const int BytesBetweenCollections = 16 << 20;

    // The smaller copy next to the size on the screen may be the smaller one, which looks blurred.
    private const int SharperByPercent = -50;

    private readonly ConditionalWeakTable<Texture, Upload> byTexture = [];
    private readonly List<Upload> uploads = [];
    private int takenOver;
    private bool hasBrought;

    /// <summary>A decoded picture that will be drawn soon.</summary>
    public Texture? Next { get; set; }

    /// <summary>The first frame of a screen brings many new pictures: they are decoded side by side.</summary>
    public void Expect(ReadOnlySpan<Batch> batches)
    {
        foreach (var batch in batches)
            if (batch.Settings.Texture is { } texture && !byTexture.TryGetValue(texture, out _)) texture.ReadAhead();
    }

    public uint IdOf(Texture? texture)
    {
        if (texture is null) return Rlgl.GetTextureIdDefault();
        if (!byTexture.TryGetValue(texture, out var upload))
        {
            upload = new Upload(new WeakReference<Texture>(texture), Load(texture), BytesOf(texture));
            byTexture.Add(texture, upload);
            uploads.Add(upload);
            takenOver += upload.Bytes;
            hasBrought = true;
        }
        else if (texture.ChangedRows is var (from, to) && to > from)
        {
            fixed (byte* rows = &texture.ReadPixels()[from * texture.Width * 4])
                Rlgl.UpdateTexture(upload.Id, 0, from, texture.Width, to - from, Format, rows);
        }
        texture.ChangedRows = default;
        return upload.Id;
    }

    /// <summary>After a frame's drawing: does what can wait for a frame that has brought no pictures itself.</summary>
    public void EndFrame()
    {
        if (takenOver >= (hasBrought ? 2 : 1) * BytesBetweenCollections) CollectPixels();
        else if (!hasBrought && Next is { IsGone: false }) _ = IdOf(Next);
        (Next, hasBrought) = (null, false);
    }

    public void Sweep()
    {
        for (var i = uploads.Count - 1; i >= 0; i--)
        {
            if (uploads[i].Texture.TryGetTarget(out var texture) && !texture.IsGone) continue;
            Rlgl.UnloadTexture(uploads[i].Id);
            NativeHeap.NoteFreed(uploads[i].Bytes);
            uploads.RemoveAt(i);
        }
    }

    public void Dispose()
    {
        foreach (var upload in uploads) Rlgl.UnloadTexture(upload.Id);
    }

    // Pixels that the display has taken over are garbage, and so are the textures of closed screens. The collector seldom
    // comes by for objects of their size, and would let tens of megabytes pile up.
    private void CollectPixels()
    {
        takenOver = 0;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    private static int BytesOf(Texture texture) => texture.Width * texture.Height * 4;

    private static uint Load(Texture texture)
    {
        uint id;
        var (width, height) = (texture.Width, texture.Height);
        var levels = texture.Mipmaps ? MipChain.LevelsOf(width, height) : 1;
        using var picture = texture.PixelsToDraw();
        NativeHeap.MakeRoom(2 * picture.Length);
        fixed (byte* pixels = picture.Bytes) id = Rlgl.LoadTexture(pixels, width, height, Format, levels);
        var wrap = texture.Repeat ? Rlgl.TEXTURE_WRAP_REPEAT : Rlgl.TEXTURE_WRAP_CLAMP;
        var shrink = texture.Mipmaps ? Rlgl.TEXTURE_FILTER_LINEAR_MIP_NEAREST : Rlgl.TEXTURE_FILTER_LINEAR;
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, wrap);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, wrap);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, shrink);
        if (texture.Mipmaps && !texture.Repeat) Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIPMAP_BIAS_RATIO, SharperByPercent);
        return id;
    }

    private sealed record Upload(WeakReference<Texture> Texture, uint Id, int Bytes);
}
