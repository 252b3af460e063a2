using System.Runtime.CompilerServices;
using Raylib_cs;

namespace Yorunami.Engine;

/// <summary>
/// The textures that OpenGL holds. Each is handed over when it is first drawn, and freed once it was released or nothing refers
/// to it.
/// </summary>
internal sealed unsafe class GlTextures : IDisposable
{
    private const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;
    private const int BytesBetweenCollections = 16 << 20;

    // OpenGL draws a shrunken picture from one of its smaller copies. This moves OpenGL's choice towards the larger copies, in
    // percent of a step. Otherwise the copy may be smaller than the picture on the screen, which looks blurred.
    private const int CopyBiasPercent = -50;

    // The table forgets a texture that was collected, but the list still has its OpenGL id.
    private readonly ConditionalWeakTable<Texture, Upload> byTexture = [];
    private readonly List<Upload> uploads = [];
    private int bytesSinceCollection;
    private bool hadNewPicture;

    /// <summary>A decoded picture that will be drawn soon, and can be handed over before that.</summary>
    public Texture? Next { get; set; }

    /// <summary>
    /// Starts to decode the new pictures of a frame side by side. The first frame of a screen has many of them.
    /// </summary>
    public void StartDecodingNew(ReadOnlySpan<Batch> batches)
    {
        foreach (var batch in batches)
            if (batch.Settings.Texture is { } texture && !byTexture.TryGetValue(texture, out _)) texture.StartDecoding();
    }

    /// <summary>Hands a texture to OpenGL if it is new or has changed. Returns its OpenGL id.</summary>
    public uint HandOver(Texture? texture)
    {
        if (texture is null) return Rlgl.GetTextureIdDefault();
        if (!byTexture.TryGetValue(texture, out var upload))
        {
            upload = new Upload(new WeakReference<Texture>(texture), Load(texture), BytesOf(texture));
            byTexture.Add(texture, upload);
            uploads.Add(upload);
            bytesSinceCollection += upload.Bytes;
            hadNewPicture = true;
        }
        else
        {
            UpdateChangedRows(texture, upload.Id);
        }

        texture.RowsChangedSinceDrawn = default;
        return upload.Id;
    }

    /// <summary>
    /// Calls the garbage collector after many new pictures, or hands OpenGL the picture in <see cref="Next"/>. To be called after
    /// each frame's drawing.
    /// </summary>
    public void EndFrame()
    {
        // A frame with new pictures is slow enough already. So the collection waits for another frame, unless it is overdue.
        var most = hadNewPicture ? 2 * BytesBetweenCollections : BytesBetweenCollections;
        if (bytesSinceCollection >= most) CollectGarbage();
        else if (!hadNewPicture && Next is { IsGone: false }) HandOver(Next);

        Next = null;
        hadNewPicture = false;
    }

    public void FreeUnused()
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

    // OpenGL can free the textures of a closed screen only after the garbage collector has found them. The collector seldom runs
    // by itself, and tens of megabytes would pile up.
    private void CollectGarbage()
    {
        bytesSinceCollection = 0;
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: false);
    }

    private static void UpdateChangedRows(Texture texture, uint id)
    {
        var (from, to) = texture.RowsChangedSinceDrawn;
        if (from >= to) return;

        fixed (byte* rows = &texture.ReadPixels()[from * texture.Width * 4])
            Rlgl.UpdateTexture(id, 0, from, texture.Width, to - from, Format, rows);
    }

    private static int BytesOf(Texture texture) => texture.Width * texture.Height * 4;

    private static uint Load(Texture texture)
    {
        uint id;
        int width = texture.Width, height = texture.Height;
        var levels = texture.Mipmaps ? MipChain.LevelsOf(width, height) : 1;
        using var picture = texture.PixelsToDraw();

        // Without a display card, the driver keeps textures in the program's memory. It takes memory for the picture alone first,
        // and then again for the picture with its smaller copies.
        NativeHeap.MakeRoom(2 * picture.Length);
        fixed (byte* pixels = picture.Bytes) id = Rlgl.LoadTexture(pixels, width, height, Format, levels);
        var wrap = texture.Repeat ? Rlgl.TEXTURE_WRAP_REPEAT : Rlgl.TEXTURE_WRAP_CLAMP;
        var shrink = texture.Mipmaps ? Rlgl.TEXTURE_FILTER_LINEAR_MIP_NEAREST : Rlgl.TEXTURE_FILTER_LINEAR;
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, wrap);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, wrap);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, shrink);

        // The only picture that repeats is the floor of a stage. It isn't made sharper, and so looks softer in the distance.
        if (texture.Mipmaps && !texture.Repeat) Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIPMAP_BIAS_RATIO, CopyBiasPercent);
        return id;
    }

    private sealed record Upload(WeakReference<Texture> Texture, uint Id, int Bytes);
}
