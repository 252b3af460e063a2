/*
 * Likes and unlikes tracks as one or two players and checks the replies: each player's own list of
 * liked tracks, the total for everybody and the merit for liking. Liked checks that a row of
 * requests was accepted and reads the list from the last reply, while CountOf asks for the whole
 * catalogue to find a total. The last test fetches the files behind the recommended tracks.
 */
using System.Net;

namespace Yorunami.Server.Tests;

/// <summary>The radio's tracks, and the players' likes for them.</summary>
public sealed class MusicTests : ServerTest
{
    [Fact]
    public void ALikeCountsOnceForEverybodyAndCanBeTakenBack()
    {
        // Each track begins with some likes of townspeople.
        const int likesOf3 = 201, likesOf1 = 312;
        // The arguments run from left to right. The second like for track 6 is accepted, but
        // leaves the list as it was.
        Assert.Equal("6 3 ", Liked(Like("6"), Like("3"), Like("6")));
        var neighbour = Join("ユウキ");
        neighbour.Ask(ApiPaths.MUSIC_PRAISE, new { musicId = "3" });
        // 201 and one like from each of the two players make 203.
        Assert.Equal(likesOf3 + 2, CountOf("3"));
        Assert.Equal(2, Read(player => Merits.Total(player, Merit.TrackLiked)));

        // Taking back a like twice, or one that was never given, is accepted too but changes
        // nothing. So track 3 only falls to 202, which keeps the neighbour's like, and track 1
        // stays at 312.
        Assert.Equal("6 ", Liked(Unlike("3"), Unlike("3"), Unlike("1")));
        Assert.Equal((likesOf3 + 1, likesOf1), (CountOf("3"), CountOf("1")));
        Assert.Equal("6 ", Liked(LogInAgain()));
    }

    [Fact]
    public void OfALikeOnlyAKnownIdIsTaken()
    {
        Assert.Equal((ApiInfoCode.BadRequest, ApiInfoCode.BadRequest), (Like("99").Code, Unlike("99").Code));

        var reply = Sora.Ask(ApiPaths.MUSIC_PRAISE, new { musicId = "1", name = "forged", url = "http://elsewhere/" });

        var track = reply.Update["streamMusics"]![0]!;
        // The name and address come from the server's own catalogue, not from the request, so a
        // player can't plant a forged link.
        Assert.Equal(("ヨルナミのテーマ", "music/title.ogg"), ((string?)track["name"], (string?)track["url"]));
        Assert.Null(reply.Update["allStreamMusics"]);
    }

    [Fact]
    public void TheRecommendedTracksAndTheirCoversAreServedWithoutAPassword()
    {
        var tracks = Sora.Ask(ApiPaths.MUSIC_RECOMMEND_LIST).Update["gameMusics"]!.AsArray();

        Assert.Equal(["1", "3", "4", "6", "11"], tracks.Select(track => (string?)track!["musicId"]));
        var paths = tracks.SelectMany(track => new[] { track!["url"], track["coverImg"], track["trackViewUrl"] });
        // Three paths for each of five tracks, all fetched with null in place of a password.
        Assert.All(paths, path => Assert.Equal(HttpStatusCode.OK, Server.Get($"http://127.0.0.1/{path}", null).Status));
    }

    // Checks that all these requests were accepted.
    // Returns the ids of the liked tracks, as the last reply tells them.
    private static string Liked(params Reply[] replies)
    {
        Assert.All(replies, reply => Assert.Equal(ApiInfoCode.SUCCESS, reply.Code));
        return string.Concat(replies[^1].Update["streamMusics"]!.AsArray().Select(track => $"{track!["musicId"]} "));
    }

    private Reply Like(string musicId) => Sora.Ask(ApiPaths.MUSIC_PRAISE, new { musicId });

    private Reply Unlike(string musicId) => Sora.Ask(ApiPaths.MUSIC_PRAISE_CANAEL, new { musicId });

    // How many likes a track has from everybody.
    private int CountOf(string musicId)
    {
        var tracks = Sora.Ask(ApiPaths.MUSIC_ALL_LIST).Update["allStreamMusics"]!.AsArray();
        // Single throws if the track is missing or listed twice, so a broken catalogue fails the
        // test here.
        return (int)tracks.Single(track => (string?)track!["musicId"] == musicId)!["clickLike"]!;
    }
}
