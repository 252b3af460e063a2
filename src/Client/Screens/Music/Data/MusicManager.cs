namespace Yorunami.Client;

/// <summary>The radio: what it plays, the player's likes, and the choice between it and the game's own music.</summary>
public sealed partial class MusicManager : AbsSingleBase<MusicManager>
{
    private const string ModeNode = "MousicModel";

    public enum MusicStyle
    {
        def = -1,
        gameBgm = 1,
        music = 2,
    }

    public MusicStyle curMusicStyle
    {
        get => (MusicStyle)PlayerPrefsData.GetInt(PlayerPrefsData.MIntType.curMusicStyle, (int)MusicStyle.def);
        set => PlayerPrefsData.SetInt(PlayerPrefsData.MIntType.curMusicStyle, (int)value);
    }

    /// <summary>What the player wants to hear in the arena: 1 the game's music, 2 the radio.</summary>
    public int bgSoundMode
    {
        get => int.TryParse(Cookies.GetInstance().GetUserLocalCacheByName(ModeNode), out var mode) ? mode : 1;
        set => Cookies.GetInstance().WriteInData(ModeNode, $"{value}");
    }

    public bool bgSoundSwitch { get; set; } = true;

    /// <summary>The player has agreed to streaming.</summary>
    public bool isUseWifi { get; private set; }

    private static NetworkController Network => SceneConstant.networkController;

    /// <summary>Runs <paramref name="ok"/> once the player has agreed to streaming, which is asked until they do.</summary>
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

    /// <summary>Chooses the background music, and for the radio perhaps its country and genre.</summary>
    public void AutoPlay(MusicStyle style, bool autoSaveStyle, string? country = null, int genreIndex = defaultGenerIndex)
    {
        EngineLog.Info($"AutoPlay {style} {autoSaveStyle} {country} {genreIndex}");
        if (autoSaveStyle) curMusicStyle = style;
        switch (style)
        {
            case MusicStyle.music:
                if (country is not null && genreIndex != defaultGenerIndex) SetNomalGroupKey(country, genreIndex, init: false);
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

    /// <summary>With nothing to play, the game's music stays.</summary>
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

    public ServiceAPI MusicCollection(MusicItem item) => Network.Ask<MusicPraiseApi>(request => request.Request(
        item.trackId, item.artworkUrl, item.trackName, item.artistName, item.duration, item.previewUrl, item.countryType,
        item.styleType, item.trackViewUrl));

    public ServiceAPI CancelMusicCollection(MusicItem item) =>
        Network.Ask<MusicPraiseCancelApi>(request => request.Request(item.trackId));

    /// <summary>Likes a track or takes that back. Who shows likes hears of it from the store.</summary>
    public ServiceAPI SetLiked(MusicItem track, bool isLiked) =>
        (isLiked ? MusicCollection(track) : CancelMusicCollection(track))
            .Then(() => DataManage.GetInstance().musicData.NoteLike(track, isLiked));

    public void RequestMusicCollectionList() => Network.Ask<MusicMyPraiseListApi>(request => request.Request());

    public void RequestMusicRecommendList() => Network.Ask<MusicRecommendListApi>(request => request.Request());
}
