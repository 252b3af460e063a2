using System.Numerics;

namespace Yorunami.Pack;

/// <summary>What stands for somebody on the guild's shelf: a sticker at the foot of a square.</summary>
internal static class ShelfThing
{
    private const float Size = 52, Rim = 2;

    public static PackedAsset Of(string name, VectorPicture drawing)
    {
        var bounds = drawing.Bounds;
        var placing = new Placing(
            bounds.Centre with { Y = bounds.Max.Y }, new Vector2(Size / 2, Size - 2 * Rim),
            (Size - 4 * Rim) / Math.Max(bounds.Width, bounds.Height));
        return PictureSet.Sprite(
            "Game/Guild/prop-" + name, Recorder.Record(Size, Size, canvas => Sticker.Draw(canvas, drawing, placing, Rim)));
    }
}
