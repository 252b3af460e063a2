namespace Yorunami.Client;

/// <summary>Fills the guild's lists.</summary>
internal static class GuildRows
{
    /// <param name="perFrame">At the usual frame rate.</param>
    public static IEnumerable<Wait> Gradually<T>(IEnumerable<T> entries, int perFrame, Action<T> makeRow) =>
        RowMaking.Gradually(entries, (int)Math.Ceiling(GlobalManager.GetInstance().fps * perFrame), makeRow);

    /// <summary>Sheets that were pinned up by hand hang a little askew, each its own way.</summary>
    public static void Tilt(this SceneObject sheet, int place)
    {
        ReadOnlySpan<float> degrees = [0.8f, -0.7f, -0.6f, 0.7f];
        sheet.Transform.LocalAngles = new Vector3(0, 0, degrees[place % degrees.Length]);
    }
}
