/*
 * Lists the stops of the music player, from its question box to the mini player in the arena's
 * pause menu. Most of them build on music-radio, some by way of music-history, so a change to how
 * that stop is reached carries over to them.
 */
namespace Yorunami.Tour;

public sealed class MusicStops : IStops
{
    /// <summary>
    /// In music, the wait of 1.5 stands between opening tabFavorite and tapping btnTest#1. The
    /// likes are arranged because its later steps use btnPrise#2 and btnTest#3, which need rows to
    /// act on.
    /// </summary>
    public IEnumerable<Stop> Stops =>
    [
        Stop.At<MessageBox>("music-question").Tap("MenuBtn", "nowPlaying").Drawn("message-box").Once(),
        Stop.At<MusicUI>("music-radio").Do(game => game.OpenMusic()).After(3).Drawn("music")
            .Moves("next", "btnNext").Moves("lists", "tabMyList").Sends("like", "PlayingContentStream/btnPrise"),
        Stop.At<MusicUI>("music-game").From("music-radio").Tap("GameChannelContent/btnPlay").After(3.5).Drawn("music"),
        Stop.At<MusicStyleUI>("music-genres").From("music-radio").Tap("btnStyle", "=邦楽ふう", "=ポップス").Drawn("music"),
        Stop.At<MusicUI>("music-history").From("music-radio").Tap("tabMyList").Drawn("music"),
        Stop.At<MusicUI>("music-none").From("music-history").Tap("tabFavorite").Drawn("music"),
        Stop.At<MusicUI>("music").From("music-history").Arranged(draft => RadioLikes.Give(draft, 3, 6, 10, 5, 11, 12, 13, 14, 9))
            .Tap("tabFavorite").Do(game => game.Wait(1.5)).Tap("btnTest#1").After(3).Sends("unlike", "itemArea/btnPrise#2")
            .Moves("pick", "btnTest#3").Moves("scroll", game => game.Drag("scroll", new Vector2(0, 300), flings: true)),
        Stop.At<CommonWebView>("music-help").From("music-history").Tap("btnDetail").Drawn("help-page"),
        Stop.At<MusicMiniPlayer>("music-arena").From("arena-pause").Tap("radio/toggle").Do(game => game.Answer("musicWifiTishi"))
            .Tap("resumeBtn").Drawn("battle-arena").OneWay().Restless().Sends("like", "fav_off_btn"),
    ];
}
