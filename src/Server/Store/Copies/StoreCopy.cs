using System.Globalization;

namespace Yorunami.Server;

/// <summary>One copy of the store; its name says all about it.</summary>
/// <param name="Number">Tells which is newer, since a clock may go back.</param>
internal sealed record StoreCopy(string Folder, int Number, DateTimeOffset Taken)
{
    public string Path =>
        System.IO.Path.Combine(Folder, FormattableString.Invariant($"{Number} {Taken.UtcDateTime:yyyy-MM-dd HHmmss}.db"));

    /// <returns>None when the file is no copy.</returns>
    public static StoreCopy? At(string path)
    {
        string[] name = System.IO.Path.GetFileNameWithoutExtension(path).Split(' ', 2);
        var isCopy = name.Length == 2 & int.TryParse(name[0], out var number) & DateTimeOffset.TryParseExact(
            name[^1], "yyyy-MM-dd HHmmss", CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var taken);
        return isCopy ? new StoreCopy(System.IO.Path.GetDirectoryName(path)!, number, taken) : null;
    }
}
