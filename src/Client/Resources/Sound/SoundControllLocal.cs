namespace Yorunami.Client;

/// <summary>One playing sound: a root object of the current scene, which takes it along when it goes.</summary>
public sealed class SoundControllLocal
{
    /// <summary>Two starts of one sound within it are heard as one that is too loud.</summary>
    public const float Moment = 0.04f;

    private const float ShareBeneathVoice = 0.32f;

    private readonly SceneObject soundObj;
    private SoundData soundData;

    public SoundControllLocal(AudioClip clip, SoundData soundData, bool isInGraualy)
    {
        this.soundData = soundData;
        soundObj = new SceneObject(clip.Name + "_sound");
        audioSource = soundObj.Add<GameAudioSource>();
        audioSource.volume = 0;
        RestoreSoundVolume();
        audioSource.clip = clip;
        audioSource.loop = soundData.Loop;
        audioSource.isInGraualy = isInGraualy;
        audioSource.audioSource.RingsOut = true;
        if (soundData.IsVoice) audioSource.audioSource.ShareOfOthers = ShareBeneathVoice;
        if (soundData.IsVoice && myLayer == SoundType.SE) audioSource.audioSource.Share = ShareOfUnits();
        audioSource.Play();
    }

    public GameAudioSource audioSource { get; }
    public string Cue => soundData.Name;
    public SoundType myLayer => soundData.MyLayer;
    public bool isPlaying => audioSource.isPlaying;

    /// <summary>It has sounded for no more than a moment.</summary>
    public bool HasJustBegun => isPlaying && audioSource.audioSource.Time < Moment;

    /// <summary>Both its object and its clip are still there.</summary>
    public bool IsAlive => soundObj != null && audioSource.clip != null;

    /// <summary>Also out of a fade that has only just begun.</summary>
    public void GoOnAs(SoundData cue)
    {
        soundObj.Get<MFadeOutHelper>()?.Destroy();
        soundData = cue;
        RestoreSoundVolume();
    }

    public void Play() => audioSource.Resume();

    public void Stop() => audioSource.audioSource.Enabled = false;

    /// <summary>Sets the volume even while all sound is switched off.</summary>
    public void SetSoundVolume(float volume) => audioSource.volume = soundData.VolumeReductionRate * volume;

    public void DisableSoundVolume() => audioSource.volume = 0;

    /// <summary>Takes the volume that the preferences give it.</summary>
    public void RestoreSoundVolume()
    {
        var player = SoundControll.GetInstance();
        if (!player.IsSoundOn) DisableSoundVolume();
        else if (Enum.IsDefined(myLayer)) SetSoundVolume(player.GetSoundVolume(myLayer, soundData.DefaultVolume));
    }

    public void DestroySound()
    {
        if (soundObj == null) return;
        audioSource.audioSource.Stop();
        soundObj.Destroy();
    }

    public void FadeOutAndDestroy(float seconds)
    {
        if (soundObj != null) soundObj.Add<MFadeOutHelper>().Init(audioSource.audioSource, seconds, DestroySound);
    }

    /// <summary>Units speak on the effects' layer, but where the player wants voices softer than effects, so are they.</summary>
    private static float ShareOfUnits()
    {
        var player = SoundControll.GetInstance();
        return player.ChosenVolume(SoundType.VOICE) / Math.Max(player.ChosenVolume(SoundType.SE), 0.01f);
    }
}
