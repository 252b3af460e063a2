using System.Buffers.Binary;

namespace Yorunami.Engine;

/// <summary>Reads the format and the length of an Ogg Vorbis file without decoding it.</summary>
internal static class OggFile
{
    private const int PageHeaderLength = 27, SampleCountOffset = 6;

    // The first page has a single segment, whose length is the byte after the page's header.
    private const int FirstPacketOffset = PageHeaderLength + 1;

    private const int ChannelsOffsetInPacket = 11, RateOffsetInPacket = 12;

    /// <summary>The format according to the file's first packet. Zeros if the file isn't a Vorbis sound.</summary>
    public static (int SampleRate, int Channels) FormatOf(ReadOnlySpan<byte> file)
    {
        if (file.Length <= FirstPacketOffset + RateOffsetInPacket + sizeof(int)) return default;

        var packet = file[FirstPacketOffset..];
        if (!packet.StartsWith("\u0001vorbis"u8)) return default;
        return (BinaryPrimitives.ReadInt32LittleEndian(packet[RateOffsetInPacket..]), packet[ChannelsOffsetInPacket]);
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
            samples = Math.Max(samples, BinaryPrimitives.ReadInt64LittleEndian(file[SampleCountOffset..]));
            file = file[length..];
        }
        return samples;
    }

    // 0 if no whole page is left.
    private static int LengthOfPage(ReadOnlySpan<byte> rest)
    {
        if (rest.Length < PageHeaderLength || !rest.StartsWith("OggS"u8)) return 0;

        // The header ends with the number of segments. Then come the segments' lengths, one byte each, and then the segments.
        var segmentCount = rest[PageHeaderLength - 1];
        var length = PageHeaderLength + segmentCount;
        if (rest.Length < length) return 0;
        foreach (var segmentLength in rest.Slice(PageHeaderLength, segmentCount)) length += segmentLength;
        return length <= rest.Length ? length : 0;
    }
}
