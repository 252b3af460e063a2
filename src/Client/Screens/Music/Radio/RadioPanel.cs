using static Yorunami.Client.MusicManager;

namespace Yorunami.Client;

/// <summary>The two channels, the radio and the game's own music; and of the radio's track its cover, likes and genre.</summary>
public sealed class RadioPanel : Component
{
    private const float FadeDistance = 260;

    [Wired] public AlphaGroup look = null!;
    [Wired] public RadioChannel streamChannel = null!, gameChannel = null!;
    [Wired] public Button btnPrise = null!, btnStyle = null!;
    [Wired] public Text btnStyleLabel = null!;
    [Wired] public GameImage imgMusicPicStream = null!;
    [Wired] public Image imgPriseRed = null!, imgPriseGray = null!;
    [Wired] public Counter txPraiseCount = null!;

    private readonly EventListeners listeners = new();
    private MusicItem? currentMusicData;

    private static MusicManager Radio => MusicManager.GetInstance();
    private static MusicData Store => DataManage.GetInstance().musicData;

    public float switchValue { get; private set; }

    /// <summary>The end of a <see cref="SwitchUpdate"/> run, which leaves nothing to tidy.</summary>
    public static void SwitchEnd() { }

    /// <summary>Sets the game's music to that share of the player's volume.</summary>
    public void SwitchUpdate(float value) =>
        SoundControll.GetInstance().SetVolume(SoundType.BGM, SoundControll.MusicVolume * (switchValue = value));

    public void open()
    {
        addEvent();
        PlayRadio();
    }

    public void close() => removeEvent();

    /// <summary>Brings the panel up to date, and goes back from the player's own lists to the station's.</summary>
    public void PlayRadio()
    {
        if (Store.isFirstOpenMusic && Radio.curMusicStyle != MusicStyle.music) recommendMusicPlay();
        else checkCurrentPlayStatus();
        Radio.TrySwitchGroup(MusicGroup.nomal);
        Store.isFirstOpenMusic = false;
    }

    public void checkBack()
    {
        showStreamRun();
        Radio.AutoPlay(MusicStyle.music, autoSaveStyle: true);
    }

    public void checkOut()
    {
        gameRecordStop();
        streamRecordStop();
    }

    public void onStreamPlayClick()
    {
        UiSound.Select();
        checkBack();
    }

    public void onGamePlayClick()
    {
        UiSound.Select();
        showGameBgmRun();
        EngineEventManager.Post(EngineEventType.MUSIC_GAME_PLAY);
        Radio.curMusicStyle = MusicStyle.gameBgm;
    }

    public void onPriseClick()
    {
        if (currentMusicData is { } track) LikeButton.Toggle(track);
    }

    public void onStyleClick()
    {
        UiSound.Tap();
        InstantiateController.Open<MusicStyleUI>(PrefabPaths.MUSIC_STYLE_PANEL);
    }

    // Sliding aside, the cards fade away, or they would come out again beyond the record.
    protected override void OnLateFrame() => look.Alpha = Math.Clamp(1 + Transform.LocalPosition.X / FadeDistance, 0, 1);

    protected override void OnDestroyed() => close();

    private static void SwitchMusic(float target) => SoundControll.GetInstance().FadeBGM(target);

    private void addEvent()
    {
        removeEvent();
        listeners.Add(EngineEventType.MUSIC_PLAY, OnMusicPlay);
        listeners.Add(MusicData.LikesChanged, ShowLikes);
    }

    private void removeEvent() => listeners.RemoveAll();

    private void recommendMusicPlay()
    {
        if (Radio.playerStatus != MusicPlayerStatus.Play) Radio.AutoPlay(MusicStyle.def, autoSaveStyle: true);
        showStreamRun();
        if (Store.getRecommendMusicRandom() is { } track) Radio.Play(track, MusicGroup.nomal);
        else Radio.Play();
    }

    private void checkCurrentPlayStatus()
    {
        if (Radio.curMusicStyle == MusicStyle.music) showStreamRun();
        else showGameBgmRun();
    }

    private void showStreamRun()
    {
        streamRecordRun();
        gameRecordStop();
    }

    private void showGameBgmRun()
    {
        streamRecordStop();
        gameRecordRun();
    }

    private void streamRecordRun()
    {
        streamChannel.Show(isOn: true);
        setCurrentStreamInfo(Radio.currentMusicItem);
    }

    private void streamRecordStop()
    {
        streamChannel.Show(isOn: false);
        btnStyle.Owner.SetActive(false);
        Radio.Paused();
    }

    private void gameRecordRun()
    {
        gameChannel.Show(isOn: true);

        // Home's piece was never begun if the radio was on at the time.
        if (SoundControll.GetInstance().Music == null) StudioMusic.Night.Play();
        SwitchMusic(1);
    }

    private void gameRecordStop()
    {
        gameChannel.Show(isOn: false);
        if (Radio.currentMusicItem is not null) SwitchMusic(0);
    }

    // A row of the lists puts the radio on too.
    private void OnMusicPlay(EngineEvent _) => showStreamRun();

    private void setCurrentStreamInfo(MusicItem? track)
    {
        btnPrise.Owner.SetActive(track is not null);
        btnStyle.Owner.SetActive(true);
        btnStyleLabel.Value = Radio.curGenreIndexName;
        if (track is { artworkUrl: not "" } && track != currentMusicData)
            imgMusicPicStream.SetImage(ServiceConfigUtil.PageUrl(track.artworkUrl));
        currentMusicData = track;
        ShowLikes();
    }

    private void ShowLikes(EngineEvent? _ = null)
    {
        if (currentMusicData is { } track) LikeButton.Show(track, imgPriseRed, imgPriseGray, txPraiseCount);
    }
}
