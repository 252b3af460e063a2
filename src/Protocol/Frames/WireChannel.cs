using System.Buffers.Binary;
using System.Diagnostics.CodeAnalysis;

namespace Yorunami.Protocol;

/// <summary>
/// One end of a connection: texts go out as frames, and bytes that arrive in any pieces come back as texts.
/// Probes are answered here. After each <see cref="Feed"/>, call <see cref="TryRead"/> until it returns false. Otherwise the
/// unread bytes pile up.
/// </summary>
public sealed class WireChannel(string key, Action<byte[]> write, int maxIncomingTextLength = Wire.MaxTextLength) : IDisposable
{
    private readonly FrameCodec codec = new(key, maxIncomingTextLength);
    private byte[] buffer = [];
    private int start;
    private int end;

    private ReadOnlySpan<byte> Unread => buffer.AsSpan(start..end);

    /// <exception cref="WireException">The text does not fit a frame; nothing was written.</exception>
    public void Send(string text) => Send(Encode(text));

    /// <summary>Makes the frame of a text without sending it, for a sender who must first know that the text fits.</summary>
    public byte[] Encode(string text) => codec.Encode(text);

    public void Send(byte[] frame) => write(frame);

    public void SendProbe() => write(Wire.Probe.ToArray());

    public void Feed(ReadOnlySpan<byte> bytes)
    {
        var unreadLength = end - start;
        var needed = unreadLength + bytes.Length;
        var target = needed > buffer.Length ? new byte[Math.Max(needed, 2 * buffer.Length)] : buffer;
        Unread.CopyTo(target);
        bytes.CopyTo(target.AsSpan(unreadLength));
        buffer = target;
        start = 0;
        end = needed;
    }

    /// <summary>
    /// Takes the next text out of the bytes that have arrived, and answers the probes before it. Returns false while no whole
    /// text is there.
    /// </summary>
    /// <exception cref="WireException">The peer sent something else than frames and probes: close the connection.</exception>
    public bool TryRead([NotNullWhen(true)] out string? text)
    {
        text = null;
        while (!Unread.IsEmpty && Unread[0] != Wire.FrameHead)
        {
            if (!TryConsumeProbe()) return false;
        }

        if (Unread.Length < Wire.HeaderLength) return false;
        var length = Wire.HeaderLength + BinaryPrimitives.ReadUInt16BigEndian(Unread[1..]);
        if (Unread.Length < length) return false;
        text = codec.Decode(Unread[Wire.HeaderLength..length]);
        start += length;
        return true;
    }

    public void Dispose() => codec.Dispose();

    // Takes a probe, or the answer to a probe. Returns false while only a part of it has arrived.
    private bool TryConsumeProbe()
    {
        var seen = Unread[..Math.Min(Unread.Length, Wire.Probe.Length)];
        if (!Wire.Probe.StartsWith(seen) && !Wire.ProbeAnswer.StartsWith(seen))
            throw new WireException($"Neither a frame nor a probe begins with {Convert.ToHexString(seen)}.");
        if (seen.Length < Wire.Probe.Length) return false;
        start += seen.Length;
        if (seen.SequenceEqual(Wire.Probe)) write(Wire.ProbeAnswer.ToArray());

        return true;
    }
}
