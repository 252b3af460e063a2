using System.Globalization;

namespace Yorunami.Server;

/// <summary>A copy of the store. Its file's name says which copy it is and when it was taken.</summary>
/// <param name="Number">Counts the copies, and so tells which of two is newer even if the clock has gone back.</param>
internal sealed record StoreCopy(string Folder, int Number, DateTimeOffset Taken)
{
    public string Path =>
        System.IO.Path.Combine(Folder, FormattableString.Invariant($"{Number} {Taken.UtcDateTime:yyyy-MM-dd HHmmss}.db"));

    /// <summary>The copy that a file's name describes, or null if the file is no copy.</summary>
    public static StoreCopy? At(string path)
    {
        string[] parts = System.IO.Path.GetFileNameWithoutExtension(path).Split(' ', 2);
        if (parts.Length < 2 || !int.TryParse(parts[0], out var number)) return null;

        var hasTime = DateTimeOffset.TryParseExact(
            parts[1], "yyyy-MM-dd HHmmss", CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var taken);
        return hasTime ? new StoreCopy(System.IO.Path.GetDirectoryName(path)!, number, taken) : null;
    }
}
