namespace Yorunami.Engine;

/// <summary>
/// A clip that the mixer plays. The main thread sets the properties, and the mixer's thread reads the samples.
/// </summary>
internal sealed class Voice
{
    // By how much the volume may change from one sample to the next. A full change takes 5 ms, since a sudden one would click,
    // and half a second when a sound rings out.
    private const float GainStep = 1 / (0.005f * Mixer.SampleRate), RingingStep = 1 / (0.5f * Mixer.SampleRate);

    private readonly AudioClip clip;
    private readonly Func<Task<Stretch>> read;
    private Task<Stretch> next;
    private Stretch stretch;
    private int position;

    // The volume at which the latest sample was mixed; null before the first one, which may be loud at once.
    private float? gain;

    public Voice(AudioClip clip)
    {
        this.clip = clip;
        read = clip.StartReading();
        next = read();
    }

    public float Volume { get; set; }
    public bool Loop { get; set; }
    public bool IsPaused { get; set; }
    public bool IsStopped { get; set; }

    /// <summary>The share of their volume that other sounds keep while this one is heard.</summary>
    public float ShareOfOthers { get; init; } = 1;

    public bool IsSpeech => ShareOfOthers < 1;
    public bool IsHeard => gain > 0;

    /// <summary>Whether the sound fades out when it is paused or stopped, instead of breaking off.</summary>
    public bool RingsOut { get; set; }

    /// <summary>Adds the clip's next samples to the mix. Returns whether more samples will come.</summary>
    public bool MixInto(Span<float> mix, bool waitsForDecoding)
    {
        // A released clip reads as null.
        var isOver = IsStopped || clip == null;
        var isSilenced = isOver || IsPaused;
        var target = isSilenced ? 0 : Volume;
        var step = isSilenced && RingsOut ? RingingStep : GainStep;
        for (var i = 0; i < mix.Length; i += Mixer.Channels)
        {
            if (isSilenced && !IsHeard) break;
            if (position >= stretch.Length)
            {
                if (stretch.IsLast && !Loop) return false;
                if (!waitsForDecoding && !next.IsCompleted) return true;
                TakeNextStretch();

                // A damaged file has no samples.
                if (stretch.Length == 0) return false;
            }

            var lastLevel = gain ?? target;
            var level = lastLevel + Math.Clamp(target - lastLevel, -step, step);
            gain = level;
            mix[i] += stretch.Samples[position] * level / Stretch.FullScale;
            mix[i + 1] += stretch.Samples[position + 1] * level / Stretch.FullScale;
            position += Mixer.Channels;
        }

        var hasFadedOut = isOver && !IsHeard;
        return !hasFadedOut;
    }

    private void TakeNextStretch()
    {
        stretch = next.Result;
        position = 0;
        next = read();
    }
}
