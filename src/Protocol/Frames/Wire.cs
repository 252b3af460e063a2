namespace Yorunami.Protocol;

/// <summary>
/// The format of a connection's bytes: frames (head byte, big-endian body length in two bytes, body) and, between them,
/// four-byte keep-alive probes and their answers.
/// </summary>
public static class Wire
{
    /// <summary>The first byte of a frame. No probe and no answer begins with it, so one byte tells what follows.</summary>
    public const byte FrameHead = 0x01;

    public const int HeaderLength = 3;
    public const int MaxBodyLength = ushort.MaxValue;

    /// <summary>The most bytes of text that a body may inflate to. A hostile body could otherwise grow a thousandfold.</summary>
    public const int MaxTextLength = 2 * 1024 * 1024;

    /// <summary>
    /// The most bytes of text that a request may inflate to: ten times the longest one that a client sends, which carries a
    /// team with all its discs.
    /// </summary>
    public const int MaxRequestLength = 16 * 1024;

    public static ReadOnlySpan<byte> Probe => "@QT$"u8;

    public static ReadOnlySpan<byte> ProbeAnswer => "$SS@"u8;
}
