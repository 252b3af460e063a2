namespace Yorunami.Engine;

/// <summary>Makes the picture that stands for a missing one: a magenta chequerboard, which nobody can overlook.</summary>
internal static class MissingPicture
{
    private const int Side = 32, Square = 8;

    public static Sprite Make() => new(new Texture(Side, Side, Pixels), new Rect(0, 0, Side, Side), new Vector2(Side));

    private static byte[] Pixels() =>
        [.. Enumerable.Range(0, Side * Side).SelectMany(index => Pixel(index % Side, index / Side))];

    private static byte[] Pixel(int x, int y) => (x / Square + y / Square) % 2 == 0 ? [255, 0, 255, 255] : [32, 0, 32, 255];
}
