using Raylib_cs;

namespace Yorunami.Engine;

/// <summary>
/// An Ogg Vorbis sound. Its length is read from the file's pages; it is decoded only when somebody will hear it.
/// </summary>
public sealed class AudioClip : Asset, IAssetKind<AudioClip>
{
    /// <summary>Shorter clips keep their samples; music is decoded anew, so that only what plays takes memory.</summary>
    private const float LongestKept = 12;

    /// <summary>About two seconds of music.</summary>
    private const int OpeningBytes = 24_000;

    private readonly byte[] file;
    private Task<short[]>? kept;

    private AudioClip(byte[] file) => (this.file, Length) = (file, OggFile.SecondsOf(file));

    public static string Extension => ".ogg";

    /// <summary>In seconds.</summary>
    public float Length { get; }

    /// <summary>The samples that are played until all are decoded.</summary>
    internal short[] Opening { get; private set; } = [];

    /// <exception cref="InvalidDataException">The bytes are no Ogg Vorbis file.</exception>
    public static AudioClip FromOgg(byte[] file) => new(file);

    public static AudioClip Read(AssetSource source) => new(source.Bytes);

    /// <summary>Decodes the first moments now, so that a long clip sounds as soon as it is played. False if it is damaged.</summary>
    public bool Prepare() => (Opening = Decode(OggFile.Beginning(file, OpeningBytes))).Length > 0;

    /// <summary>Decodes beside the frame, into the mixer's format. A damaged file gives no samples.</summary>
    internal Task<short[]> DecodeAsync() => Length > LongestKept ? Task.Run(Decode) : kept ??= Task.Run(Decode);

    protected override void OnReleased() => kept = null;

    private short[] Decode() => Decode(file);

    private static unsafe short[] Decode(byte[] file)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        var wave = Raylib.LoadWaveFromMemory(Extension, file);
        if (!Raylib.IsWaveValid(wave)) return [];
        if (wave is not { SampleRate: Mixer.SampleRate, Channels: Mixer.Channels })
            Raylib.WaveFormat(ref wave, Mixer.SampleRate, 16, Mixer.Channels);
        // The library's "samples" are frames.
        var samples = new ReadOnlySpan<short>(wave.Data, (int)wave.SampleCount * Mixer.Channels).ToArray();
        Raylib.UnloadWave(wave);
        return samples;
    }
}
