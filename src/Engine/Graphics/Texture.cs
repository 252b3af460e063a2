namespace Yorunami.Engine;

/// <summary>
/// Premultiplied RGBA pixels, top row first. They are asked for only when the texture is first drawn,
/// so a headless host never decodes them.
/// </summary>
public sealed class Texture(int width, int height, Func<byte[]> readPixels) : Asset, IAssetKind<Texture>
{
    private const int FewestPixelsOfALargeOne = 200_000;

    private Func<PixelBlock>? make;
    private Task<PixelBlock>? reading;
    private bool wasDrawn;

    public static string Extension => ".png";

    public int Width => width;
    public int Height => height;

    /// <summary>Tiles the picture where texture places go beyond 0 to 1.</summary>
    public bool Repeat { get; set; }

    /// <summary>Keeps smaller copies, for a picture that is seen much smaller or at a slant.</summary>
    public bool Mipmaps { get; set; }

    /// <summary>The rows that have changed since a painter last took them.</summary>
    internal (int From, int To) ChangedRows { get; set; }

    // Without a window a picture is the exception.
    private bool IsAtHand => wasDrawn || !HostWindow.IsOpen;

    public static Texture Read(AssetSource source) =>
        Pictures.Decode(source.Bytes) ?? throw new InvalidDataException("no picture");

    public byte[] ReadPixels() => readPixels();

    /// <summary>A texture whose pixels are made anew whenever somebody asks for them.</summary>
    internal static Texture Made(int width, int height, Func<PixelBlock> make) =>
        new(width, height, () => make().MoveToArray()) { make = make };

    /// <summary>Has the picture decoded beside the frames, and says whether drawing it would no longer wait for that.</summary>
    public bool Prepare()
    {
        if (IsAtHand) return true;
        ReadAhead();
        return reading!.IsCompleted;
    }

    /// <summary>
    /// Has the picture decoded beside the frames, and then brought to the display by one that brings no other. It is asked in
    /// each frame, and says whether drawing the picture costs no more than it always will.
    /// </summary>
    public bool Fetch()
    {
        if (IsAtHand) return true;
        if (Prepare()) Host.Provided<HostWindow>()!.Textures.Next = this;
        return false;
    }

    /// <summary>What takes as long as a frame to decode gets a start while its screen is still being built.</summary>
    internal void PrepareIfLarge()
    {
        if (width * height >= FewestPixelsOfALargeOne) Prepare();
    }

    /// <summary>Starts to decode or paint the pixels on another thread, for the next <see cref="PixelsToDraw"/>.</summary>
    internal void ReadAhead() => reading ??= Task.Run(() => WithSmallerCopies(NewPixels()));

    /// <summary>
    /// With <see cref="Mipmaps"/> the smaller copies follow. What can't be read is logged and stays clear; the frame goes on.
    /// </summary>
    internal PixelBlock PixelsToDraw()
    {
        wasDrawn = true;
        try
        {
            var pixels = Interlocked.Exchange(ref reading, null)?.GetAwaiter().GetResult() ?? NewPixels();
            return pixels.Length >= width * height * 4 ? WithSmallerCopies(pixels) : throw new InvalidDataException("too few pixels");
        }
        catch (Exception error)
        {
            EngineLog.Exception(error, $"picture {Name}");
            return WithSmallerCopies(new PixelBlock(width * height * 4).Clear());
        }
    }

    /// <summary>For a texture whose pixels won't change any more: they go once a display has them all.</summary>
    internal void LetGoOfShownPixels()
    {
        if (ChangedRows == default) readPixels = () => [];
    }

    /// <summary>For a texture that keeps its pixels: hands them out for writing into some rows.</summary>
    internal byte[] ChangeRows(int first, int count)
    {
        var (from, to) = ChangedRows;
        ChangedRows = from == to ? (first, first + count) : (Math.Min(from, first), Math.Max(to, first + count));
        return readPixels();
    }

    // The copies of a large sheet take as long as a frame, so they are made where it is decoded. They may be wanted only later.
    private PixelBlock WithSmallerCopies(PixelBlock pixels)
    {
        if (!Mipmaps || pixels.Length != width * height * 4) return pixels;
        using (pixels) return MipChain.Of(pixels.Bytes, width, height);
    }

    private PixelBlock NewPixels() => make?.Invoke() ?? PixelBlock.CopyOf(readPixels());
}
