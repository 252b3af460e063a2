using Raylib_cs;

namespace Yorunami.Engine;

/// <summary>
/// A sound from an Ogg Vorbis file. Its length is known at once, but it is decoded only before it is heard.
/// </summary>
public sealed class AudioClip : Asset, IAssetKind<AudioClip>
{
    private const float MostSecondsDecodedWhole = 12;

    private readonly byte[] file;
    private readonly bool isDecodedWhilePlaying;
    private Task<Stretch>? decodedWhole;
    private Track? trackForNextVoice;

    private AudioClip(byte[] file)
    {
        this.file = file;
        Length = OggFile.SecondsOf(file);

        // A Track can't convert samples, so the file must already have the mixer's format.
        isDecodedWhilePlaying =
            Length > MostSecondsDecodedWhole && OggFile.FormatOf(file) == (Mixer.SampleRate, Mixer.Channels);
    }

    public static string Extension => ".ogg";

    /// <summary>The clip's length in seconds.</summary>
    public float Length { get; }

    /// <exception cref="InvalidDataException">The bytes are no Ogg Vorbis file.</exception>
    public static AudioClip FromOgg(byte[] file) => new(file);

    public static AudioClip Read(AssetSource source) => new(source.Bytes);

    /// <summary>Begins to decode the clip in the background, so that it is heard at once when it is played.</summary>
    public void Prepare()
    {
        if (isDecodedWhilePlaying) trackForNextVoice ??= new Track(file);
        else decodedWhole ??= Task.Run(DecodeWhole);
    }

    /// <summary>Whether the clip's beginning can be decoded. This waits for the decoder.</summary>
    public bool IsPlayable()
    {
        Prepare();
        var beginning = trackForNextVoice?.Opening ?? decodedWhole!;
        return beginning.Result.Length > 0;
    }

    /// <summary>
    /// Starts to read the clip for one voice. Each call of the returned function gives that voice its next samples.
    /// </summary>
    internal Func<Task<Stretch>> StartReading()
    {
        Prepare();

        if (!isDecodedWhilePlaying)
        {
            // Each call gives the whole clip, again and again if it loops.
            var whole = decodedWhole!;
            return () => whole;
        }

        // A track has its own place in the file, so voices can't share one.
        var track = trackForNextVoice!;
        trackForNextVoice = null;
        return track.Next;
    }

    protected override void OnReleased()
    {
        decodedWhole = null;
        trackForNextVoice = null;
    }

    private unsafe Stretch DecodeWhole()
    {
        // Otherwise the library prints a line for each sound.
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        var wave = Raylib.LoadWaveFromMemory(Extension, file);
        if (!Raylib.IsWaveValid(wave)) return new Stretch([], 0, IsLast: true);

        const int BitsPerSample = 16;
        if (wave is not { SampleRate: Mixer.SampleRate, Channels: Mixer.Channels })
            Raylib.WaveFormat(ref wave, Mixer.SampleRate, BitsPerSample, Mixer.Channels);

        var samplesPerChannel = (int)wave.SampleCount;
        var samples = new ReadOnlySpan<short>(wave.Data, samplesPerChannel * Mixer.Channels).ToArray();
        Raylib.UnloadWave(wave);
        return new Stretch(samples, samples.Length, IsLast: true);
    }
}
