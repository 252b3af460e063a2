using static Yorunami.Client.MusicManager;

namespace Yorunami.Client;

/// <summary>A track in one of the player's lists.</summary>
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

    /// <summary>Which pair of hearts the row shows.</summary>
    public MusicItemStatus itemStatu { get; set; }

    public MusicItem data { get; private set; } = new();
    public bool isPrised => imgPriseFavoriteRed.Owner.ActiveSelf || imgPriseHistoryRed.Owner.ActiveSelf;

    /// <summary>Runs after the track was asked to play.</summary>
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
        (data, mGroup) = (track, group);
        (txMusicName.Value, txSingerName.Value) = (track.trackName, track.artistName);
        txTime.Value = MusicManager.GetInstance().FromCatalogue(track).LengthText;
        if (track.artworkUrl != "") imgMusicPic.SetImage(ServiceConfigUtil.PageUrl(track.artworkUrl));
        Refresh();
    }

    public void Refresh()
    {
        isPlaying = MusicManager.GetInstance().OnAir?.trackId == data.trackId;
        var isHistory = itemStatu == MusicItemStatus.History;
        (isHistory ? imgPriseFavoriteRed : imgPriseHistoryRed).Owner.SetActive(false);
        (isHistory ? imgPriseFavoriteGray : imgPriseHistoryGray).Owner.SetActive(false);
        if (isHistory) LikeButton.Show(data, imgPriseHistoryRed, imgPriseHistoryGray, txPriseCount);
        else LikeButton.Show(data, imgPriseFavoriteRed, imgPriseFavoriteGray, txPriseCount);
    }

    public void onPriseClick() => LikeButton.Toggle(data);

    public void onTestClick()
    {
        UiSound.Tap();
        MusicManager.GetInstance().CheckUseWifi(onTestClickSure, cancel: null);
    }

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
