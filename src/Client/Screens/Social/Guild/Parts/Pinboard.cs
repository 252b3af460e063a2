namespace Yorunami.Client;

internal static class Pinboard
{
    /// <summary>Tilts a sheet a little, as if it had been pinned up by hand. The tilt depends on the sheet's place.</summary>
    public static void Tilt(this SceneObject sheet, int place)
    {
        ReadOnlySpan<float> degrees = [0.8f, -0.7f, -0.6f, 0.7f];
        sheet.Transform.LocalAngles = new Vector3(0, 0, degrees[place % degrees.Length]);
    }
}
