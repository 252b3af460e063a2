/*
 * Drives the radio through the host's clock and checks what can be heard. A test usually builds a
 * playlist, which starts its first piece, then lets Host.Run pass the seconds that loading and
 * fades need before it reads Heard, the volume or the fetched addresses. The radio is a singleton
 * whose fades go on between calls, so the seconds within a test add up, and changing one of them
 * moves the later expectations. The other tests check catalogue filtering, shuffling, the player
 * script and the history's text form without waiting for sound.
 */
using static Yorunami.Client.MusicManager;

namespace Yorunami.Client.Tests;

public sealed class RadioPlayerTests : RadioTest
{
    [Fact]
    public void ASwitchDipsForASecondRisesForOneAndIgnoresTheNextRequest()
    {
        // The listener must exist before the playlist starts, because the count of 2 at the end
        // covers the whole run.
        var nexts = Events("music_next_event");
        PlayList("title", "shop", "boss");
        Host.Run(3);

        Radio.Next();
        Host.Run(0.5);
        Assert.Equal(("title", 0.5), (Heard, Math.Round(Radio.GetVolume(), 1)));
        Radio.Next();
        // 1.5 seconds after the first Next: one second down and half a second up again, so the new
        // track stands at 0.5. Had the second Next counted, "boss" would be heard in the end.
        Host.Run(1);
        Assert.Equal(("shop", 0.5), (Heard, Math.Round(Radio.GetVolume(), 1)));
        Host.Run(3);

        Assert.Equal(("shop", 1, 2), (Heard, Radio.GetVolume(), nexts.Count));
        Assert.Equal(64.6, Radio.duration, 0.1);
    }

    [Fact]
    public void APauseFadesForTwoSecondsIsToldOnceAndKeepsThePlace()
    {
        var pauses = Events("music_pause_event");
        var list = PlayList("title");
        Host.Run(3);
        var source = Radio.webViewObject!.Source;

        Radio.Paused();
        Host.Run(1.9);
        // Called again shortly before the fade ends. It must neither restart the two seconds nor
        // raise a second event.
        Radio.Paused();
        Assert.True(source.IsPlaying);
        Host.Run(10);
        Assert.Equal((false, 1), (source.IsPlaying, pauses.Count));

        Radio.Play(list[0], MusicGroup.favorite, isPicked: true);
        Host.Run(1);
        Assert.Equal(("title", 1), (Heard, Fetched.Count));
        // 3 seconds before the pause, 2 while fading and 1 after resuming make 6. The single fetch
        // shows that the track was not loaded anew.
        Assert.Equal(6, source.Time, 0.2);
    }

    [Theory]
    [InlineData(false, "title")]
    [InlineData(true, "shop")]
    public void AFadeOutThatIsOvertakenPausesNothing(bool byASwitch, string heard)
    {
        PlayList("title", "shop");
        Host.Run(3);
        Radio.Paused();
        // The pause would complete at 2 seconds. If it survived the Next or Play that comes at
        // 1.2, the source would stop and Heard would be null.
        Host.Run(1.2);

        if (byASwitch) Radio.Next();
        else Radio.Play();
        Host.Run(5);

        Assert.Equal((heard, 1), (Heard, Radio.GetVolume()));
    }

    [Theory]
    [InlineData("a switch")]
    [InlineData("the track's end")]
    public void APausedRadioIsNotPutOnAgainBy(string what)
    {
        PlayList("short", "shop");
        Host.Run(2);
        // Both cases pause while a change of track is near: 0.3 seconds into the dip of a switch,
        // or about 0.7 seconds before the end, which then falls within the two-second fade of the
        // pause.
        if (what == "a switch") Radio.Next();
        else Host.Run(Radio.duration - 3);
        Host.Run(0.3);

        Radio.Paused();
        Host.Run(30);

        Assert.Equal((MusicPlayerStatus.Pause, false), (Radio.playerStatus, Radio.webViewObject!.Source.IsPlaying));
        // One fetch means that "shop" was never loaded, and a gain of 1 that the game's music is
        // back at full strength.
        Assert.Equal((1, 1), (Fetched.Count, Sound.MusicGain));
    }

    [Fact]
    public void AListOfOneTrackBeginsAgainAtItsEnd()
    {
        PlayList("short");
        Host.Run(1);
        Host.Run(Radio.duration + 1);

        Assert.Equal("short", Heard);
        // The clock has run for the duration plus 2 seconds, so a track that started over stands
        // at 2.
        Assert.Equal(2, Radio.webViewObject!.Source.Time, 0.2);
    }

