namespace Yorunami.Engine;

/// <summary>Sums the voices into stereo samples. Where the sum would clip, it is turned down for a moment.</summary>
internal sealed class Mixer
{
    public const int SampleRate = 44100, Channels = 2;

    /// <summary>1 dB below full scale: what a sound card makes of the samples peaks higher than they do.</summary>
    private const float Ceiling = 0.89f;

    private const float RecoveryStep = 1 / (0.25f * SampleRate);

    private readonly Lock gate = new();
    private readonly List<Voice> voices = [];
    private float limiterGain = 1;

    public SoundRecording? Recording { get; set; }

    public void Add(Voice voice)
    {
        lock (gate) voices.Add(voice);
    }

    /// <param name="waits">For what isn't decoded yet; otherwise that is left out.</param>
    public void Render(Span<float> mix, bool waits = false)
    {
        mix.Clear();
        lock (gate)
        {
            for (var i = voices.Count - 1; i >= 0; i--)
                if (!voices[i].MixInto(mix, waits)) voices.RemoveAt(i);
        }
        Limit(mix);
        Recording?.Append(mix);
    }

    private void Limit(Span<float> mix)
    {
        for (var i = 0; i < mix.Length; i += Channels)
        {
            var peak = Math.Max(Math.Abs(mix[i]), Math.Abs(mix[i + 1]));
            limiterGain = Math.Min(Math.Clamp(limiterGain + RecoveryStep, 0, 1), Ceiling / peak);
            mix[i] *= limiterGain;
            mix[i + 1] *= limiterGain;
        }
    }
}
