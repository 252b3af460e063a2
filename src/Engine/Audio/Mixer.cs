namespace Yorunami.Engine;

/// <summary>
/// Adds up all voices to stereo samples. While somebody speaks, all other sounds are lowered. Where the sum would be too loud for
/// the device, the sum is lowered for a moment.
/// </summary>
internal sealed class Mixer
{
    public const int SampleRate = 44100, Channels = 2;

    // 1 dB below the loudest possible sample, since the sound that a device makes between two samples can be louder than both.
    private const float Ceiling = 0.89f;

    // By how much a volume may change from one sample to the next. The numbers are the seconds that a full change takes.
    private const float LimiterRecovery = 1 / (0.25f * SampleRate);
    private const float LoweringForSpeech = 1 / (0.05f * SampleRate), ReturnAfterSpeech = 1 / (0.9f * SampleRate);

    private readonly Lock gate = new();
    private readonly List<Voice> voices = [];
    private float[] speechBuffer = [];
    private float limiterGain = 1, currentShare = 1;

    public SoundRecording? Recording { get; set; }

    /// <summary>
    /// The loudest of the latest samples without speech, for figures that move to the music. The left channel is enough for that.
    /// </summary>
    public float Level { get; private set; }

    public void Add(Voice voice)
    {
        lock (gate) voices.Add(voice);
    }

    /// <param name="waitsForDecoding">Whether to wait for samples that aren't decoded yet, instead of leaving them out.</param>
    public void Render(Span<float> mix, bool waitsForDecoding = false)
    {
        if (speechBuffer.Length < mix.Length) speechBuffer = new float[mix.Length];
        var spoken = speechBuffer.AsSpan(0, mix.Length);
        mix.Clear();
        spoken.Clear();
        var wantedShare = 1f;
        lock (gate)
        {
            for (var i = voices.Count - 1; i >= 0; i--)
            {
                var voice = voices[i];
                var goesOn = voice.MixInto(voice.IsSpeech ? spoken : mix, waitsForDecoding);
                if (!goesOn) voices.RemoveAt(i);
                else if (voice.IsHeard) wantedShare = Math.Min(wantedShare, voice.ShareOfOthers);
            }
        }
        LowerAndAddSpeech(mix, spoken, wantedShare);
        Limit(mix);
        Recording?.Append(mix, spoken);
    }

    private void LowerAndAddSpeech(Span<float> mix, ReadOnlySpan<float> spoken, float wantedShare)
    {
        var highest = 0f;
        for (var i = 0; i < mix.Length; i += Channels)
        {
            currentShare += Math.Clamp(wantedShare - currentShare, -LoweringForSpeech, ReturnAfterSpeech);
            highest = Math.Max(highest, Math.Abs(mix[i]) * currentShare);
            mix[i] = mix[i] * currentShare + spoken[i];
            mix[i + 1] = mix[i + 1] * currentShare + spoken[i + 1];
        }
        Level = highest;
    }

    private void Limit(Span<float> mix)
    {
        for (var i = 0; i < mix.Length; i += Channels)
        {
            var peak = Math.Max(Math.Abs(mix[i]), Math.Abs(mix[i + 1]));

            // In silence the peak is 0, and the highest gain is infinite. Then it limits nothing.
            var highestGain = Ceiling / peak;
            var recoveredGain = Math.Min(limiterGain + LimiterRecovery, 1);
            limiterGain = Math.Min(recoveredGain, highestGain);
            mix[i] *= limiterGain;
            mix[i + 1] *= limiterGain;
        }
    }
}
