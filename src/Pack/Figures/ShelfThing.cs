using System.Numerics;

namespace Yorunami.Pack;

/// <summary>
/// Makes the pictures of the things on a guild's shelf. Each thing belongs to a unit or a creature, and stands for the members
/// who have that one as their icon.
/// </summary>
internal static class ShelfThing
{
    private const float Size = 52, Rim = 2, Margin = 2 * Rim;

    public static PackedAsset Of(string name, VectorPicture drawing)
    {
        // The thing stands in the middle of the lower edge of a square.
        var bounds = drawing.Bounds;
        var foot = bounds.Centre with { Y = bounds.Max.Y };
        var scale = (Size - 2 * Margin) / Math.Max(bounds.Width, bounds.Height);
        var placing = new Placing(foot, new Vector2(Size / 2, Size - Margin), scale);
        return PictureSet.Sprite(
            "Game/Guild/prop-" + name, Recorder.Record(Size, Size, canvas => Sticker.Draw(canvas, drawing, placing, Rim)));
    }
}
