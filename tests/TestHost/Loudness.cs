namespace Yorunami.TestHost;

/// <summary>
/// Measures how loud stereo samples are to the ear, which hears basses softly and consonants well (ITU-R BS.1770).
/// </summary>
public static class Loudness
{
    private const int Channels = 2, Block = SoundRecording.SampleRate / 20 * Channels;

    /// <summary>The loudness of the samples in dB.</summary>
    public static double Of(ReadOnlySpan<float> samples) => LevelOf(Weighted(samples));

    /// <summary>By how many dB an utterance is louder than everything else that sounds at the same time, as the median.</summary>
    /// <param name="speech">The part of the samples that is speech, with zeros between the utterances.</param>
    public static double OfSpeechAboveTheRest(ReadOnlySpan<float> samples, ReadOnlySpan<float> speech)
    {
        var spoken = Weighted(speech);
        var rest = Weighted(Without(speech, samples));
        List<double> differences = [];
        var begin = 0;
        while (begin < speech.Length)
        {
            var end = EndOfUtterance(speech, begin);
            if (end > begin) differences.Add(LevelOf(spoken.AsSpan(begin..end)) - LevelOf(rest.AsSpan(begin..end)));
            begin = end + Block;
        }

        return differences.Order().ElementAt(differences.Count / 2);
    }

    /// <summary>The samples without the speech that is mixed into them.</summary>
    public static float[] Without(ReadOnlySpan<float> speech, ReadOnlySpan<float> samples)
    {
        var rest = samples.ToArray();
        for (var i = 0; i < rest.Length; i++) rest[i] -= speech[i];
        return rest;
    }

    // The place of the next block that is silent.
    private static int EndOfUtterance(ReadOnlySpan<float> speech, int begin)
    {
        var end = begin;
        while (end + Block <= speech.Length && speech.Slice(end, Block).ContainsAnyExcept(0)) end += Block;
        return end;
    }

    private static double LevelOf(ReadOnlySpan<float> weighted)
    {
        var sum = 0.0;
        foreach (var sample in weighted) sum += sample * sample;
        return 10 * Math.Log10(sum * Channels / weighted.Length + 1e-12);
    }

    // The standard's two filters: the first raises the treble, the second lowers the basses.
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
            var first = 0.0;
            var second = 0.0;
            for (var i = channel; i < samples.Length; i += Channels)
            {
                var x = samples[i];
                var y = b0 * x + first;
                first = b1 * x - a1 * y + second;
                second = b2 * x - a2 * y;
                samples[i] = (float)y;
            }
        }
    }
}