    /// <summary>
    /// The seconds are the longest silence checked after Next; "shop" must sound one second later.
    /// A reply that fails or cannot be played is passed over within 3 seconds, while "endless"
    /// never finishes and is given up between 15.5 and 16.5.
    /// </summary>
    [Theory]
    [InlineData("missing", 2)]
    [InlineData("no-sound", 2)]
    [InlineData("damaged", 2)]
    [InlineData("endless", 15.5)]
    public void ABadTrackIsSkippedHoweverLongTheOneBeforeWas(string bad, double seconds)
    {
        PlayList("title", bad, "shop");
        Host.Run(3);

        Radio.Next();
        Host.Run(seconds);
        Assert.Null(Heard);
        Host.Run(1);

        Assert.Equal("shop", Heard);
    }

    [Fact]
    public void ABadTrackIsSkippedOnlyOnceThePausedRadioIsOnAgain()
    {
        PlayList("missing", "shop");
        Radio.Paused();
        Host.Run(5);
        // The missing track has failed by now, yet the second one is not requested until Play.
        Assert.Single(Fetched);

        Radio.Play();
        Host.Run(2);

        Assert.Equal("shop", Heard);
    }

    [Fact]
    public void ADeadLineDoesNotRaceThroughTheList()
    {
        PlayList("gone", "lost");

        Host.Run(15);
        // Both pieces are missing, so each fetch fails at once. Four tries fall into the first 15
        // seconds but just one into the next 15: the pauses between them must grow.
        Assert.Equal(4, Fetched.Count);
        Host.Run(15);
        Assert.Equal(5, Fetched.Count);
    }

    [Fact]
    public void AnAddressIsDataWhateverItHolds()
    {
        const string address = "music/a');paused();setUrl('\\u0027\n\"夜🎵.ogg";

        var script = PlayerScript.SetUrl(address);

        Assert.Equal((2, address), (script.Count(letter => letter == '\''), PlayerScript.UrlIn(script)));
    }

    [Fact]
    public void MessagesOfThePageAreRead()
    {
        // The second number of TimeProgress is the duration. The last two messages are unknown and
        // empty, and must be passed over without an exception.
        foreach (var message in new[] { "TimeProgress:3.5,61.5", "volume:0.25", "OnCanplay", "something:else", "" })
            Radio.JsCallBack(message);
        Assert.Equal((61.5f, 0.25f, true), (Radio.duration, Radio.GetVolume(), Radio.isReady));

        // NaN parses as a valid float, so it needs its own handling to become 0.
        Radio.JsCallBack("TimeProgress:3.5,NaN");
        Assert.Equal(0, Radio.duration);
    }

    [Fact]
    public void FadeTurnsTheRadioAgainstTheGamesMusic()
    {
        PlayList("title");
        Host.Run(2);

        Radio.Fade(1);
        Host.Run(2.1);

        Assert.Equal(0, Radio.GetVolume());
    }

    [Theory]
    [InlineData("ALL", 5, "1 2 3 4")]
    [InlineData("JP", 0, "1 2 3")]
    [InlineData("JP", 1, "1")]
    [InlineData("J", 0, "")]
    public void CountryAndGenreMatchWhole(string country, int genre, string tracks)
    {
        // JP_10 and JP_21 both contain the digit 1, so they catch a genre that is compared as a
        // part of the key, as "J" does for the country. Genre 0 takes every genre of a country,
        // and ALL disregards the genre.
        string[] keys = ["JP_1", "JP_10", "JP_21", "US_1"];
        var styles = keys.Index().Select(key => $"{key.Index},{key.Item.Replace("_", ",genre,")}\n");
        MasterDataManage.AddMasterDAta<MMusicStyle>("id,country,genre_name,genre_index\n" + string.Concat(styles));
        // Each list also holds a track without artworkUrl100, which has to be left out of the
        // results. The other one is numbered by its place, from 1.
        var lists = keys.Index().Select(list => $$"""
            "{{list.Item}}": {"results": [{"trackId": "no cover", "trackName": "", "artistName": "", "previewUrl": ""},
                {"trackId": {{list.Index + 1}}, "trackName": "", "artistName": "", "previewUrl": "", "artworkUrl100": ""}]}
            """);
        Install(RadioFiles.Catalogue, ("MusicList.txt", $"{{{string.Join(',', lists)}}}"));

        Assert.Equal(tracks, string.Join(' ', Radio.GetMusicList(country, genre).Select(track => track.trackId).Order()));
    }

