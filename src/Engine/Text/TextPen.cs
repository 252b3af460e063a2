namespace Yorunami.Engine;

/// <summary>Makes the quads of an arranged text, in layers: shadow, outer rim, rim, fill.</summary>
internal readonly struct TextPen
{
    // At the top and at the foot of a character, this share of its height has a plain colour. The gradient runs in between.
    private const float GradientMargin = 0.09f;

    // Up to this text size, glyphs are drawn at double size while the text is enlarged. Larger glyphs are only stretched. They
    // look good enough, and drawing them at double size would take a whole frame.
    private const float LargestDoubled = 60;

    // With less alpha than this, nobody notices that a letter appears a frame late.
    private const float HardlyVisibleAlpha = 0.4f;

    private readonly TextLayout layout;
    private readonly TextPrint print;
    private readonly Painter painter;
    private readonly Matrix3x2 toScreen;
    private readonly Color tint;
    private readonly float pixelsPerUnit;

    // Whether the glyphs are neither turned nor stretched. Then they are moved to whole pixels, which keeps them sharp.
    private readonly bool standsOnPixels;

    public TextPen(TextLayout layout, TextPrint print, Painter painter, Matrix3x2 toScreen, Color tint)
    {
        this.layout = layout;
        this.print = print;
        this.painter = painter;
        this.toScreen = toScreen;
        this.tint = tint;

        // A text that grows would fill the cache if its glyphs were drawn anew at each size. So they are drawn at only three
        // sizes, and stretched to the sizes in between.
        var zoom = new Vector2(toScreen.M21, toScreen.M22).Length();
        var largestZoom = layout.Style.Size > LargestDoubled ? 1 : 2;
        var rasterZoom = zoom switch { < 0.6f => 0.5f, < 1.2f => 1, _ => largestZoom };
        pixelsPerUnit = painter.PixelScale * rasterZoom;
        standsOnPixels =
            Math.Abs(toScreen.M11 - rasterZoom) + Math.Abs(toScreen.M22 - rasterZoom) + Math.Abs(toScreen.M12) < 0.001f;
    }

    public void MakeQuads()
    {
        print.Clear();
        var style = layout.Style;
        var outermost = style.OuterRim > 0 ? style.OuterRimColor : style.RimColor;
        if (style.Shadow != 0) AddLayer(Math.Max(style.Rim, style.OuterRim), outermost, style.Shadow);
        if (style.OuterRim > 0) AddLayer(style.OuterRim, style.OuterRimColor, drop: 0);
        if (style.Rim > 0) AddLayer(style.Rim, style.RimColor, drop: 0);
        AddLayer(stroke: 0, ink: null, drop: 0);

        // While the text fades in, letters may be missing. So the quads aren't kept, but made again in the next frame.
        if (tint.A >= HardlyVisibleAlpha) print.MarkComplete(painter, toScreen, tint);
    }

    // Without a colour, the characters have their own.
    private void AddLayer(float stroke, Color? ink, float drop)
    {
        var characters = layout.ReadOnlyQuads;
        var letters = layout.Letters;
        for (var i = 0; i < characters.Length; i++)
        {
            if (letters[i].Glyph is null || letters[i].IsBlank) continue;

            // While a text appears letter by letter, the letters still to come are transparent.
            var quad = characters[i];
            if (quad.Box.Height <= 0 || quad.TopColor.A + quad.FootColor.A <= 0) continue;

            if (ink is { } color) quad.TopColor = quad.FootColor = color.WithAlpha(color.A * quad.TopColor.A);
            quad.Box = quad.Box with { Y = quad.Box.Y - drop };
            AddLetter(letters[i], quad, stroke);
        }
    }

    private void AddLetter(in Letter letter, in CharacterQuad quad, float stroke)
    {
        var box = quad.Box;
        var size = letter.Size * layout.Scale;
        var sizeInPixels = size * pixelsPerUnit;

        // The glyph's offset and baseline are shares of the text size, and the box is as high as the text size.
        var offset = (letter.Offset + new Vector2(0, TextLayout.Baseline)) * box.Height;
        var origin = Vector2.Transform(box.Min + offset, toScreen);
        var shift = 0f;
        if (standsOnPixels) shift = SnapToPixel(ref origin);
        var picture = painter.Glyphs.PictureOf(
            new GlyphLook(letter.Glyph!, sizeInPixels, stroke * pixelsPerUnit, layout.Style.Slant, shift),
            canWait: tint.A < HardlyVisibleAlpha);
        if (picture.Texture is null) return;

        // An animation may have changed the character's box. The glyph is then stretched as much as the box.
        var stretch = new Vector2(letter.Advance > 0 ? box.Width / (letter.Advance * layout.Scale) : 1, box.Height / size);

        // The steps on the screen from one pixel of the glyph's picture to the next one on its right, and to the one above.
        var right = new Vector2(toScreen.M11, toScreen.M12) * (stretch.X / pixelsPerUnit);
        var up = new Vector2(toScreen.M21, toScreen.M22) * (stretch.Y / pixelsPerUnit);
        var min = picture.Bounds.Min;
        var max = picture.Bounds.Max;
        var uv = picture.Uv;
        var foot = FillAt(quad, min.Y / sizeInPixels);
        var top = quad.TopColor == quad.FootColor ? foot : FillAt(quad, max.Y / sizeInPixels);
        var (lowerLeft, upperLeft, upperRight, lowerRight) = (foot, top, top, foot);
        if (quad.RunsAcross)
        {
            // The gradient runs from left to right, and TopColor is its left colour.
            lowerLeft = upperLeft = (quad.TopColor * tint).Packed();
            lowerRight = upperRight = (quad.FootColor * tint).Packed();
        }

        print.Add(picture.Texture,
        [
            new Vertex(origin + right * min.X + up * min.Y, new Vector2(uv.X, uv.Max.Y), lowerLeft),
            new Vertex(origin + right * min.X + up * max.Y, uv.Min, upperLeft),
            new Vertex(origin + right * max.X + up * max.Y, new Vector2(uv.Max.X, uv.Y), upperRight),
            new Vertex(origin + right * max.X + up * min.Y, uv.Max, lowerRight),
        ]);
    }

    // Moves a point to the corner of a window pixel. Returns how far to the right of this corner the glyph must be drawn: 0, 1/3
    // or 2/3 of a pixel.
    private float SnapToPixel(ref Vector2 point)
    {
        var pixel = point * painter.PixelScale;
        var thirds = MathF.Floor(pixel.X * 3 + 0.5f);
        var whole = MathF.Floor(thirds / 3);

        // The baseline goes to the nearest row of pixels. If it is exactly between two rows, it goes to the lower one.
        point = new Vector2(whole, MathF.Floor(pixel.Y + 0.49f)) / painter.PixelScale;
        return (thirds - whole * 3) / 3;
    }

    // The colour that a vertical gradient has at a height above the baseline. The height is a share of the text size.
    private uint FillAt(in CharacterQuad quad, float aboveBaseline)
    {
        var share = (aboveBaseline + TextLayout.Baseline - GradientMargin) / (1 - 2 * GradientMargin);
        return (Color.Lerp(quad.FootColor, quad.TopColor, Math.Clamp(share, 0, 1)) * tint).Packed();
    }
}
