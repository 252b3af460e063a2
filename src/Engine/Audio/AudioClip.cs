using Raylib_cs;

namespace Yorunami.Engine;

/// <summary>
/// An Ogg Vorbis sound. Its length is read from the file's pages; it is decoded only when somebody will hear it.
/// </summary>
public sealed class AudioClip : Asset, IAssetKind<AudioClip>
{
    /// <summary>Shorter clips keep their samples; longer ones in the mixer's format are decoded as they play.</summary>
    private const float LongestKept = 12;

    private readonly byte[] file;
    private readonly bool isTrack;
    private Task<Stretch>? kept;
    private Track? prepared;

    private AudioClip(byte[] file)
    {
        (this.file, Length) = (file, OggFile.SecondsOf(file));
        isTrack = Length > LongestKept && OggFile.FormatOf(file) == (Mixer.SampleRate, Mixer.Channels);
    }

    public static string Extension => ".ogg";

    /// <summary>In seconds.</summary>
    public float Length { get; }

    /// <exception cref="InvalidDataException">The bytes are no Ogg Vorbis file.</exception>
    public static AudioClip FromOgg(byte[] file) => new(file);

    public static AudioClip Read(AssetSource source) => new(source.Bytes);

    /// <summary>Begins to decode beside the frame, so that the clip sounds at once.</summary>
    public void Prepare()
    {
        if (isTrack) prepared ??= new Track(file);
        else kept ??= Task.Run(DecodeWhole);
    }

    /// <summary>Waits for what <see cref="Prepare"/> decodes, which a damaged file doesn't yield.</summary>
    public bool IsPlayable()
    {
        Prepare();
        return (prepared?.Opening ?? kept!).Result.Length > 0;
    }

    /// <summary>From now on, each call of what this returns gives the next samples of one who listens.</summary>
    internal Func<Task<Stretch>> Read()
    {
        Prepare();
        var whole = kept!;
        return isTrack ? Interlocked.Exchange(ref prepared, null)!.Next : () => whole;
    }

    protected override void OnReleased() => (kept, prepared) = (null, null);

    private unsafe Stretch DecodeWhole()
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        var wave = Raylib.LoadWaveFromMemory(Extension, file);
        if (!Raylib.IsWaveValid(wave)) return new Stretch([], 0, IsLast: true);
        if (wave is not { SampleRate: Mixer.SampleRate, Channels: Mixer.Channels })
            Raylib.WaveFormat(ref wave, Mixer.SampleRate, 16, Mixer.Channels);
        // The library's "samples" are frames.
        var samples = new ReadOnlySpan<short>(wave.Data, (int)wave.SampleCount * Mixer.Channels).ToArray();
        Raylib.UnloadWave(wave);
        return new Stretch(samples, samples.Length, IsLast: true);
    }
}
