using System.Numerics;

namespace Yorunami.Pack;

/// <summary>
/// Makes the things on the guild's shelf, each of which stands for a person: a sticker at the foot of a square.
/// </summary>
internal static class ShelfThing
{
    private const float Size = 52, Rim = 2;

    public static PackedAsset Of(string name, VectorPicture drawing)
    {
        var bounds = drawing.Bounds;
        var foot = bounds.Centre with { Y = bounds.Max.Y };
        var scale = (Size - 4 * Rim) / Math.Max(bounds.Width, bounds.Height);
        var placing = new Placing(foot, new Vector2(Size / 2, Size - 2 * Rim), scale);
        return PictureSet.Sprite(
            "Game/Guild/prop-" + name, Recorder.Record(Size, Size, canvas => Sticker.Draw(canvas, drawing, placing, Rim)));
    }
}
