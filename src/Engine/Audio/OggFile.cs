using System.Buffers.Binary;

namespace Yorunami.Engine;

/// <summary>Reads the format and the length of an Ogg Vorbis file without decoding it.</summary>
internal static class OggFile
{
    // In bytes: the length of a page's head, and where some values begin in a page, in the file and in its first packet.
    private const int PageHeader = 27, PositionInPage = 6, FirstPacket = 28, ChannelsInPacket = 11, RateInPacket = 12;

    /// <summary>The format that the file's first packet gives; zeros if the file is no Vorbis sound.</summary>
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
    /// How many samples the file has for each channel. Every page of the file tells how many there are up to its own end.
    /// </summary>
    public static long SamplesOf(ReadOnlySpan<byte> file)
    {
        var samples = 0L;
        while (LengthOfPage(file) is > 0 and var length)
        {
            // A page in which no packet ends has -1 there.
            samples = Math.Max(samples, BinaryPrimitives.ReadInt64LittleEndian(file[PositionInPage..]));
            file = file[length..];
        }
        return samples;
    }

    /// <summary>The length in bytes of the file's next page; 0 if no whole page is left.</summary>
    private static int LengthOfPage(ReadOnlySpan<byte> rest)
    {
        if (rest.Length < PageHeader || !rest.StartsWith("OggS"u8)) return 0;

        // The head ends with the number of segments. Their lengths follow, one byte each, and then the segments themselves.
        var segmentCount = rest[PageHeader - 1];
        var length = PageHeader + segmentCount;
        if (rest.Length < length) return 0;
        foreach (var segmentLength in rest.Slice(PageHeader, segmentCount)) length += segmentLength;
        return length <= rest.Length ? length : 0;
    }
}
