namespace Yorunami.Client;

/// <summary>The sound player: starts cues by the rules of the sound table and keeps the list of what plays.</summary>
public sealed partial class SoundControll : AbsSingleBase<SoundControll>
{
    public const float FadeOutTime = 0.5f;

    private readonly Dictionary<string, AudioClip?> audioClips = [];
    private readonly Dictionary<string, string> lastTakes = [];
    private string oldBgSoundName = "null";

    /// <summary>The music that was last let go of. Until it has faded out, the next screen may still want it.</summary>
    private SoundControllLocal? leavingMusic;

    /// <summary>The source of the music that plays, if any does.</summary>
    public AudioSource? Music => playingList.GetValueOrDefault(oldBgSoundName)?.audioSource.audioSource;

    /// <summary>What plays, by cue name. A sound that went with its scene or its bundle is not listed.</summary>
    internal Dictionary<string, SoundControllLocal> playingList
    {
        get
        {
            foreach (var (key, sound) in field)
            {
                if (sound.IsAlive) continue;
                sound.DestroySound();
                field.Remove(key);
            }
            return field;
        }
    } = [];

    /// <summary>Plays a cue. A name that the table lacks is silent.</summary>
    public void CreateSound(string? name, bool isInGraualy = false)
    {
        var table = SoundDto.GetInstance().SoundList;
        if (string.IsNullOrEmpty(name) || table is null || !table.TryGetValue(name, out var cue)) return;
        var isMusic = cue.MyLayer == SoundType.BGM;
        if (isMusic && MusicManager.GetInstance().playerStatus == MusicPlayerStatus.Play) return;
        if (isMusic && !playingList.ContainsKey(name) && !GoesOnAs(cue)) DeleteFromPlayinglist(oldBgSoundName);
        if (MakeRoomFor(cue) is { } key) Register(key, cue, isInGraualy);
        QuitOtherLayers(cue);
        if (isMusic) oldBgSoundName = name;
    }

    /// <summary>Lets the music collection choose between its music and the game's. The cue's name is not used.</summary>
    public void AutoPlay(MusicManager.MusicStyle style, bool autoSaveStyle, string? name, string? country, int genreIndex) =>
        MusicManager.GetInstance().AutoPlay(style, autoSaveStyle, country, genreIndex);

    /// <summary>Plays a unit's voice by its clip name, unless it is playing already.</summary>
    public void PlayerUnitSound(string? name)
    {
        EngineLog.Info("播放魔灵声音:" + name);
        if (name is null or "" or "0" || playingList.ContainsKey(name)) return;
        if (LoadClip(name) is not { } clip)
        {
            EngineLog.Warning("魔灵声音加载失败:" + name);
            return;
        }
        playingList[name] = new SoundControllLocal(clip, SoundData.OfUnitVoice(name), isInGraualy: false);
    }

    /// <summary>A second start would only make it louder.</summary>
    public bool HasJustBegun(string cue) => playingList.Values.Any(sound => sound.Cue == cue && sound.HasJustBegun);

    /// <summary>Fades a sound out. With no time, or when nobody can have heard it yet, it ends at once.</summary>
    public void DeleteFromPlayinglist(string key, float time = FadeOutTime)
    {
        if (!playingList.Remove(key, out var sound)) return;
        if (sound is { myLayer: SoundType.BGM, audioSource.loop: true }) leavingMusic = sound;
        if (time == 0 || sound.HasJustBegun) sound.DestroySound();
        else sound.FadeOutAndDestroy(time);
    }

    /// <summary>Fades out whatever music of the game plays.</summary>
    public void StopMusic() => DeleteFromPlayinglist(oldBgSoundName);

    /// <summary>Switches the music on or off while a story scene plays its own.</summary>
    public void DisabledBgm(bool isOn)
    {
        foreach (var sound in SoundsOf(SoundType.BGM))
        {
            if (isOn) sound.Play();
            else sound.Stop();
        }
    }

    /// <summary>A clip has ended: only that very instance leaves the list, under whatever key.</summary>
    internal void EndOfClip(GameAudioSource source) => DeleteWhere(sound => sound.audioSource == source);

    private static AudioClip? LoadClip(string name) => ResoucesManage.Load<AudioClip>("Sound/" + name);

    /// <summary>A piece that the next screen has too plays on under that screen's cue.</summary>
    private bool GoesOnAs(SoundData cue)
    {
        var music = playingList.GetValueOrDefault(oldBgSoundName) ?? leavingMusic;
        if (music is not { IsAlive: true }) return false;
        if (!cue.SoundName.Exists(name => audioClips.GetValueOrDefault(name) == music.audioSource.clip)) return false;
        playingList.Remove(oldBgSoundName);
        playingList[cue.Name] = music;
        music.GoOnAs(cue);
        return true;
    }

    /// <summary>Applies the cue's start mode, and gives the key to start it under or none.</summary>
    private string? MakeRoomFor(SoundData cue)
    {
        var isListed = playingList.ContainsKey(cue.Name);
        switch (cue.PlayModeSingle)
        {
            case PlayVariationSingle.ONE when !isListed:
                return cue.Name;
            case PlayVariationSingle.MULTIPLE:
                return FreeKey(cue.Name);
            case PlayVariationSingle.QUIT_AND_START when !isListed || cue.MyLayer != SoundType.BGM:
                DeleteFromPlayinglist(cue.Name);
                return cue.Name;
            case PlayVariationSingle.QUITALL_AND_START:
                DeleteWhere(sound => sound.myLayer == cue.MyLayer);
                return cue.Name;
            default:
                return null;
        }
    }

    private string FreeKey(string key)
    {
        for (var counter = 1; playingList.ContainsKey(key); counter++) key += counter;
        return key;
    }

    private void QuitOtherLayers(SoundData cue)
    {
        if (cue.PlayModeMulti == PlayVariationMulti.QUIT_ALL) DeleteWhere(sound => sound.myLayer != cue.MyLayer);
        else if (cue is { PlayModeMulti: PlayVariationMulti.QUIT_SELECTED, TargetLayer: [var target, ..] })
            DeleteWhere(sound => sound.myLayer != cue.MyLayer && sound.myLayer == target);
    }

    private void Register(string key, SoundData cue, bool isInGraualy)
    {
        var name = NextTake(cue);
        if (audioClips.GetValueOrDefault(name) == null) audioClips[name] = LoadClip(name);
        if (audioClips[name] is not { } clip) return;
        var source = (playingList[key] = new SoundControllLocal(clip, cue, isInGraualy)).audioSource;
        if (cue.MyLayer != SoundType.BGM) return;
        (source.audioSource.Share, _volume) = (MusicShare, MusicVolume);
        MusicManager.GetInstance().Paused();
    }

    /// <summary>
    /// By plain chance, so that a battle's choices don't depend on whether it is heard; but of three takes or more none comes
    /// twice running.
    /// </summary>
    private string NextTake(SoundData cue)
    {
        var takes = cue.SoundName;
        var index = Random.Shared.Next(takes.Count);
        if (takes.Count > 2 && takes[index] == lastTakes.GetValueOrDefault(cue.Name)) index = (index + 1) % takes.Count;
        return lastTakes[cue.Name] = takes[index];
    }

    private void DeleteWhere(Func<SoundControllLocal, bool> condition)
    {
        foreach (var (key, _) in playingList.Where(entry => condition(entry.Value)).ToList()) DeleteFromPlayinglist(key);
    }

    private IEnumerable<SoundControllLocal> SoundsOf(SoundType layer) =>
        playingList.Values.Where(sound => sound.myLayer == layer);
}
