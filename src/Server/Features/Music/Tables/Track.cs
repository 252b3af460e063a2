namespace Yorunami.Server;

/// <summary>A piece on the radio.</summary>
/// <param name="TownLikes">The likes that it has before any player gives one.</param>
internal sealed record Track(
    string Id, string Piece, string Title, string Artist, string Country, string Genre, bool IsRecommended, int TownLikes)
{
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
