using NVorbis;

namespace Yorunami.Engine;

/// <summary>
/// Decodes a piece of music while it plays, one second ahead of the mixer. If the whole piece were decoded at once, it would
/// take as much memory as the pictures of several screens.
/// </summary>
internal sealed class Track
{
    private readonly byte[] file;
    private readonly long sampleCount;
    private readonly float[] decoded = new float[Mixer.SampleRate * Mixer.Channels];

    // The buffer that was filled last, or is being filled now. The mixer may still play the other one.
    private short[] latest, other;
    private VorbisReader? reader;
    private long position;
    private Task<Stretch>? unreadOpening;

    public Track(byte[] file)
    {
        this.file = file;
        latest = new short[decoded.Length];
        other = new short[decoded.Length];
        sampleCount = OggFile.SamplesOf(file) * Mixer.Channels;
        Opening = unreadOpening = Task.Run(Decode);
    }

    /// <summary>The first second of the track.</summary>
    public Task<Stretch> Opening { get; }

    /// <summary>
    /// Returns the next second of the track, which is decoded in the background. The samples from two calls ago are overwritten,
    /// since there are only two buffers.
    /// </summary>
    public Task<Stretch> Next()
    {
        var opening = unreadOpening;
        unreadOpening = null;
        return opening ?? Task.Run(Decode);
    }

    private Stretch Decode()
    {
        (latest, other) = (other, latest);
        var length = 0;
        try
        {
            if (reader is null)
            {
                reader = new VorbisReader(new MemoryStream(file));
                position = 0;
            }

            // The last packet may hold more samples than belong to the sound, and the reader doesn't drop them all. The extra
            // samples would be heard as a gap when a loop begins anew.
            var due = (int)Math.Min(decoded.Length, sampleCount - position);
            while (length < due)
            {
                var read = reader.ReadSamples(decoded.AsSpan(length, due - length));
                if (read <= 0) break;
                length += read;
            }
        }
        catch (Exception)
        {
            // The track ends where the file is damaged.
        }

        // The loudest sample, 1, would be just above the largest short.
        for (var i = 0; i < length; i++) latest[i] = (short)Math.Min(decoded[i] * Stretch.FullScale, short.MaxValue);
        position += length;
        var isLast = length < decoded.Length || position >= sampleCount;

        // Without a reader, the next call begins the track anew, for a loop.
        if (isLast) reader = null;
        return new Stretch(latest, length, isLast);
    }
}
