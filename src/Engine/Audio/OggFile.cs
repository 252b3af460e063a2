using System.Buffers.Binary;

namespace Yorunami.Engine;

/// <summary>What an Ogg Vorbis file tells without being decoded.</summary>
internal static class OggFile
{
    private const int PageHeader = 27, PositionInPage = 6, FirstPacket = 28, RateInPacket = 12;

    /// <summary>The first packet has the sample rate, and every page the number of samples up to its end.</summary>
    public static float SecondsOf(ReadOnlySpan<byte> file)
    {
        var isVorbis = file.Length > FirstPacket + RateInPacket + 4 && file[FirstPacket..].StartsWith("\u0001vorbis"u8);
        var rate = isVorbis ? BinaryPrimitives.ReadInt32LittleEndian(file[(FirstPacket + RateInPacket)..]) : 0;
        var samples = 0L;
        for (; LengthOfPage(file) is > 0 and var length; file = file[length..])
            samples = Math.Max(samples, BinaryPrimitives.ReadInt64LittleEndian(file[PositionInPage..]));
        return rate > 0 && samples > 0 ? (float)samples / rate : throw new InvalidDataException("no Ogg Vorbis sound");
    }

    /// <summary>The whole pages among the first bytes: a shorter sound of its own.</summary>
    public static byte[] Beginning(byte[] file, int bytes)
    {
        var end = 0;
        while (LengthOfPage(file.AsSpan(end)) is > 0 and var length && end < bytes) end += length;
        return file[..end];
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
