using System.Security.Cryptography;
using System.Text.Json;

namespace Yorunami.Server;

/// <summary>
/// Numbers the content that this data folder hands out. Clients fetch content only when its number is higher than that of theirs.
/// So content that differs from the last gets a higher number, also when another copy of the project has packed it.
/// </summary>
internal sealed class ContentNumbers(ServerSettings settings, TimeProvider clock)
{
    private readonly Lock use = new();
    private readonly string noteFile = Path.Combine(settings.DataFolder, "content.json");
    private readonly string manifestFile =
        Path.Combine(settings.ContentFolder, ResourcePaths.ServerFolder, "AssetBundle", ResourcePaths.Manifest);

    /// <summary>
    /// Returns the number of the content as it is packed now, and gives it a new one if it needs that. While there is no manifest
    /// to fetch, the number is 0, which no client follows.
    /// </summary>
    public long Assign()
    {
        if (!File.Exists(manifestFile)) return 0;

        lock (use)
        {
            var manifestHash = Convert.ToHexStringLower(SHA256.HashData(File.ReadAllBytes(manifestFile)));
            var last = ReadNote();
            if (last?.ManifestHash == manifestHash) return last.Number;

            // Counted from the clock, so that it still rises after the note was lost.
            var next = last is null ? 0 : last.Number + 1;
            var number = Math.Max(clock.GetUtcNow().ToUnixTimeSeconds(), next);
            TryWrite(new Note(number, manifestHash));
            return number;
        }
    }

    private Note? ReadNote()
    {
        try
        {
            return JsonSerializer.Deserialize<Note>(File.ReadAllText(noteFile));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            return null;
        }
    }

    private void TryWrite(Note note)
    {
        try
        {
            File.WriteAllText(noteFile, JsonSerializer.Serialize(note));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The next start gives a higher number once more, and clients find that nothing has changed.
        }
    }

    /// <summary>The number of the content that was handed out last, and the hash of its manifest.</summary>
    private sealed record Note(long Number, string ManifestHash);
}
