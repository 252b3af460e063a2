namespace Yorunami.Engine;

/// <summary>
/// One clip on its way through the mixer. The main thread sets the properties; the mixer's thread does the rest.
/// </summary>
internal sealed class Voice
{
    /// <summary>A full change of volume takes 5 ms: a jump would click.</summary>
    private const float GainStep = 1 / (0.005f * Mixer.SampleRate);

    private const float RingingStep = 1 / (0.5f * Mixer.SampleRate);

    private readonly AudioClip clip;
    private readonly Func<Task<Stretch>> read;
    private Task<Stretch> next;
    private Stretch stretch;
    private int position;
    private float? gain;

    public Voice(AudioClip clip)
    {
        (this.clip, read) = (clip, clip.Read());
        next = read();
    }

    public float Volume { get; set; }
    public bool Loop { get; set; }
    public bool IsHeld { get; set; }
    public bool IsStopped { get; set; }

    /// <summary>What is left of all that isn't speech while this one is heard; below 1 makes it speech.</summary>
    public float ShareOfOthers { get; init; } = 1;

    public bool IsSpeech => ShareOfOthers < 1;
    public bool IsHeard => gain > 0;

    /// <summary>Fades when it is held or over, instead of breaking off.</summary>
    public bool RingsOut { get; set; }

    /// <summary>Adds its next samples to the mix and says whether more will come.</summary>
    /// <param name="waits">For samples that aren't decoded yet, where no device needs the others in time.</param>
    public bool MixInto(Span<float> mix, bool waits)
    {
        var isOver = IsStopped || clip == null;
        var isSilenced = isOver || IsHeld;
        var target = isSilenced ? 0 : Volume;
        var level = gain ?? target;
        var step = isSilenced && RingsOut ? RingingStep : GainStep;
        for (var i = 0; i < mix.Length && !(isSilenced && level == 0); i += Mixer.Channels, position += Mixer.Channels)
        {
            if (position >= stretch.Length)
            {
                if (stretch.IsLast && !Loop) return false;
                if (!waits && !next.IsCompleted) return true;
                if (!GoOn()) return false;
            }
            level += Math.Clamp(target - level, -step, step);
            mix[i] += stretch.Samples[position] * level / -short.MinValue;
            mix[i + 1] += stretch.Samples[position + 1] * level / -short.MinValue;
            gain = level;
        }
        return !(isOver && level == 0);
    }

    private bool GoOn()
    {
        (stretch, position) = (next.Result, 0);
        next = read();
        return stretch.Length > 0;
    }
}
