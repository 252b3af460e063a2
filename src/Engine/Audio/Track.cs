using NVorbis;

namespace Yorunami.Engine;

/// <summary>
/// Music that is decoded a second ahead of the mixer. Decoded whole, a track would take as much memory as the pictures of
/// several screens.
/// </summary>
internal sealed class Track
{
    private readonly byte[] file;
    private readonly long end;
    private readonly float[] decoded = new float[Mixer.SampleRate * Mixer.Channels];
    private readonly Func<Stretch> decode;
    private short[] playing, free;
    private VorbisReader? reader;
    private long position;
    private Task<Stretch>? opening;

    public Track(byte[] file)
    {
        (this.file, playing, free, decode) = (file, new short[decoded.Length], new short[decoded.Length], Decode);
        end = OggFile.SamplesOf(file) * Mixer.Channels;
        Opening = opening = Task.Run(decode);
    }

    public Task<Stretch> Opening { get; }

    /// <summary>The next second. It is decoded over the samples of the one before the last.</summary>
    public Task<Stretch> Next() => Interlocked.Exchange(ref opening, null) ?? Task.Run(decode);

    private Stretch Decode()
    {
        (playing, free) = (free, playing);
        var length = 0;
        try
        {
            if (reader is null) (reader, position) = (new VorbisReader(new MemoryStream(file)), 0);
            // The last packet may hold more than the sound, and the reader's own numbers have let some of it through: heard, it
            // would be a gap where a loop comes round.
            var due = (int)Math.Min(decoded.Length, end - position);
            while (length < due && reader.ReadSamples(decoded.AsSpan(length, due - length)) is > 0 and var read) length += read;
        }
        catch (Exception)
        {
            // Where the file is damaged, the track ends.
            reader = null;
        }
        for (var i = 0; i < length; i++) playing[i] = (short)Math.Min(decoded[i] * -short.MinValue, short.MaxValue);
        position += length;
        var isLast = length < decoded.Length || position >= end;
        if (isLast) reader = null;
        return new Stretch(playing, length, isLast);
    }
}
