/*
 * Gives each sound an AudioSource of its own on this object. Music and voice have one field each,
 * which FadeOut empties at once, so that the old sound can fade beneath its successor. Effects may
 * overlap, and are kept in a list.
 */
namespace Yorunami.Engine;

/// <summary>
/// Plays the music, effects and voices of a scenario. While somebody speaks, the other sounds are lowered. Its object stays
/// active, so that sounds can fade out after the end.
/// </summary>
public sealed class NovelSounds : Component
{
    private const float MusicFadeSeconds = 0.8f, VoiceFadeSeconds = 0.08f;
    private const float ShareBeneathVoice = 0.25f;

    [Wired] public NovelPlayer player = null!;

    private readonly List<AudioSource> effects = [];
    private AudioSource? music, voice;

    public AudioClip? Music => music != null ? music.Clip : null;

    public bool IsSpeaking => voice != null && voice.IsPlaying;

    /// <summary>Changes over to another piece of music or, without a name, to silence.</summary>
    public void PlayMusic(string name)
    {
        var clip = name == "" ? null : player.Library.Sound("BGM/" + name).sound;
        // The same piece plays on without a restart. A name whose sound is missing gives null, as
        // an empty name does, and so leads to silence.
        if (clip == Music) return;
        FadeOut(ref music, MusicFadeSeconds);
        if (clip == null) return;
        player.host.OnMusicStarts();
        music = Play(clip, NovelChannel.Music);
        music.Loop = true;
    }

    public void PlayEffect(string name)
    {
        // Ended effects stay until the next one is played. RemoveAll relies on a destroyed source
        // being equal to null.
        foreach (var ended in effects.Where(effect => !effect.IsPlaying)) ended.Destroy();
        effects.RemoveAll(effect => effect == null);
        if (player.Library.Sound("SE/" + name).sound is { } clip) effects.Add(Play(clip, NovelChannel.Effect));
    }

    /// <summary>
    /// Without a file, it only silences the present voice.
    /// </summary>
    public void Speak(NovelFile? file, float volumeScale = 1)
    {
        FadeOut(ref voice, VoiceFadeSeconds);
        if (file?.sound is { } clip) voice = Play(clip, NovelChannel.Voice, volumeScale);
    }

    public void StopAll(float fadeSeconds)
    {
        // The search also reaches sounds that are already fading and have left their field.
        foreach (var source in Owner.GetAllInTree<AudioSource>()) FadeOut(source, fadeSeconds);
        effects.Clear();
        music = voice = null;
    }

    private AudioSource Play(AudioClip clip, NovelChannel channel, float volumeScale = 1)
    {
        var source = Owner.Add<AudioSource>();
        source.Clip = clip;
        // Read once, at the start: 0.8 from the host and a scale of 0.5 give 0.4.
        source.Volume = player.host.VolumeOf(channel) * volumeScale;
        if (channel == NovelChannel.Voice) source.ShareOfOthers = ShareBeneathVoice;
        source.Play();
        return source;
    }

    private static void FadeOut(ref AudioSource? source, float seconds)
    {
        if (source != null) FadeOut(source, seconds);
        source = null;
    }

    private static void FadeOut(AudioSource source, float seconds)
    {
        if (seconds <= 0)
        {
            source.Destroy();
        }
        else
        {
            // Unscaled, so that sounds also fade while the game is paused.
            Tween.To(source, () => source.Volume, value => source.Volume = value, 0, seconds).Unscaled()
                .OnComplete(source.Destroy);
        }
    }
}
