namespace Yorunami.Engine;

/// <summary>
/// Sums the voices into stereo samples. While somebody speaks, all else steps back; where the sum would clip, it is turned
/// down for a moment.
/// </summary>
internal sealed class Mixer
{
    public const int SampleRate = 44100, Channels = 2;

    /// <summary>1 dB below full scale: what a sound card makes of the samples peaks higher than they do.</summary>
    private const float Ceiling = 0.89f;

    private const float RecoveryStep = 1 / (0.25f * SampleRate);
    private const float StepBackStep = 1 / (0.05f * SampleRate), ReturnStep = 1 / (0.9f * SampleRate);

    private readonly Lock gate = new();
    private readonly List<Voice> voices = [];
    private float[] speech = [];
    private float limiterGain = 1, shareBeneathSpeech = 1;

    public SoundRecording? Recording { get; set; }

    /// <summary>The highest swing of the latest samples, without speech.</summary>
    public float Level { get; private set; }

    public void Add(Voice voice)
    {
        lock (gate) voices.Add(voice);
    }

    /// <param name="waits">For what isn't decoded yet; otherwise that is left out.</param>
    public void Render(Span<float> mix, bool waits = false)
    {
        if (speech.Length < mix.Length) speech = new float[mix.Length];
        var spoken = speech.AsSpan(0, mix.Length);
        mix.Clear();
        spoken.Clear();
        var share = 1f;
        lock (gate)
        {
            for (var i = voices.Count - 1; i >= 0; i--)
            {
                var voice = voices[i];
                if (!voice.MixInto(voice.IsSpeech ? spoken : mix, waits)) voices.RemoveAt(i);
                else if (voice.IsHeard) share = Math.Min(share, voice.ShareOfOthers);
            }
        }
        PutAbove(mix, spoken, share);
        Limit(mix);
        Recording?.Append(mix, spoken);
    }

    private void PutAbove(Span<float> mix, ReadOnlySpan<float> spoken, float share)
    {
        var highest = 0f;
        for (var i = 0; i < mix.Length; i += Channels)
        {
            shareBeneathSpeech += Math.Clamp(share - shareBeneathSpeech, -StepBackStep, ReturnStep);
            highest = Math.Max(highest, Math.Abs(mix[i]) * shareBeneathSpeech);
            mix[i] = mix[i] * shareBeneathSpeech + spoken[i];
            mix[i + 1] = mix[i + 1] * shareBeneathSpeech + spoken[i + 1];
        }
        Level = highest;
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
