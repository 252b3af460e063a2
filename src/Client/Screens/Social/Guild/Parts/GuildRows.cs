namespace Yorunami.Client;

/// <summary>Fills the guild's lists.</summary>
internal static class GuildRows
{
    /// <summary>Makes a row for each entry, and lets a frame pass after every few so that a full guild stalls none.</summary>
    public static IEnumerable<Wait> Gradually<T>(IEnumerable<T> entries, int perFrame, Action<T> makeRow)
    {
        var batch = (int)Math.Ceiling(GlobalManager.GetInstance().fps * perFrame);
        foreach (var (index, entry) in entries.ToList().Index())
        {
            makeRow(entry);
            if (index % batch == 0) yield return Wait.NextFrame;
        }
    }

    /// <summary>Sheets that were pinned up by hand hang a little askew, each its own way.</summary>
    public static void Tilt(this SceneObject sheet, int place)
    {
        ReadOnlySpan<float> degrees = [0.8f, -0.7f, -0.6f, 0.7f];
        sheet.Transform.LocalAngles = new Vector3(0, 0, degrees[place % degrees.Length]);
    }
}
