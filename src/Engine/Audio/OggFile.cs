using System.Buffers.Binary;

namespace Yorunami.Engine;

/// <summary>What an Ogg Vorbis file tells without being decoded.</summary>
internal static class OggFile
{
    private const int PageHeader = 27, PositionInPage = 6, FirstPacket = 28, ChannelsInPacket = 11, RateInPacket = 12;

    /// <summary>What the first packet says; zeros if it is none of a sound.</summary>
    public static (int SampleRate, int Channels) FormatOf(ReadOnlySpan<byte> file) =>
        file.Length > FirstPacket + RateInPacket + 4 && file[FirstPacket..].StartsWith("\u0001vorbis"u8)
            ? (BinaryPrimitives.ReadInt32LittleEndian(file[(FirstPacket + RateInPacket)..]), file[FirstPacket + ChannelsInPacket])
            : default;

    public static float SecondsOf(ReadOnlySpan<byte> file)
    {
        var (rate, samples) = (FormatOf(file).SampleRate, SamplesOf(file));
        return rate > 0 && samples > 0 ? (float)samples / rate : throw new InvalidDataException("no Ogg Vorbis sound");
    }

    /// <summary>Of each channel. Every page has their number up to its end.</summary>
    public static long SamplesOf(ReadOnlySpan<byte> file)
    {
        var samples = 0L;
        for (; LengthOfPage(file) is > 0 and var length; file = file[length..])
            samples = Math.Max(samples, BinaryPrimitives.ReadInt64LittleEndian(file[PositionInPage..]));
        return samples;
    }

    /// <summary>0 where no whole page begins.</summary>
    private static int LengthOfPage(ReadOnlySpan<byte> rest)
    {
        if (rest.Length < PageHeader || !rest.StartsWith("OggS"u8) || rest.Length < PageHeader + rest[PageHeader - 1]) return 0;
        var segments = rest.Slice(PageHeader, rest[PageHeader - 1]);
        var length = PageHeader + segments.Length;
        foreach (var segment in segments) length += segment;
        return length <= rest.Length ? length : 0;
    }
}
