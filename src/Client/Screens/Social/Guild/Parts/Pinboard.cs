namespace Yorunami.Client;

/// <summary>What the guild's walls have in common.</summary>
internal static class Pinboard
{
    /// <summary>Sheets that were pinned up by hand hang a little askew, each its own way.</summary>
    public static void Tilt(this SceneObject sheet, int place)
    {
        ReadOnlySpan<float> degrees = [0.8f, -0.7f, -0.6f, 0.7f];
        sheet.Transform.LocalAngles = new Vector3(0, 0, degrees[place % degrees.Length]);
    }
}
