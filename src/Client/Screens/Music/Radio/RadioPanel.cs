using static Yorunami.Client.MusicManager;

namespace Yorunami.Client;

/// <summary>
/// A panel of the music screen, on which the player chooses between the radio (stream) and the game's music.
/// </summary>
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

    /// <summary>The volume to which <see cref="SwitchUpdate"/> has last set the game's music.</summary>
    public float switchValue { get; private set; }

    public static void SwitchEnd() { }

    /// <summary>Sets the volume of the game's music.</summary>
    /// <param name="value">The new volume. 1 is the volume that the player has chosen in the settings.</param>
    public void SwitchUpdate(float value)
    {
        switchValue = value;
        SoundControll.GetInstance().SetVolume(SoundType.BGM, SoundControll.MusicVolume * value);
    }

    public void open()
    {
        addEvent();
        PlayRadio();
    }

    public void close() => removeEvent();

    /// <summary>Shows what is played now, and returns from the player's own lists to the radio's playlist.</summary>
    public void PlayRadio()
    {
        // The radio may have been turned on elsewhere, which doesn't count as the player's choice. Then the first visit to this
        // screen begins with a recommended track.
        var isRadioChosen = Radio.curMusicStyle == MusicStyle.music;
        if (Store.isFirstOpenMusic && !isRadioChosen) recommendMusicPlay();
        else checkCurrentPlayStatus();
        Radio.TrySwitchGroup(MusicGroup.nomal);
        Store.isFirstOpenMusic = false;
    }

    /// <summary>Turns the radio on.</summary>
    public void checkBack()
    {
        showStreamRun();
        Radio.AutoPlay(MusicStyle.music, autoSaveStyle: true);
    }

    /// <summary>Turns the radio and the game's music off.</summary>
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

    protected override void OnLateFrame()
    {
        // The panel fades out while it is moved aside. Otherwise it would be seen again on the other side of the large record
        // player.
        look.Alpha = Math.Clamp(1 + Transform.LocalPosition.X / FadeDistance, 0, 1);
    }

    protected override void OnDestroyed() => close();

    private static void SwitchMusic(float targetVolume) => SoundControll.GetInstance().FadeBGM(targetVolume);

    private void addEvent()
    {
        removeEvent();
        listeners.Add(EngineEventType.MUSIC_PLAY, OnMusicPlay);
        listeners.Add(MusicData.LikesChanged, ShowLikes);
    }

    private void removeEvent() => listeners.RemoveAll();

    private void recommendMusicPlay()
    {
        if (Radio.playerStatus != MusicPlayerStatus.Play) Radio.AutoPlay(MusicStyle.music, autoSaveStyle: true);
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

        // While the radio is on, the home screen starts no music. So there may be none yet. Then the piece for the night begins.
        if (SoundControll.GetInstance().Music == null) StudioMusic.Night.Play();
        SwitchMusic(targetVolume: 1);
    }

    private void gameRecordStop()
    {
        gameChannel.Show(isOn: false);

        // If the radio has no track to play, the game's music goes on.
        if (Radio.currentMusicItem is not null) SwitchMusic(targetVolume: 0);
    }

    // A tap on a track in the player's own lists also turns the radio on.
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
