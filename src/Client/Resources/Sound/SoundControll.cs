namespace Yorunami.Client;

/// <summary>
/// Plays the game's sounds and music. The sound table has a row for each, called a cue, that says which files it has and what
/// happens to other sounds.
/// </summary>
public sealed partial class SoundControll : AbsSingleBase<SoundControll>
{
    public const float FadeOutTime = 0.5f;

    private readonly Dictionary<string, AudioClip> audioClips = [];

    private readonly Dictionary<string, string> lastTakeOfCue = [];

    // The name of the cue of the music that was started last.
    private string oldBgSoundName = "";

    // The looping music that is fading out, or null. If the next screen needs the same music, it goes on.
    private SoundControllLocal? leavingMusic;

    private static bool IsRadioPlaying => MusicManager.GetInstance().playerStatus == MusicPlayerStatus.Play;

    public AudioSource? Music => playingList.GetValueOrDefault(oldBgSoundName)?.audioSource.audioSource;

    /// <summary>
    /// The playing sounds, usually by the name of their cue. Reading this removes the sounds that were destroyed with their
    /// scene.
    /// </summary>
    internal Dictionary<string, SoundControllLocal> playingList
    {
        get
        {
            foreach (var (key, sound) in field)
            {
                if (sound.IsAlive) continue;
                sound.DestroySound();
                field.Remove(key); // A dictionary allows this while the loop runs.
            }

            return field;
        }
    } = [];

    /// <summary>Plays a cue. If the table has no such cue, nothing happens.</summary>
    /// <param name="isInGraualy">Whether the sound fades in.</param>
    public void CreateSound(string? name, bool isInGraualy = false)
    {
        var table = SoundDto.GetInstance().SoundList;
        if (string.IsNullOrEmpty(name) || table is null || !table.TryGetValue(name, out var cue)) return;
        var isMusic = cue.MyLayer == SoundType.BGM;
        if (isMusic && IsRadioPlaying) return;
        if (isMusic && !playingList.ContainsKey(name))
        {
            var goesOn = ContinueMusicIfSameFile(cue);
            if (!goesOn) DeleteFromPlayinglist(oldBgSoundName);
        }

        // Music that goes on is listed now. So MakeRoomFor returns null for it, and it isn't started a second time.
        var key = MakeRoomFor(cue);
        if (key is not null) Register(key, cue, isInGraualy);
        QuitOtherLayers(cue);
        if (isMusic) oldBgSoundName = name;
    }

    /// <summary>Plays the game's own music or the radio, whichever the style says.</summary>
    /// <param name="autoSaveStyle">Whether the style is also stored as the player's choice.</param>
    /// <param name="name">Not used.</param>
    /// <param name="country">The country whose tracks the radio plays, or null to leave that as it is.</param>
    public void AutoPlay(MusicManager.MusicStyle style, bool autoSaveStyle, string? name, string? country, int genreIndex) =>
        MusicManager.GetInstance().AutoPlay(style, autoSaveStyle, country, genreIndex);

    /// <summary>Plays a unit's voice, unless it is playing already.</summary>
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

    /// <summary>Whether the cue began a moment ago. Starting it again would only make it louder.</summary>
    public bool HasJustBegun(string cue) => playingList.Values.Any(sound => sound.Cue == cue && sound.HasJustBegun);

    /// <summary>Ends a playing sound.</summary>
    /// <param name="time">How many seconds it fades out. A sound that has just begun ends at once.</param>
    public void DeleteFromPlayinglist(string key, float time = FadeOutTime)
    {
        if (!playingList.Remove(key, out var sound)) return;
        if (sound is { myLayer: SoundType.BGM, audioSource.loop: true }) leavingMusic = sound;
        if (time == 0 || sound.HasJustBegun) sound.DestroySound();
        else sound.FadeOutAndDestroy(time);
    }

    public void StopMusic() => DeleteFromPlayinglist(oldBgSoundName);

