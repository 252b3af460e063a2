/*
 * Holds one texture's pixels in an array and mixes the four nearest to a point into one colour.
 * Pack and Unpack convert between a uint, with red in its lowest byte, and channels from 0 to 1.
 */
using System.Runtime.InteropServices;

namespace Yorunami.Engine;

/// <summary>Reads colours from a texture as OpenGL does, but without smaller copies of it.</summary>
internal sealed class SoftTexture(Texture texture)
{
    private readonly byte[] pixels = texture.PixelsToDraw().MoveToArray();

    public static Vector4 Unpack(uint color) =>
        new Vector4((byte)color, (byte)(color >> 8), (byte)(color >> 16), color >> 24) / 255;

    public static uint Pack(Vector4 color)
    {
        // The cast cuts off the fraction, so the added 0.5 rounds to the nearest number.
        var bytes = Vector4.Clamp(color, Vector4.Zero, Vector4.One) * 255 + new Vector4(0.5f);
        return (uint)bytes.X | (uint)bytes.Y << 8 | (uint)bytes.Z << 16 | (uint)bytes.W << 24;
    }

    public Vector4 Sample(Vector2 uv)
    {
        // Pixel centres lie at halves. In a texture 4 wide, 0.5 gives 1.5, so pixels 1 and 2 count
        // equally.
        float x = uv.X * texture.Width - 0.5f, y = uv.Y * texture.Height - 0.5f;
        int left = (int)MathF.Floor(x), top = (int)MathF.Floor(y);
        var upper = Vector4.Lerp(At(left, top), At(left + 1, top), x - left);
        var lower = Vector4.Lerp(At(left, top + 1), At(left + 1, top + 1), x - left);
        return Vector4.Lerp(upper, lower, y - top);
    }

    private Vector4 At(int x, int y)
    {
        var index = Inside(y, texture.Height) * texture.Width + Inside(x, texture.Width);
        return Unpack(MemoryMarshal.Cast<byte, uint>(pixels)[index]);
    }

    /// <summary>
    /// The remainder of a negative index is negative, hence the added count. With 4 pixels, -1
    /// becomes 3 if the texture repeats, and otherwise 0.
    /// </summary>
    private int Inside(int index, int count) =>
        texture.Repeat ? (index % count + count) % count : Math.Clamp(index, 0, count - 1);
}
