/*
 * Reads the tracks on first use and keeps them by their ids.
 */
namespace Yorunami.Server;

internal sealed class MusicTables(GameTables tables)
{
    /// <summary>
    /// ToDictionary throws if two rows share an id.
    /// </summary>
    public Dictionary<string, Track> Tracks => field ??= tables
        .Rows("Server/tracks", row => new Track(
            row["id"], row["file"], row["title"], row["artist"], row["country"], row["genre"],
            IsRecommended: row.Int("recommended") == 1, row.Int("likes")))
        .ToDictionary(track => track.Id);
}
