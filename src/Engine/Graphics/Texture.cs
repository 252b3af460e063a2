namespace Yorunami.Engine;

/// <summary>
/// Premultiplied RGBA pixels, top row first. They are asked for only when the texture is first drawn,
/// so a headless host never decodes them.
/// </summary>
public sealed class Texture(int width, int height, Func<byte[]> readPixels) : Asset
{
    public int Width => width;
    public int Height => height;

    public byte[] ReadPixels() => readPixels();
}
