using System.Buffers.Binary;

namespace Yorunami.Engine;

/// <summary>Reads the format and the length of an Ogg Vorbis file without decoding it.</summary>
internal static class OggFile
{
    // The length in bytes of the header with which each page begins.
    private const int PageHeader = 27;

    // Where a page has its count of samples, in bytes from the beginning of the page.
    private const int SampleCountInPage = 6;

    // Where the first packet begins, in bytes from the beginning of the file: after the page's header and one more byte, the
    // length of the page's only segment.
    private const int FirstPacket = 28;

    // Where the number of channels and the sample rate are, in bytes from the start of the first packet.
    private const int ChannelsInPacket = 11, RateInPacket = 12;

    /// <summary>The format according to the file's first packet. Zeros if the file isn't a Vorbis sound.</summary>
    public static (int SampleRate, int Channels) FormatOf(ReadOnlySpan<byte> file)
    {
        if (file.Length <= FirstPacket + RateInPacket + sizeof(int)) return default;

        var packet = file[FirstPacket..];
        if (!packet.StartsWith("\u0001vorbis"u8)) return default;
        return (BinaryPrimitives.ReadInt32LittleEndian(packet[RateInPacket..]), packet[ChannelsInPacket]);
    }

    /// <exception cref="InvalidDataException">The file is no Vorbis sound, or has no samples.</exception>
    public static float SecondsOf(ReadOnlySpan<byte> file)
    {
        var rate = FormatOf(file).SampleRate;
        var samples = SamplesOf(file);
        return rate > 0 && samples > 0 ? (float)samples / rate : throw new InvalidDataException("no Ogg Vorbis sound");
    }

    /// <summary>
    /// How many samples the file has for each channel. Every page says how many samples there are up to the end of the page.
    /// </summary>
    public static long SamplesOf(ReadOnlySpan<byte> file)
    {
        var samples = 0L;
        while (LengthOfPage(file) is > 0 and var length)
        {
            // A page in which no packet ends has the count −1, which Max leaves out.
            samples = Math.Max(samples, BinaryPrimitives.ReadInt64LittleEndian(file[SampleCountInPage..]));
            file = file[length..];
        }
        return samples;
    }

    // The length in bytes of the file's next page; 0 if no whole page is left.
    private static int LengthOfPage(ReadOnlySpan<byte> rest)
    {
        if (rest.Length < PageHeader || !rest.StartsWith("OggS"u8)) return 0;

        // The header ends with the number of segments. Then come the segments' lengths, one byte each, and then the segments.
        var segmentCount = rest[PageHeader - 1];
        var length = PageHeader + segmentCount;
        if (rest.Length < length) return 0;
        foreach (var segmentLength in rest.Slice(PageHeader, segmentCount)) length += segmentLength;
        return length <= rest.Length ? length : 0;
    }
}
