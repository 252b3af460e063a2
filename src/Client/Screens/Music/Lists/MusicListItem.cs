using static Yorunami.Client.MusicManager;

namespace Yorunami.Client;

/// <summary>A row with a track that the player has heard or likes.</summary>
public sealed class MusicListItem : Component
{
    [Wired] public SceneObject imgSelect = null!, playingMark = null!;
    [Wired] public GameImage imgMusicPic = null!;
    [Wired] public Image imgPriseFavoriteRed = null!, imgPriseFavoriteGray = null!;
    [Wired] public Image imgPriseHistoryRed = null!, imgPriseHistoryGray = null!;
    [Wired] public Text txMusicName = null!, txSingerName = null!, txTime = null!;
    [Wired] public Counter txPriseCount = null!;

    private MusicGroup mGroup;

    public enum MusicItemStatus
    {
        History,
        Favourite,
    }

    /// <summary>
    /// Chooses the size of the heart, which would be smaller for <see cref="MusicItemStatus.History"/>. The game shows only the
    /// larger one.
    /// </summary>
    public MusicItemStatus itemStatu { get; set; }

    public MusicItem data { get; private set; } = new();

    public bool isPrised => imgPriseFavoriteRed.Owner.ActiveSelf || imgPriseHistoryRed.Owner.ActiveSelf;

    /// <summary>Called when the player has chosen to play the track.</summary>
    public Action? testBack { get; set; }

    public bool isPlaying
    {
        get => imgSelect.ActiveSelf;
        set
        {
            imgSelect.SetActive(value);
            playingMark.SetActive(value);
        }
    }

    public void setItemInfo(MusicItem track, MusicGroup group)
    {
        data = track;
        mGroup = group;
        txMusicName.Value = track.trackName;
        txSingerName.Value = track.artistName;
        txTime.Value = MusicManager.GetInstance().FromCatalogue(track).LengthText;
        if (track.artworkUrl != "") imgMusicPic.SetImage(ServiceConfigUtil.PageUrl(track.artworkUrl));
        Refresh();
    }

    public void Refresh()
    {
        isPlaying = MusicManager.GetInstance().OnAir?.trackId == data.trackId;
        if (itemStatu == MusicItemStatus.History)
        {
            imgPriseFavoriteRed.Owner.SetActive(false);
            imgPriseFavoriteGray.Owner.SetActive(false);
            LikeButton.Show(data, imgPriseHistoryRed, imgPriseHistoryGray, txPriseCount);
        }
        else
        {
            imgPriseHistoryRed.Owner.SetActive(false);
            imgPriseHistoryGray.Owner.SetActive(false);
            LikeButton.Show(data, imgPriseFavoriteRed, imgPriseFavoriteGray, txPriseCount);
        }
    }

    public void onPriseClick() => LikeButton.Toggle(data);

    /// <summary>Plays the track, after the player has agreed that tracks are downloaded.</summary>
    public void onTestClick()
    {
        UiSound.Tap();
        MusicManager.GetInstance().CheckUseWifi(onTestClickSure, cancel: null);
    }

    /// <summary>Opens the track's page on the game's own server.</summary>
    public void onItunesClick()
    {
        UiSound.Tap();
        Device.OpenAddress(ServiceConfigUtil.PageUrl(data.trackViewUrl));
    }

    private void onTestClickSure()
    {
        MusicManager.GetInstance().Play(data, mGroup, isPicked: true);
        testBack?.Invoke();
    }
}
