using System.Runtime.InteropServices;

namespace Yorunami.Engine;

/// <summary>
/// What the mixer really puts out, for judging loudness, clipping and loop points. Without a device it has the sounds
/// that began after <see cref="Start"/>, exact to the sample.
/// </summary>
public sealed class SoundRecording
{
    public const int SampleRate = Mixer.SampleRate;

    private readonly List<float> samples = [], speech = [];

    internal SoundRecording() { }

    /// <summary>Left and right in turn, from -1 to 1.</summary>
    public float[] Samples
    {
        get
        {
            lock (samples) return [.. samples];
        }
    }

    /// <summary>What of them is speech.</summary>
    public float[] Speech
    {
        get
        {
            lock (samples) return [.. speech];
        }
    }

    /// <summary>Records until the host ends or another recording starts.</summary>
    public static SoundRecording Start() => Host.Service<SoundOutput>().Record();

    public void SaveWav(string path)
    {
        const short FloatFormat = 3, FrameBytes = Mixer.Channels * sizeof(float);
        var data = MemoryMarshal.AsBytes(Samples.AsSpan());
        using var file = new BinaryWriter(File.Create(path));
        file.Write("RIFF"u8);
        file.Write(36 + data.Length);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write(FloatFormat);
        file.Write((short)Mixer.Channels);
        file.Write(SampleRate);
        file.Write(SampleRate * FrameBytes);
        file.Write(FrameBytes);
        file.Write((short)32);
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
