namespace Yorunami.Protocol;

/// <summary>
/// What travels on a connection: frames (head byte, big-endian body length in two bytes, body) and, between them,
/// four-byte keep-alive probes and their answers.
/// </summary>
public static class Wire
{
    /// <summary>Differs from the first byte of both probes, so one byte tells what follows.</summary>
    public const byte FrameHead = 0x01;

    public const int HeaderLength = 3;
    public const int MaxBodyLength = ushort.MaxValue;

    /// <summary>The most text that a body may inflate to; a hostile one could otherwise grow a thousandfold.</summary>
    public const int MaxTextLength = 2 * 1024 * 1024;

    /// <summary>The same for a request: ten times the longest that a client sends, a team with all that it wears.</summary>
    public const int MaxRequestLength = 16 * 1024;

    public static ReadOnlySpan<byte> Probe => "@QT$"u8;

    public static ReadOnlySpan<byte> ProbeAnswer => "$SS@"u8;
}
