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
    private Task<short[]>? kept, opening;

    private AudioClip(byte[] file) => (this.file, Length) = (file, OggFile.SecondsOf(file));

    public static string Extension => ".ogg";

    /// <summary>In seconds.</summary>
    public float Length { get; }

    /// <summary>The samples that are played until all are decoded.</summary>
    internal short[] Opening => opening is { IsCompletedSuccessfully: true } ? opening.Result : [];

    /// <exception cref="InvalidDataException">The bytes are no Ogg Vorbis file.</exception>
    public static AudioClip FromOgg(byte[] file) => new(file);

    public static AudioClip Read(AssetSource source) => new(source.Bytes);

    /// <summary>Begins to decode the first moments beside the frame, so that a long clip sounds at once.</summary>
    public void Prepare() => opening ??= Task.Run(() => Decode(OggFile.Beginning(file, OpeningBytes)));

    /// <summary>Waits for what <see cref="Prepare"/> decodes, which a damaged file doesn't yield.</summary>
    public bool IsPlayable()
    {
        Prepare();
        return opening!.Result.Length > 0;
    }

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
