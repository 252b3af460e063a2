using System.Numerics;
using SkiaSharp;

namespace Yorunami.Pack;

/// <summary>Finds out from the picture of a place which light falls on a figure that stands there.</summary>
public static class Lamps
{
    private const int ScreenWidth = 1136, ScreenHeight = 640;
    private const int GridColumns = 32, GridRows = 18;

    // Only these upper rows of the grid light a figure. Below them are the foot of the walls and, if the picture has one, the
    // floor.
    private const int LightingRows = 13;

    private const byte OpaqueFrom = 250;

    private static readonly SKSamplingOptions Evenly = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>
    /// The light in a picture, or null if the picture shows no whole place: it is smaller than the screen, or transparent
    /// somewhere.
    /// </summary>
    public static PlaceLight? LightOfWholePlace(SKSurface surface, Vector2 size) =>
        size.X < ScreenWidth || size.Y < ScreenHeight ? null : LightOf(surface);

    /// <summary>
    /// The light in the backdrop of a battle map, or null if it is transparent somewhere. The backdrop may be lower than the
    /// screen, since it ends at the floor.
    /// </summary>
    public static PlaceLight? LightOf(VectorPicture backdrop)
    {
        using var surface = SKSurface.Create(new SKImageInfo((int)backdrop.Bounds.Width, (int)backdrop.Bounds.Height));
        using var recording = SKPicture.Deserialize(backdrop.ReadRecording());
        surface.Canvas.DrawPicture(recording, -backdrop.Bounds.X, -backdrop.Bounds.Y);
        return LightOf(surface);
    }

    private static PlaceLight? LightOf(SKSurface surface)
    {
        using var picture = surface.Snapshot();
        using var grid = new SKBitmap(new SKImageInfo(GridColumns, GridRows));
        using (var pixels = grid.PeekPixels()) picture.ScalePixels(pixels, Evenly);

        // For the left and the right half of the picture: X, Y and Z are the weighted sum of the colours, and W is the sum of the
        // weights.
        var sides = new Vector4[2];
        for (var row = 0; row < LightingRows; row++)
        {
            for (var column = 0; column < GridColumns; column++)
            {
                var pixel = grid.GetPixel(column, row);
                if (pixel.Alpha < OpaqueFrom) return null;

                // A lamp counts far more than the wall around it.
                var colour = new Vector3(pixel.Red, pixel.Green, pixel.Blue) / 255;
                var weight = MathF.Pow(colour.Length(), 4);
                sides[column * 2 / GridColumns] += new Vector4(colour * weight, weight);
            }
        }
        return new PlaceLight(Mean(sides[0]), Mean(sides[1]));
    }

    private static Color Mean(Vector4 sum)
    {
        var mean = sum / Math.Max(sum.W, 0.001f);
        return new Color(mean.X, mean.Y, mean.Z);
    }
}
