namespace Yorunami.Engine;

/// <summary>A picture as pixels. They are read or decoded only when the texture is about to be drawn.</summary>
/// <param name="readPixels">
/// Gives the pixels: four bytes each (red, green, blue, alpha), multiplied with the alpha, top row first. If this is the same
/// array each time, the texture keeps its pixels, and they can be changed.
/// </param>
public sealed class Texture(int width, int height, Func<byte[]> readPixels) : Asset, IAssetKind<Texture>
{
    // From this many pixels on, a picture counts as large: decoding it takes as long as a frame.
    private const int PixelsOfALargePicture = 200_000;

    // Set if the pixels are made anew each time. They then go to OpenGL without an array in between.
    private Func<PixelBlock>? makePixels;
    private Task<PixelBlock>? decoding;
    private bool wasDrawn;

    public static string Extension => ".png";

    public int Width => width;
    public int Height => height;

    /// <summary>Whether the picture is repeated beyond its edges. Otherwise the pixels at the edges go on there.</summary>
    public bool Repeat { get; set; }

    /// <summary>Whether smaller copies are made, for a picture that is shown much smaller or at a slant.</summary>
    public bool Mipmaps { get; set; }

    internal (int From, int To) RowsChangedSinceDrawn { get; set; }

    // Without a window, pictures are hardly ever drawn, so none is decoded ahead.
    private bool NeedsNoDecoding => wasDrawn || !HostWindow.IsOpen;

    public static Texture Read(AssetSource source) =>
        Pictures.Decode(source.Bytes) ?? throw new InvalidDataException("no picture");

    public byte[] ReadPixels() => readPixels();

    /// <summary>A texture whose pixels are made anew each time they are needed.</summary>
    internal static Texture Made(int width, int height, Func<PixelBlock> makePixels) =>
        new(width, height, () => makePixels().MoveToArray()) { makePixels = makePixels };

    /// <summary>
    /// Starts to decode the picture on another thread, while the frames go on. Returns whether the picture is ready, so that
    /// drawing it doesn't have to wait.
    /// </summary>
    public bool StartDecoding()
    {
        if (NeedsNoDecoding) return true;
        decoding ??= Task.Run(() => WithSmallerCopies(NewPixels()));
        return decoding.IsCompleted;
    }

    /// <summary>
    /// Decodes the picture on another thread, and then hands it to OpenGL in a frame that has no other new picture. To be called
    /// in every frame until it returns true. From then on the picture can be drawn without any delay.
    /// </summary>
    public bool BringToGraphics()
    {
        if (NeedsNoDecoding) return true;
        var isDecoded = StartDecoding();
        if (isDecoded) Host.Provided<HostWindow>()!.Textures.Next = this;
        return false;
    }

    /// <summary>Starts to decode a large picture, to be called while its screen is still being built.</summary>
    internal void StartDecodingIfLarge()
    {
        if (width * height >= PixelsOfALargePicture) StartDecoding();
    }

    /// <summary>
    /// The pixels to hand to OpenGL. With <see cref="Mipmaps"/>, those of the smaller copies follow. A picture that can't be read
    /// is logged, and drawn clear.
    /// </summary>
    internal PixelBlock PixelsToDraw()
    {
        wasDrawn = true;
        try
        {
            var pixels = TakeDecodedPixels() ?? NewPixels();
            if (pixels.Length < width * height * 4) throw new InvalidDataException("too few pixels");
            return WithSmallerCopies(pixels);
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, $"picture {Name}");
            return WithSmallerCopies(new PixelBlock(width * height * 4).Clear());
        }
    }

    /// <summary>
    /// Frees the pixels if OpenGL has them all by now. Otherwise it does nothing, and has to be called again later. Only for a
    /// texture that was changed before it was first drawn, and won't change any more.
    /// </summary>
    internal void LetGoOfShownPixels()
    {
        var isHandedOver = RowsChangedSinceDrawn == default;
        if (isHandedOver) readPixels = () => [];
    }

    /// <summary>
    /// Marks some rows as changed. Returns all pixels, so that the caller can change these rows in them. Only for a texture that
    /// keeps its pixels.
    /// </summary>
    internal byte[] ChangeRows(int first, int count)
    {
        var (from, to) = RowsChangedSinceDrawn;
        var hadChanges = from != to;
        RowsChangedSinceDrawn = hadChanges ? (Math.Min(from, first), Math.Max(to, first + count)) : (first, first + count);
        return readPixels();
    }

    private PixelBlock? TakeDecodedPixels()
    {
        var decoded = Interlocked.Exchange(ref decoding, null);
        return decoded?.GetAwaiter().GetResult();
    }

    private PixelBlock WithSmallerCopies(PixelBlock pixels)
    {
        // A longer block has its copies already, and a shorter one is refused when the texture is drawn.
        if (!Mipmaps || pixels.Length != width * height * 4) return pixels;
        using (pixels) return MipChain.Of(pixels.Bytes, width, height);
    }

    private PixelBlock NewPixels() => makePixels?.Invoke() ?? PixelBlock.CopyOf(readPixels());
}
