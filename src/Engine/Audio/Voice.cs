namespace Yorunami.Engine;

/// <summary>
/// One clip on its way through the mixer. The main thread sets the properties; the mixer's thread does the rest.
/// </summary>
internal sealed class Voice(AudioClip clip)
{
    /// <summary>A full change of volume takes 5 ms: a jump would click.</summary>
    private const float GainStep = 1 / (0.005f * Mixer.SampleRate);

    private readonly short[] opening = clip.Opening;
    private int position;
    private float? gain;

    public Task<short[]> Samples { get; } = clip.DecodeAsync();
    public float Volume { get; set; }
    public bool Loop { get; set; }
    public bool IsHeld { get; set; }
    public bool IsStopped { get; set; }

    /// <summary>Adds its next samples to the mix and says whether more will come.</summary>
    public bool MixInto(Span<float> mix)
    {
        var isOver = IsStopped || clip == null;
        var isWhole = Samples.IsCompletedSuccessfully;
        var samples = isWhole ? Samples.Result : opening;
        if (!isWhole && position + mix.Length > samples.Length) return !isOver && !Samples.IsFaulted;
        var isSilenced = isOver || IsHeld;
        var target = isSilenced ? 0 : Volume;
        var level = gain ?? target;
        for (var i = 0; i < mix.Length && !(isSilenced && level == 0); i += Mixer.Channels, position += Mixer.Channels)
        {
            if (position >= samples.Length)
            {
                if (!Loop || samples.Length == 0) return false;
                position = 0;
            }
            level += Math.Clamp(target - level, -GainStep, GainStep);
            mix[i] += samples[position] * level / -short.MinValue;
            mix[i + 1] += samples[position + 1] * level / -short.MinValue;
        }
        gain = level;
        return !(isOver && level == 0);
    }
}
