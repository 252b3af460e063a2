namespace Yorunami.Client;

/// <summary>Whether streamed music plays, which the game's own music gives way to.</summary>
public sealed class MusicManager : AbsSingleBase<MusicManager>
{
    private const string ModeNode = "MousicModel";

    public enum MusicStyle
    {
        def = -1,
        gameBgm = 1,
        music = 2,
    }

    public MusicPlayerStatus playerStatus { get; internal set; } = MusicPlayerStatus.Stop;

    /// <summary>What the player wants to hear in battle: 1 the game's music, 2 streamed music.</summary>
    public int bgSoundMode
    {
        get => int.TryParse(Cookies.GetInstance().GetUserLocalCacheByName(ModeNode), out var mode) ? mode : 1;
        set => Cookies.GetInstance().WriteInData(ModeNode, $"{value}");
    }

    /// <summary>This client streams nothing, so there is nothing to agree to.</summary>
    public void CheckUseWifi(Action ok, Action? cancel) => ok();

    /// <summary>Chooses the background music. With nothing to stream, only the game's own can be turned to.</summary>
    public void AutoPlay(MusicStyle style, bool autoSaveStyle, string? country = null, int genreIndex = -1)
    {
        EngineLog.Info($"AutoPlay {style} {autoSaveStyle} {country} {genreIndex}");
        if (autoSaveStyle) Preferences.SetInt("curMusicStyle", (int)(style == MusicStyle.def ? MusicStyle.music : style));
        if (style == MusicStyle.gameBgm) AuToPlayBGM();
    }

    public void AuToPlayBGM()
    {
        Paused();
        SoundControll.GetInstance().FadeBGM(1);
    }

    public void Paused()
    {
        if (playerStatus == MusicPlayerStatus.Pause) return;
        playerStatus = MusicPlayerStatus.Pause;
        EngineEventManager.Post("music_pause_event");
    }
}
