using System.Security.Cryptography;
using System.Text.Json;

namespace Yorunami.Server;

/// <summary>
/// Gives a number to the content that the server hands out. Clients fetch the content only if its number is higher than the
/// number of the content that they have. So whenever the content has changed, it gets a higher number.
/// </summary>
internal sealed class ContentNumbers(ServerSettings settings, TimeProvider clock)
{
    private readonly Lock use = new();
    private readonly string noteFile = Path.Combine(settings.StoreFolder, "content.json");
    private readonly string manifestFile =
        Path.Combine(settings.ContentFolder, ResourcePaths.ServerFolder, "AssetBundle", ResourcePaths.Manifest);

    /// <summary>While there is no manifest, the number is 0, for which no client fetches anything.</summary>
    public long Assign()
    {
        if (!File.Exists(manifestFile)) return 0;

        lock (use)
        {
            var manifestHash = Convert.ToHexStringLower(SHA256.HashData(File.ReadAllBytes(manifestFile)));
            var last = ReadNote();
            if (last?.ManifestHash == manifestHash) return last.Number;

            var number = RisingNumber.After(last?.Number ?? 0, clock.GetUtcNow().ToUnixTimeMilliseconds());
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
            // The next call gives the same content a higher number. Clients then look for changes, and find none.
        }
    }

    private sealed record Note(long Number, string ManifestHash);
}