    /// <summary>Stops the game's music while a story scene plays its own, or lets it go on.</summary>
    public void DisabledBgm(bool isMusicOn)
    {
        foreach (var sound in SoundsOf(SoundType.BGM))
        {
            if (isMusicOn) sound.Play();
            else sound.Stop();
        }
    }

    internal void EndOfClip(GameAudioSource source) => DeleteWhere(sound => sound.audioSource == source);

    private static AudioClip? LoadClip(string name) => ResoucesManage.Load<AudioClip>("Sound/" + name);

    private bool ContinueMusicIfSameFile(SoundData cue)
    {
        var music = playingList.GetValueOrDefault(oldBgSoundName) ?? leavingMusic;
        if (music is not { IsAlive: true }) return false;
        if (!cue.SoundName.Exists(name => audioClips.GetValueOrDefault(name) == music.audioSource.clip)) return false;
        playingList.Remove(oldBgSoundName);
        playingList[cue.Name] = music;
        music.GoOnAs(cue);
        return true;
    }

    // Ends the sounds that the cue's mode doesn't allow beside it. Returns the key for the new sound, or null if it may not
    // start.
    private string? MakeRoomFor(SoundData cue)
    {
        var isListed = playingList.ContainsKey(cue.Name);
        switch (cue.PlayModeSingle)
        {
            case PlayVariationSingle.ONE when !isListed:
                return cue.Name;
            case PlayVariationSingle.MULTIPLE:
                return FreeKey(cue.Name);
            // A sound that is playing starts anew. Only music goes on.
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

    // A key that isn't in the list yet. After "a" come "a1", "a12", "a123" and so on.
    private string FreeKey(string key)
    {
        for (var counter = 1; playingList.ContainsKey(key); counter++) key += counter;
        return key;
    }

    private void QuitOtherLayers(SoundData cue)
    {
        if (cue.PlayModeMulti == PlayVariationMulti.QUIT_ALL) DeleteWhere(sound => sound.myLayer != cue.MyLayer);
        if (cue is { PlayModeMulti: PlayVariationMulti.QUIT_SELECTED, TargetLayer: [var target, ..] } && target != cue.MyLayer)
            DeleteWhere(sound => sound.myLayer == target);
    }

    private void Register(string key, SoundData cue, bool isInGraualy)
    {
        var name = NextTake(cue);
        var clip = audioClips.GetValueOrDefault(name);
        if (clip == null)
        {
            clip = LoadClip(name);
            if (clip == null) return;
            audioClips[name] = clip;
        }

        var sound = new SoundControllLocal(clip, cue, isInGraualy);
        playingList[key] = sound;
        if (cue.MyLayer != SoundType.BGM) return;

        sound.audioSource.audioSource.Gain = MusicGain;
        _volume = MusicVolume; // The next fade of the music begins with this volume.

        // The radio isn't playing yet, but it may be about to begin. So it is paused.
        MusicManager.GetInstance().Paused();
    }

    // Chooses one of the cue's files by chance. If the cue has at least three files, no file is played twice in succession. Two
    // files would always alternate, so they may be repeated.
    private string NextTake(SoundData cue)
    {
        var takes = cue.SoundName;

        // This doesn't use the game's own random numbers, so that a battle goes the same way whether it is heard or not.
        var index = Random.Shared.Next(takes.Count);
        if (takes.Count > 2 && takes[index] == lastTakeOfCue.GetValueOrDefault(cue.Name)) index = (index + 1) % takes.Count;
        lastTakeOfCue[cue.Name] = takes[index];
        return takes[index];
    }

    private void DeleteWhere(Func<SoundControllLocal, bool> condition)
    {
        foreach (var (key, _) in playingList.Where(entry => condition(entry.Value)).ToList()) DeleteFromPlayinglist(key);
    }

    private IEnumerable<SoundControllLocal> SoundsOf(SoundType type) =>
        playingList.Values.Where(sound => sound.myLayer == type);
}
