namespace Yorunami.Server;

/// <param name="Piece">The name of the track's files.</param>
/// <param name="TownLikes">How many likes the track has before any player likes it.</param>
internal sealed record Track(
    string Id, string Piece, string Title, string Artist, string Country, string Genre, bool IsRecommended, int TownLikes)
{
    /// <param name="likes">How many likes the track has in all.</param>
    public JsonObject ToJson(int likes) => new()
    {
        ["musicId"] = Id,
        ["name"] = Title,
        ["author"] = Artist,
        ["url"] = RadioFiles.SoundOf(Piece),
        ["coverImg"] = RadioFiles.CoverOf(Piece),
        ["trackViewUrl"] = RadioFiles.TrackPage,
        ["country"] = Country,
        ["primaryGenreName"] = Genre,
        ["clickLike"] = likes,
    };
}