    [Theory]
    [InlineData(MusicGroup.history, "title boss shop title")]
    [InlineData(MusicGroup.favorite, "title shop boss title")]
    public void TheHistoryIsPlayedBackwardsAndEveryListComesRound(MusicGroup group, string order)
    {
        Radio.UpdateMusicList(group, PlayList("title", "shop", "boss"));
        Host.Run(3);
        Radio.TrySwitchGroup(group);

        // Assert.All visits the tracks in order, and each visit ends by moving on, so the fourth
        // entry proves the wrap to the start.
        Assert.All(order.Split(' '), track =>
        {
            Host.Run(3);
            Assert.Equal(track, Heard);
            Radio.Next();
        });
    }

    [Theory]
    [InlineData("shop title boss", "title")]
    [InlineData("title boss", "boss")]
    [InlineData("title", "title")]
    public void TheNextTrackFollowsTheOneThatPlaysWhateverBecomesOfTheList(string left, string heard)
    {
        var list = PlayList("title", "shop", "boss");
        var tracks = list.ToDictionary(track => track.trackId);
        Radio.Play(tracks["shop"], MusicGroup.favorite, isPicked: true);
        Host.Run(3);

        // Changes the very list that the radio was given. "shop" was at place 1: if it is still
        // listed, its new successor plays; if it is gone, the track now at place 1 does, or the
        // first when the list is too short.
        list.Clear();
        list.AddRange(left.Split(' ').Select(track => tracks[track]));
        Radio.Next();
        Host.Run(3);

        Assert.Equal(heard, Heard);
    }

    [Theory]
    [InlineData("shop", "shop")]
    [InlineData("unlisted", "title")]
    public void ATrackIsFoundByItsIdOrTheFirstPlays(string asked, string heard)
    {
        PlayList("title", "shop");
        Host.Run(3);

        // A new item without an address, so it can only play if the id leads to the entry in the
        // list.
        Radio.Play(new MusicItem { trackId = asked }, MusicGroup.favorite);
        Host.Run(3);

        Assert.Equal(heard, Heard);
    }

    [Fact]
    public void WithoutACatalogueTheGamesMusicStays()
    {
        Install(RadioFiles.Catalogue, ("MusicList.txt", "{}"));
        Sound.CreateSound("login");

        Radio.AutoPlay(MusicStyle.def, autoSaveStyle: true);
        Host.Run(3);

        // 0.5 is the volume saved by the base class; a gain of 1 shows that the music was not
        // faded out for a radio with nothing to play.
        Assert.Equal((MusicPlayerStatus.Pause, 0.5f, 1), (Radio.playerStatus, Sound.Music!.Volume, Sound.Music.Gain));
    }

    [Fact]
    public void AShuffleTakesEveryOrderAndEmptiesItsList()
    {
        // The query is lazy: the checks inside run when the orders are counted below. With 200
        // fair shuffles of three items, the chance of missing one of the six orders is about 1 in
        // 10^15.
        var orders = Enumerable.Range(0, 200).Select(_ =>
        {
            var list = "abc".Select(id => new MusicItem { trackId = $"{id}" }).ToList();
            var drawn = UpsetList(list);
            Assert.Empty(list);
            Assert.NotSame(drawn[0], GetRandomItem(drawn, last: drawn[0]));
            return string.Concat(drawn.Select(track => track.trackId));
        });

        Assert.Equal(6, orders.Distinct().Count());
    }

    /// <summary>
    /// The titles hold the sequence *_* once, twice with a shared star, or only its beginning,
    /// which a following star would complete.
    /// </summary>
    [Theory]
    [InlineData("夜*_*波")]
    [InlineData("*_*_*")]
    [InlineData("ends in *_")]
    public void NoTitleShiftsTheFieldsOfTheHistory(string title)
    {
        var track = new MusicItem { trackName = title, artworkUrl = "cover", duration = 61_000, trackViewUrl = "page" };

        var read = MusicItem.getMusicItemByString(track.getInfoStr())!;

        Assert.Equal(("cover", 61_000, "page"), (read.artworkUrl, read.duration, read.trackViewUrl));
    }
}
