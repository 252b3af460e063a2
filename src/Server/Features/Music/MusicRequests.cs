namespace Yorunami.Server;

internal sealed class MusicRequests(MusicTables tables, TrackLikes likes, Updates updates, Merits merits) : Feature
{
    private const string Recommended = "gameMusics", Liked = "streamMusics", All = "allStreamMusics";
    private const int LongestId = 32;

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.MUSIC_RECOMMEND_LIST, call => updates.Send(call.PlayerId, Recommended));
        routes.Add(ApiPaths.MUSIC_PRAISE_LIST, call => updates.Send(call.PlayerId, Liked));
        routes.Add(ApiPaths.MUSIC_ALL_LIST, call => updates.Send(call.PlayerId, All));
        routes.Add(ApiPaths.MUSIC_PRAISE, Like);
        routes.Add(ApiPaths.MUSIC_PRAISE_CANAEL, Unlike);
    }

    // Only the liked tracks are also sent at login. During battles, a small panel shows whether the player likes the radio's
    // track, even if the music screen was never open.
    public override void AddSections(Sections sections)
    {
        sections.Add(Recommended, _ => ListOf(tables.Tracks.Values.Where(track => track.IsRecommended))).NotAtLogin();
        sections.Add(Liked, player => ListOf(LikedBy(player)));
        sections.Add(All, _ => ListOf(tables.Tracks.Values)).NotAtLogin();
    }

    // The reply brings only the tracks that the player likes. The client itself counts the new like in the list of all tracks.
    private void Like(Call call)
    {
        var trackId = NamedTrack(call);

        // The list is written at the end of the request, so it will have this like.
        updates.Send(call.PlayerId, Liked);
        if (likes.Of(call.PlayerId).Contains(trackId)) return;

        likes.Add(call.PlayerId, trackId);
        merits.Record(call.Player, Merit.TrackLiked);
    }

    private void Unlike(Call call)
    {
        likes.Remove(call.PlayerId, NamedTrack(call));
        updates.Send(call.PlayerId, Liked);
    }

    private IEnumerable<Track> LikedBy(Player player) =>
        likes.Of(player.Id).Where(tables.Tracks.ContainsKey).Select(id => tables.Tracks[id]);

    private string NamedTrack(Call call)
    {
        var id = call.Text("musicId", LongestId);
        Refusal.Unless(tables.Tracks.ContainsKey(id), ApiInfoCode.BadRequest);
        return id;
    }

    private JsonArray ListOf(IEnumerable<Track> tracks)
    {
        var counts = likes.Counts();
        return tracks.ToJsonArray(track => track.ToJson(track.TownLikes + counts.GetValueOrDefault(track.Id)));
    }
}
