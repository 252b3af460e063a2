using System.Runtime.InteropServices;

namespace Yorunami.Engine;

/// <summary>
/// Records what the mixer puts out, so that loudness, clipping and the ends of loops can be checked. Without a sound device,
/// sounds are played only during a recording. So sounds that should have begun before <see cref="Start"/> are missing.
/// </summary>
public sealed class SoundRecording
{
    public const int SampleRate = Mixer.SampleRate;

    private readonly List<float> samples = [], speech = [];

    internal SoundRecording() { }

    /// <summary>The recorded samples from -1 to 1, left and right in turn.</summary>
    public float[] Samples
    {
        get
        {
            lock (samples) return [.. samples];
        }
    }

    /// <summary>The speech alone, with a sample for each of <see cref="Samples"/>.</summary>
    public float[] Speech
    {
        get
        {
            lock (samples) return [.. speech];
        }
    }

    /// <summary>The recording lasts until the host ends or another one starts.</summary>
    public static SoundRecording Start() => Host.Service<SoundOutput>().Record();

    public void SaveWav(string path)
    {
        const short FloatFormat = 3, BitsPerSample = 32;
        const short BytesPerSampleOfAllChannels = Mixer.Channels * sizeof(float);
        const int FormatLength = 16, BytesFromWaveToData = 36;
        var data = MemoryMarshal.AsBytes(Samples.AsSpan());
        using var file = new BinaryWriter(File.Create(path));
        file.Write("RIFF"u8);
        file.Write(BytesFromWaveToData + data.Length);
        file.Write("WAVEfmt "u8);
        file.Write(FormatLength);
        file.Write(FloatFormat);
        file.Write((short)Mixer.Channels);
        file.Write(SampleRate);
        file.Write(SampleRate * BytesPerSampleOfAllChannels);
        file.Write(BytesPerSampleOfAllChannels);
        file.Write(BitsPerSample);
        file.Write("data"u8);
        file.Write(data.Length);
        file.Write(data);
    }

    internal void Append(ReadOnlySpan<float> mix, ReadOnlySpan<float> spoken)
    {
        lock (samples)
        {
            samples.AddRange(mix);
            speech.AddRange(spoken);
        }
    }
}
