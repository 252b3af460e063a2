using static Yorunami.Client.MusicManager;

namespace Yorunami.Client;

/// <summary>The record that plays, and beside it either the channels or the player's own lists.</summary>
public sealed class MusicUI : ScreenView, IPressHandler
{
    private const float PageWidth = 1136, SlideSeconds = 1, SwipeDistance = 100;

    [Wired] public GameTab tabVadio = null!, tabMyList = null!;
    [Wired] public MyListPanel myListPanel = null!;
    [Wired] public RadioPanel radioPanel = null!;
    [Wired] public Text txPlayingMusicName = null!, txPlayingSingerName = null!, txGameMusicName = null!;
    [Wired] public Button btnNext = null!;
    [Wired] public Image imgChannelFavorite = null!, imgChannelHistory = null!, imgChannelStream = null!, imgChannelGame = null!;

    private MusicItem? shownTrack;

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
        var toTheLeft = pointer.PressPosition.X - pointer.Position.X;
        if (toTheLeft < -SwipeDistance) onTabVadioClick();
        else if (toTheLeft > SwipeDistance) onTabMyListClick();
    }

    public void onTabVadioClick()
    {
        if (tabVadio.isSelected || IsClosed) return;
        onBtnLeftClick();
        showPanelListOrRadio(islistPanel: false);
        UiSound.Select();
    }

    public void onTabMyListClick()
    {
        if (tabMyList.isSelected || IsClosed) return;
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
        if (Radio.playerStatus != MusicPlayerStatus.Play) Radio.AutoPlay(MusicStyle.def, autoSaveStyle: true);
        requestRecommendList();
        requestAllPraiseList();
        radioPanel.open();
        myListPanel.addEvent();
        Radio.RequestMusicCollectionList();
        updateCurrentPlayingInfo();
        InitGameChannel();
        TutorialViewController.Inst.DoGuide(TutorialViewController.GuidePageType.music, fonce: false);
    }

    protected override void OnClosing()
    {
        radioPanel.close();
        Radio.AutoPlay(MusicStyle.gameBgm, autoSaveStyle: false);
    }

    // Emptied only now, or the list would be blank before the overlay covers it.
    protected override void OnMoveOutComplete()
    {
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
        radioPanel.PlayRadio();
    }

    private void Slide(bool islistPanel, float seconds)
    {
        (tabVadio.isSelected, tabMyList.isSelected) = (!islistPanel, islistPanel);
        Move(myListPanel.Transform, islistPanel ? 0 : PageWidth);
        Move(radioPanel.Transform, islistPanel ? -PageWidth : 0);

        void Move(Transform panel, float x)
        {
            Tween.KillAllOf(panel);
            if (seconds > 0) panel.TweenLocalX(x, seconds);
            else panel.LocalPosition = panel.LocalPosition with { X = x };
        }
    }

    /// <summary>A track without a length is none of the catalogue's: it reaches neither the header nor the history.</summary>
    private void updateCurrentPlayingInfo()
    {
        if (Radio.currentMusicItem is not { duration: >= 1 } track || track == shownTrack) return;
        shownTrack = track;
        (txPlayingMusicName.Value, txPlayingSingerName.Value) = (track.trackName, $"{track.artistName}  {track.LengthText}");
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
