using System.Runtime.InteropServices;
using Raylib_cs;

namespace Yorunami.Engine;

/// <summary>A copy of what the window shows, which is needed while something fades over it.</summary>
internal sealed unsafe class GlCopy : IDisposable
{
    // OpenGL's GL_DRAW_FRAMEBUFFER and GL_COLOR_BUFFER_BIT, which the library doesn't define.
    private const uint DrawFramebuffer = 0x8CA9;
    private const int ColorBufferBit = 0x4000;

    private uint framebuffer;
    private int width, height;
    private bool wasTaken;

    /// <summary>The id of a texture as large as the window, in which each pixel is where the window has it.</summary>
    public uint Texture { get; private set; }

    /// <param name="area">The part in pixels, from the viewport's lower left.</param>
    public void Take(Rect area, Rect viewport)
    {
        wasTaken = true;
        Fit((int)viewport.Max.X, (int)viewport.Max.Y);
        var part = Rect.Between(viewport.Min + area.Min, viewport.Min + area.Max).Intersect(viewport);
        int left = (int)part.X, bottom = (int)part.Y;
        int right = (int)MathF.Ceiling(part.Max.X), top = (int)MathF.Ceiling(part.Max.Y);
        Rlgl.BindFramebuffer(DrawFramebuffer, framebuffer);
        Blit(left, bottom, right, top, left, bottom, right, top, ColorBufferBit);
        Rlgl.BindFramebuffer(DrawFramebuffer, 0);
    }

    /// <summary>To be called after all batches are drawn.</summary>
    public void ReleaseUnlessTaken()
    {
        if (!wasTaken) Dispose();
        wasTaken = false;
    }

    public void Dispose()
    {
        if (framebuffer == 0) return;
        Rlgl.UnloadFramebuffer(framebuffer);
        Rlgl.UnloadTexture(Texture);
        framebuffer = 0;
        Texture = 0;
    }

    // The binding has this function without its parameters.
    [DllImport("raylib", EntryPoint = "rlBlitFramebuffer")]
    private static extern void Blit(
        int left, int bottom, int right, int top, int newLeft, int newBottom, int newRight, int newTop, int buffers);

    private void Fit(int newWidth, int newHeight)
    {
        if (framebuffer != 0 && (width, height) == (newWidth, newHeight)) return;
        Dispose();
        width = newWidth;
        height = newHeight;
        Texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        framebuffer = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(
            framebuffer, Texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
    }
}
