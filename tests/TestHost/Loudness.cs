namespace Yorunami.TestHost;

/// <summary>How loud stereo samples are to the ear, which hears basses softly and consonants well (ITU-R BS.1770).</summary>
public static class Loudness
{
    private const int Channels = 2, Block = SoundRecording.SampleRate / 20 * Channels;

    public static double Of(ReadOnlySpan<float> samples) => LevelOf(Weighted(samples));

    /// <summary>How far the middle one of all utterances stands above what is heard beneath it, in dB.</summary>
    public static double OfSpeechAboveTheRest(ReadOnlySpan<float> samples, ReadOnlySpan<float> speech)
    {
        var (spoken, rest) = (Weighted(speech), Weighted(Without(speech, samples)));
        List<double> differences = [];
        for (int begin = 0, end; begin < spoken.Length; begin = end + Block)
        {
            for (end = begin; end + Block <= spoken.Length && speech.Slice(end, Block).ContainsAnyExcept(0); end += Block) { }
            if (end > begin) differences.Add(LevelOf(spoken.AsSpan(begin..end)) - LevelOf(rest.AsSpan(begin..end)));
        }
        return differences.Order().ElementAt(differences.Count / 2);
    }

    public static float[] Without(ReadOnlySpan<float> speech, ReadOnlySpan<float> samples)
    {
        var rest = samples.ToArray();
        for (var i = 0; i < rest.Length; i++) rest[i] -= speech[i];
        return rest;
    }

    private static double LevelOf(ReadOnlySpan<float> weighted)
    {
        var sum = 0.0;
        foreach (var sample in weighted) sum += sample * sample;
        return 10 * Math.Log10(sum * Channels / weighted.Length + 1e-12);
    }

    private static float[] Weighted(ReadOnlySpan<float> samples)
    {
        var weighted = samples.ToArray();
        Filter(weighted, 1.53084, -2.65098, 1.16908, -1.66366, 0.712595);
        Filter(weighted, 1, -2, 1, -1.98917, 0.989199);
        return weighted;
    }

    private static void Filter(float[] samples, double b0, double b1, double b2, double a1, double a2)
    {
        for (var channel = 0; channel < Channels; channel++)
        {
            var (first, second) = (0.0, 0.0);
            for (var i = channel; i < samples.Length; i += Channels)
            {
                var (x, y) = (samples[i], b0 * samples[i] + first);
                (first, second) = (b1 * x - a1 * y + second, b2 * x - a2 * y);
                samples[i] = (float)y;
            }
        }
    }
}
