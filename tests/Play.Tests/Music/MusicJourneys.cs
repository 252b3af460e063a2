/*
 * Plays the radio's screen, its lists and the arena's small player, and checks which of two
 * sources of sound is heard. IsRadioHeard and IsGameHeard read the sources themselves, while the
 * manager's fields tell which track, list and style are chosen. That state lives in singletons
 * shared by screens and tests, so tests begin by starting the game as a prepared player or at a
 * named place. Changes of sound and track take time, which is why waits stand between a tap and
 * its check. RowsOf puts the rows in screen order, so that an index means a position in the list.
 */
using System.Text.Json.Nodes;
using static Yorunami.Client.MusicManager;

namespace Yorunami.Play.Tests;

/// <summary>The radio: its screen, its lists of tracks, and how it takes turns with the game's own music.</summary>
public sealed class MusicJourneys
{
    private static MusicManager Radio => MusicManager.GetInstance();
    private static MusicData Store => DataManage.GetInstance().musicData;
    /// <summary>
    /// A source that plays at zero volume or gain counts as silent, and a missing one fails the
    /// pattern, so both properties can be read before any music exists.
    /// </summary>
    private static bool IsRadioHeard => Radio.webViewObject?.Source is { IsPlaying: true, Volume: > 0, Gain: > 0 };
    private static bool IsGameHeard => SoundControll.GetInstance().Music is { IsPlaying: true, Volume: > 0, Gain: > 0 };

    [Fact]
    public void TheRadioAsksOncePlaysWhileItsScreenIsOpenAndGivesHomeItsMusicBack() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        // Checked in every frame, so that the two may not overlap even for a moment while one
        // gives way to the other.
        game.EveryFrame(() => Assert.False(IsRadioHeard && IsGameHeard));
        game.Tap("MenuBtn");
        game.Tap("nowPlaying");
        // This answer leaves the screen closed and isUseWifi false, so the next tap on nowPlaying
        // has to ask again.
        game.Tap("MessageBox/=" + LanguageManager.Get("bushi"));
        game.Wait(2);
        Assert.Equal((false, null), (Radio.isUseWifi, game.Find<MusicUI>()));
        game.Tap("nowPlaying");
        game.Answer("musicWifiTishi");
        game.WaitFor<MusicUI>();
        Expect(radio: true);
        var track = Radio.currentMusicItem!;
        Assert.True(game.Shows(track.trackName) && game.Shows(track.LengthText));
        Assert.Contains(game.Line.Fetched, address => address.EndsWith(track.artworkUrl));

        game.Tap("GameChannelContent/btnPlay");
        Expect(radio: false);
        Assert.Equal((MusicStyle.gameBgm, false), (Radio.curMusicStyle, game.Shows(track.trackName + "  ")));
        game.Tap("StreamChannelContent/btnPlay");
        Expect(radio: true);
        // Coming back from the game's channel resumes the track that was chosen before and does
        // not pick a new one.
        Assert.Same(track, Radio.currentMusicItem);

        game.Tap("btnNext");
        game.PressBack();
        Expect(radio: false);
        // Closing the screen silences the radio but keeps the chosen style, which is why reopening
        // it brings the radio back without another tap.
        Assert.Equal(MusicStyle.music, Radio.curMusicStyle);
        game.OpenMusic();
        Expect(radio: true);

        GameInitialization.Restart();
        game.StartAsReturningPlayer();
        Expect(radio: false);

