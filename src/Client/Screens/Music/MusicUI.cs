using static Yorunami.Client.MusicManager;

namespace Yorunami.Client;

/// <summary>
/// The music screen. It has a large record player, and beside it one of two panels. On one of them, the player chooses between
/// the radio and the game's music. The other one has the player's own lists of tracks.
/// </summary>
public sealed class MusicUI : ScreenView, IPressHandler
{
    private const float PageWidth = 1136;
    private const float SlideSeconds = 1;
    private const float SwipeDistance = 100;

    [Wired] public GameTab tabVadio = null!, tabMyList = null!;
    [Wired] public MyListPanel myListPanel = null!;
    [Wired] public RadioPanel radioPanel = null!;
    [Wired] public Text txPlayingMusicName = null!, txPlayingSingerName = null!, txGameMusicName = null!;
    [Wired] public Button btnNext = null!;
    [Wired] public Image imgChannelFavorite = null!, imgChannelHistory = null!, imgChannelStream = null!, imgChannelGame = null!;

    private MusicItem? shownTrack;

    /// <summary>What is played. Each value is the index of a picture in <see cref="setChannel(channelType)"/>.</summary>
    public enum channelType
    {
        streamChannel,
        gameChannel,
        historyChannel,
        favouriteChannel,
        nullChannel,
    }

    private static MusicManager Radio => MusicManager.GetInstance();

    public void OnPress(PointerEvent pointer) { }

    public void OnRelease(PointerEvent pointer)
    {
        var shift = pointer.Position.X - pointer.PressPosition.X;
        if (shift > SwipeDistance) onTabVadioClick();
        else if (shift < -SwipeDistance) onTabMyListClick();
    }

    public void onTabVadioClick()
    {
        if (tabVadio.isSelected || IsClosed) return;

        // This turns the radio on.
        onBtnLeftClick();
        showPanelListOrRadio(islistPanel: false);
        UiSound.Select();
    }

    public void onTabMyListClick()
    {
        if (tabMyList.isSelected || IsClosed) return;

        // This opens one of the lists, which already makes a sound.
        onBtnRightClick();
        showPanelListOrRadio(islistPanel: true);
    }

    public void onBtnNextClick()
    {
        UiSound.Tap();
        Radio.Next();
    }

    protected override void OnOpening()
    {
        Listen(EngineEventType.MUSIC_PLAY, OnMusicPlay);
        Listen(EngineEventType.MUSIC_GAME_PLAY, OnGamePlay);
        Slide(islistPanel: false, seconds: 0);

        // This screen always opens with the radio on, even if the player chose the game's music the last time.
        if (Radio.playerStatus != MusicPlayerStatus.Play) Radio.AutoPlay(MusicStyle.music, autoSaveStyle: true);
        requestRecommendList();
        requestAllPraiseList();
        radioPanel.open();
        myListPanel.addEvent();
        Radio.RequestMusicCollectionList();
        updateCurrentPlayingInfo();
        InitGameChannel();
        TutorialViewController.Inst.DoGuide(TutorialViewController.GuidePageType.music);
    }

    protected override void OnClosing()
    {
        radioPanel.close();

        // The screens behind this one have the game's music, whatever the player has chosen here.
        Radio.AutoPlay(MusicStyle.gameBgm, autoSaveStyle: false);
    }

    protected override void OnMoveOutComplete()
    {
        // The list is emptied only now, when the screen is out of sight. Otherwise the player would see the rows disappear.
        if (IsClosed) myListPanel.close();
    }

    private static void setInhistory(MusicItem track) => Cookies.GetInstance().SaveHistoryMusic(track);

    private void requestRecommendList() => this.Ask<MusicRecommendListApi>(request => request.Request());

    private void requestAllPraiseList() => this.Ask<MusicAllListApi>(request => request.Request());

    private void onBtnLeftClick() => radioPanel.checkBack();

    private void onBtnRightClick() => myListPanel.onTabHistoryClick();

    private void showPanelListOrRadio(bool islistPanel)
    {
        Slide(islistPanel, SlideSeconds);

        // If the radio was playing one of the player's lists, this returns it to its own playlist.
        radioPanel.PlayRadio();
    }

    private void Slide(bool islistPanel, float seconds)
    {
        tabVadio.isSelected = !islistPanel;
        tabMyList.isSelected = islistPanel;
        Move(myListPanel.Transform, islistPanel ? 0 : PageWidth);
        Move(radioPanel.Transform, islistPanel ? -PageWidth : 0);

        void Move(Transform panel, float x)
        {
            Tween.KillAllOf(panel);
            if (seconds > 0) panel.TweenLocalX(x, seconds);
            else panel.LocalPosition = panel.LocalPosition with { X = x };
        }
    }

    private void updateCurrentPlayingInfo()
    {
        // A track without a length isn't in the catalogue, and is left out.
        if (Radio.currentMusicItem is not { duration: >= 1 } track || track == shownTrack) return;
        shownTrack = track;
        txPlayingMusicName.Value = track.trackName;
        txPlayingSingerName.Value = $"{track.artistName}  {track.LengthText}";
        setInhistory(track);
    }

    private void OnMusicPlay()
    {
        updateCurrentPlayingInfo();
        setChannel(Radio.curPlayGroupEnum);
    }

    private void OnGamePlay() => setChannel(channelType.gameChannel);

    private void InitGameChannel()
    {
        if (Radio.curMusicStyle == MusicStyle.gameBgm) OnGamePlay();
        else setChannel(Radio.curPlayGroupEnum);
    }

    private void setChannel(MusicGroup group) => setChannel(group switch
    {
        MusicGroup.history => channelType.historyChannel,
        MusicGroup.favorite => channelType.favouriteChannel,
        _ => channelType.streamChannel,
    });

    private void setChannel(channelType channel)
    {
        foreach (var part in new Component[] { txPlayingMusicName, txPlayingSingerName, btnNext })
            part.Owner.SetActive(channel != channelType.gameChannel);
        Image[] marks = [imgChannelStream, imgChannelGame, imgChannelHistory, imgChannelFavorite];
        foreach (var (index, mark) in marks.Index()) mark.Owner.SetActive(index == (int)channel);
        txGameMusicName.Value = LanguageManager.Get(StudioMusic.Playing?.TitleKey ?? "musicGameChannel");
    }
}
