namespace Yorunami.Client;

/// <summary>
/// The radio, which plays tracks in place of the game's own music. The player chooses between the two, and can like the radio's
/// tracks.
/// </summary>
public sealed partial class MusicManager : AbsSingleBase<MusicManager>
{
    private const string ModeNode = "MousicModel";

    /// <summary>The kinds of background music: the game's own, or the radio. The default, def, stands for the radio.</summary>
    public enum MusicStyle
    {
        def = -1,
        gameBgm = 1,
        music = 2,
    }

    /// <summary>What the player has chosen on the music screen. It counts only there.</summary>
    public MusicStyle curMusicStyle
    {
        get => (MusicStyle)PlayerPrefsData.GetInt(PlayerPrefsData.MIntType.curMusicStyle, (int)MusicStyle.def);
        set => PlayerPrefsData.SetInt(PlayerPrefsData.MIntType.curMusicStyle, (int)value);
    }

    /// <summary>What the player wants to hear in the arena, as the number of a <see cref="MusicStyle"/>.</summary>
    public int bgSoundMode
    {
        get
        {
            var stored = Cookies.GetInstance().GetUserLocalCacheByName(ModeNode);
            return int.TryParse(stored, out var mode) ? mode : (int)MusicStyle.gameBgm;
        }
        set => Cookies.GetInstance().WriteInData(ModeNode, $"{value}");
    }

    public bool bgSoundSwitch { get; set; } = true;

    /// <summary>Whether the player has agreed that tracks are downloaded.</summary>
    public bool isUseWifi { get; private set; }

    private static NetworkController Network => SceneConstant.networkController;

    /// <summary>
    /// Asks the player whether tracks may be downloaded, and then calls <paramref name="ok"/> or <paramref name="cancel"/>. Once
    /// the player has agreed, this calls <paramref name="ok"/> without asking.
    /// </summary>
    public void CheckUseWifi(Action? ok, Action? cancel)
    {
        if (isUseWifi) Agree();
        else MessageBoxManage.ShowTwoButtonPopup(LanguageManager.Get("musicWifiTishi"), Agree, cancel: cancel);

        void Agree()
        {
            isUseWifi = true;
            ok?.Invoke();
        }
    }

    /// <summary>
    /// Turns the radio or the game's music on. For the radio, a country together with a genre changes what it plays.
    /// </summary>
    /// <param name="autoSaveStyle">Whether to store the style as the player's choice.</param>
    public void AutoPlay(MusicStyle style, bool autoSaveStyle, string? country = null, int genreIndex = defaultGenerIndex)
    {
        EngineLog.Info($"AutoPlay {style} {autoSaveStyle} {country} {genreIndex}");
        if (autoSaveStyle) curMusicStyle = style;
        switch (style)
        {
            case MusicStyle.music:
                var isGenreGiven = genreIndex != defaultGenerIndex;
                if (country is not null && isGenreGiven) SetNomalGroupKey(country, genreIndex, init: false);
                AutoPlayMusic();
                break;
            case MusicStyle.gameBgm:
                AuToPlayBGM();
                break;
            case MusicStyle.def:
                AutoPlay(MusicStyle.music, autoSaveStyle);
                break;
        }
    }

    /// <summary>
    /// Turns the radio on and fades the game's music out. If the radio has no tracks, the game's music goes on.
    /// </summary>
    public void AutoPlayMusic()
    {
        CheckCache();
        if (currentMusicItem is null) Next();
        else Play();
        if (playerStatus == MusicPlayerStatus.Play) SoundControll.GetInstance().FadeBGM(0);
    }

    public void AuToPlayBGM()
    {
        Paused();
        SoundControll.GetInstance().FadeBGM(1);
    }

    /// <summary>Tells the server that the player likes a track.</summary>
    public ServiceAPI MusicCollection(MusicItem item) => Network.Ask<MusicPraiseApi>(request => request.Request(
        item.trackId, item.artworkUrl, item.trackName, item.artistName, item.duration, item.previewUrl, item.countryType,
        item.styleType, item.trackViewUrl));

    public ServiceAPI CancelMusicCollection(MusicItem item) =>
        Network.Ask<MusicPraiseCancelApi>(request => request.Request(item.trackId));

    public ServiceAPI SetLiked(MusicItem track, bool isLiked)
    {
        var request = isLiked ? MusicCollection(track) : CancelMusicCollection(track);
        return request.Then(() => DataManage.GetInstance().musicData.NoteLike(track, isLiked));
    }

    public void RequestMusicCollectionList() => Network.Ask<MusicMyPraiseListApi>(request => request.Request());

    public void RequestMusicRecommendList() => Network.Ask<MusicRecommendListApi>(request => request.Request());
}