        void Expect(bool radio)
        {
            // Three seconds let one source fade and the other come in. Comparing both also rules
            // out silence on both sides.
            game.Wait(3);
            Assert.Equal((radio, !radio), (IsRadioHeard, IsGameHeard));
        }
    });

    [Fact]
    public void TheGenreButtonSaysAllForAllGenresOfAnyCountry() => Journey.Play(game =>
    {
        game.StartAt("music-genres");
        game.Tap("=洋楽ふう");
        game.Tap("MusicStylePanel/btnClose");
        // The label is read after the panel has gone, when the choice has reached the radio's own
        // panel.
        game.WaitUntil(() => game.Find<MusicStyleUI>() == null);
        Assert.Equal("ALL", game.Find<RadioPanel>()!.btnStyleLabel.Value);
    });

    [Fact]
    public void AGenreTakesOverFromTheNextTrackAndFillsTheHistory() => Journey.Play(game =>
    {
        game.StartAt("music-genres");
        var first = Radio.currentMusicItem!;
        game.Tap("=洋楽ふう");
        game.Tap("=ラウンジ");
        game.Tap("MusicStylePanel/btnClose");
        game.Wait(2);
        // The choice is stored at once, but the track on air plays on. The genre shows in the
        // tracks that follow, whose mKey joins country and index as US_8.
        Assert.Equal(("US", 8, first), (Radio.curCountryKey, Radio.curGenreIndex, Radio.OnAir));
        Assert.True(game.Shows("ラウンジ"));

        game.Tap("tabMyList");
        List<string> heard = [first.trackId];
        for (var i = 0; i < 4; i++)
        {
            game.Tap("btnNext");
            game.Wait(2.5);
            Assert.Equal("US_8", Radio.OnAir!.mKey);
            // The newest track goes to the front, as in the history. A track heard twice keeps its
            // newest place: b, c, b, a becomes b, c, a through Distinct.
            heard.Insert(0, Radio.OnAir.trackId);
        }
        Assert.Equal(heard.Distinct(), RowsOf(game).Select(row => row.data.trackId));

        game.Tap("btnTest#3");
        game.Wait(1);
        // Numbers after # count from one, so the third row is heard[2]. Playing it also makes the
        // history the list from which the next track comes.
        Assert.Equal((heard[2], MusicGroup.history), (Radio.OnAir!.trackId, Radio.curPlayGroupEnum));

        // The last row's track now becomes the newest of the history. The open list keeps its order, so the first row follows.
        game.Tap("btnNext");
        game.Wait(2.5);
        // Repeats are dropped so that Count equals the number of rows and #Count names the last
        // one.
        heard = heard.Distinct().ToList();
        game.Tap($"btnTest#{heard.Count}");
        game.Wait(1);
        game.Tap("tabFavorite");
        game.Tap("tabHistory");
        game.Wait(1);
        game.Tap("btnNext");
        game.Wait(2.5);
        Assert.Equal(heard[0], Radio.OnAir!.trackId);
        game.Tap("tabVadio");
        Assert.Equal(MusicGroup.nomal, Radio.curPlayGroupEnum);
    });

    [Fact]
    public void AGenreChosenWhileLikedTracksPlayTakesOverToo() => Journey.Play(game =>
    {
        game.StartAt("music");
        game.Tap("btnTest#3");
        game.Wait(1);
        var chosen = Radio.curPlayGroupEnum;
        game.Tap("btnStyle");
        game.Tap("MusicStylePanel/btnClose");
        game.Wait(1);
        // Closing the panel without a choice must not take the player out of the list that is
        // playing.
        Assert.Equal(chosen, Radio.curPlayGroupEnum);

        game.Tap("btnStyle");
        game.Tap("=洋楽ふう");
        game.Tap("MusicStylePanel/btnClose");
        game.Wait(1);
        game.Tap("btnNext");
        game.Wait(2.5);
        Assert.Equal("US", Radio.OnAir!.country);
    });

    [Fact]
    public void LikesShowEverywhereAndALikedRowPlaysItsOwnTrackAfterTheListCameAnew() => Journey.Play(game =>
    {
        game.StartAt("music");
        var rows = RowsOf(game);
        var heart = game.WaitFor<RadioPanel>();
        Assert.Equal((true, "202"), (rows[0].isPlaying, heart.txPraiseCount.Value));

        game.Tap("PlayingContentStream/btnPrise");
        game.Wait(1);
        Assert.Equal((false, "201", "201"), (rows[0].isPrised, rows[0].txPriseCount.Value, heart.txPraiseCount.Value));
        // The track that lost its like leaves PraisedList at once, while its row stays in the open
        // list: nine rows for eight liked tracks. From here on a row's position and its place in
        // PraisedList differ, and the tap on row 3 must follow the row.
        Assert.Equal((9, 8), (RowsOf(game).Count, Store.PraisedList.Count));

        game.Tap("btnTest#3");
        game.Wait(0.3);
        Assert.True(IsRadioHeard);
        Assert.Equal(("10", true, "00:41"), (Radio.OnAir!.trackId, rows[2].isPlaying, rows[2].txTime.Value));
        Assert.Equal("マイクチェック", game.WaitFor<MusicUI>().txPlayingMusicName.Value);
        // The track lasts 41 seconds, so 43 more carry the radio past its end and on to the next
        // one.
        game.Wait(43);
        Assert.Equal("5", Radio.OnAir!.trackId);

        game.Line.Mishaps[ApiPaths.MUSIC_PRAISE] = Mishap.Refused;
        game.Tap("itemArea/btnPrise#1");
        game.Tap("MessageBox/enterBtn");
        Assert.False(rows[0].isPrised);
        // The refusal met the first tap alone. This one goes through and brings the count from 201
        // back to 202.
        game.Tap("itemArea/btnPrise#1");
        game.Wait(1);
        Assert.Equal((true, "202"), (rows[0].isPrised, rows[0].txPriseCount.Value));
    });

    [Fact]
    public void ARowOfThePausedTrackPutsTheRadioOnAgain() => Journey.Play(game =>
    {
        game.StartAt("music-game");
        game.Tap("tabMyList");
        game.Wait(1.5);
        game.Tap("btnTest");
        game.Wait(1);

        // Starting the track is not enough: the game's music, which was playing instead, has to
        // fall silent too.
        Assert.Equal((true, false), (IsRadioHeard, IsGameHeard));
        Assert.True(game.Shows(Radio.OnAir!.trackName));
    });

    [Fact]
    public void TheListStaysUntilTheScreenIsCovered() => Journey.Play(game =>
    {
        game.StartAt("music");
        var screen = game.Find<MusicUI>()!;
        var rows = RowsOf(game).Count;
        game.PressBack();
        // The screen counts as closed at once but keeps its rows while it can still be seen. They
        // are removed when its owner is no longer active.
        Assert.Equal((true, rows), (screen.IsClosed, RowsOf(game).Count));

        game.WaitUntil(() => !screen.Owner.IsActive);
        Assert.Empty(screen.myListPanel.itemArea.Owner.Children);
    });

    [Fact]
    public void ThePanelsCanBeSilencedAndUnmarkedFromOutside() => Journey.Play(game =>
    {
        game.StartAt("music-history");
        game.WaitFor<MyListPanel>().init();
        game.Wait(0.5);
        var row = RowsOf(game).Single();
        var asked = 0;
        // The status set by hand decides which of the row's two hearts the like fills, here the
        // one for the history.
        row.itemStatu = MusicListItem.MusicItemStatus.History;
        game.Tap("itemArea/btnPrise");
        game.Wait(1);
        Assert.Equal((true, false), (row.imgPriseHistoryRed.Owner.ActiveSelf, row.imgPriseFavoriteRed.Owner.ActiveSelf));
        // The row's callback is replaced by a counter, so the tap can be counted without starting
        // a track.
        row.testBack = () => asked++;
        game.Tap("btnTest");
        game.WaitFor<MyListPanel>().clearAllSelect();
        Assert.Equal((1, false), (asked, row.isPlaying));

        game.WaitFor<RadioPanel>().checkOut();
        game.Wait(3);
        Assert.Equal((false, false), (IsRadioHeard, IsGameHeard));
        game.WaitFor<RadioPanel>().SwitchUpdate(0.5f);
        RadioPanel.SwitchEnd();
        // The argument 0.5 ends as a volume of 0.25, so it is not handed on unchanged.
        Assert.Equal(0.25f, SoundControll.GetInstance().Music!.Volume);
    });

    [Fact]
    public void SixtyLikedTracksGetFiftyOneRows() => Journey.Play(game =>
    {
        game.StartAt("music-history");
        Store.readPraisedMusics([.. Enumerable.Range(100, 60).Select(id => new JsonObject { ["musicId"] = $"{id}" })]);
        game.Tap("tabFavorite");
        game.Wait(7);

        // The list stops at 51 rows, and its area is one row higher than that: 106 × 52 = 5,512.
        Assert.Equal((51, 106 * 52), (RowsOf(game).Count, game.WaitFor<MyListPanel>().itemArea.Height));
    });

    [Fact]
    public void ARadioThatIsOnAlreadyTurnsToARecommendedTrackAtTheFirstOpening() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        Radio.RequestMusicRecommendList();
        Radio.AutoPlay(MusicStyle.music, autoSaveStyle: false);
        game.Wait(3);
        // The track on air is struck from the recommended ones. Without this the last check could
        // pass although the radio had never changed its track.
        Store.RecommendList.RemoveAll(track => track.trackId == Radio.OnAir!.trackId);
        var recommended = Store.RecommendList.ConvertAll(track => track.trackId);
        game.Tap("MenuBtn");
        game.WaitForText(Radio.OnAir!.trackName);
        game.Tap("nowPlaying");
        game.Answer("musicWifiTishi");
        game.Wait(5);

        Assert.Contains(Radio.OnAir!.trackId, recommended);
    });

    /// <summary>
    /// The swipe has to be longer than a limit that lies between 99 and 102. Below it the lists
    /// stay 1136 to the right of their place, beyond it they slide to 0.
    /// </summary>
    [Theory]
    [InlineData(-99, false)]
    [InlineData(-102, true)]
    public void ALongSwipeToTheLeftBringsTheLists(float by, bool showsLists) => Journey.Play(game =>
    {
        game.StartAt("music-radio");
        game.Drag(new Vector2(400, 300), new Vector2(400 + by, 300));
        game.Wait(1.1);

        Assert.Equal(showsLists ? 0 : 1136, game.WaitFor<MyListPanel>().Transform.LocalPosition.X);
    });

    [Fact]
    public void InTheArenaTheRadioHasItsSmallPlayerAndIsRememberedForTheNextFight() => Journey.Play(game =>
    {
        game.StartAt("music-arena");
        var player = game.WaitFor<MusicMiniPlayer>();
        Assert.Equal((true, false, Radio.OnAir!.trackName), (IsRadioHeard, IsGameHeard, player.textField.text));

        game.Line.Mishaps[ApiPaths.MUSIC_PRAISE] = Mishap.Refused;
        game.Tap("fav_off_btn");
        game.Tap("MessageBox/enterBtn");
        Assert.False(player.fav_on_btn.Owner.ActiveSelf);
        game.Tap("fav_off_btn");
        game.Wait(1);
        Assert.True(player.fav_on_btn.Owner.ActiveSelf && Store.isPrised(Radio.OnAir));
        game.Tap("MusicMiniPlayer/NextBtn");
        game.Wait(2.5);
        // The next track has no like, so the heart must empty again. The history now holds both
        // tracks heard in this fight.
        Assert.Equal((false, 2), (player.fav_on_btn.Owner.ActiveSelf, Cookies.GetInstance().getHistoryMusic()!.Count));

        game.FellTheHeroes();
        game.WaitFor<ArenaResultUI>();
        game.Tap("okBtn");
        game.WaitFor<ArenaStandbyUI>();
        game.Wait(3);
        // Outside the fight the game's own music returns, although the radio stays chosen for the
        // next one.
        Assert.Equal((false, true), (IsRadioHeard, IsGameHeard));

        game.Tap("StartBtn");
        game.WaitForControls();
        Assert.Equal((true, false), (IsRadioHeard, IsGameHeard));
        game.Tap("SetBtn");
        game.Tap("radio/toggle");
        game.Wait(3);
        // Switching the radio off during a fight brings the game's music back at once and hides
        // the small player's plate.
        Assert.Equal((false, true, 1), (IsRadioHeard, IsGameHeard, Radio.bgSoundMode));
        Assert.False(game.WaitFor<MusicMiniPlayer>().plate.Owner.ActiveSelf);
    });

    private static List<MusicListItem> RowsOf(Journey game) =>
        [.. game.All<MusicListItem>().OrderByDescending(row => row.Transform.LocalPosition.Y)];
}
