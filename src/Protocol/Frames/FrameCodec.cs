using System.Buffers;
using System.Buffers.Binary;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Yorunami.Protocol;

/// <summary>Turns a text into a frame, and a frame's body back into text: UTF-8, zlib, DES.</summary>
public sealed class FrameCodec : IDisposable
{
    private const int UsualCompressionRatio = 4;

    private static readonly UTF8Encoding StrictUtf8 = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);
    private static readonly ZLibCompressionOptions Compression = new() { CompressionLevel = 9 };

    private readonly DES cipher = DES.Create();

    private readonly int maxReadLength;

    /// <param name="key">Eight ASCII characters.</param>
    public FrameCodec(string key, int maxReadLength = Wire.MaxTextLength)
    {
        cipher.Key = Encoding.ASCII.GetBytes(key);
        this.maxReadLength = maxReadLength;
    }

    /// <exception cref="WireException">The text does not fit a frame.</exception>
    public byte[] Encode(string text)
    {
        // This replaces invalid characters, such as half of an emoji. So the other side can always decode the text.
        var plain = Encoding.UTF8.GetBytes(text);
        var packed = Deflate(plain);
        var length = cipher.GetCiphertextLengthEcb(packed.Count, PaddingMode.PKCS7);
        if (length > Wire.MaxBodyLength || plain.Length > Wire.MaxTextLength)
            throw new WireException($"A message of {plain.Length} bytes ({length} packed) does not fit a frame.");
        var frame = new byte[Wire.HeaderLength + length];
        frame[0] = Wire.FrameHead;
        BinaryPrimitives.WriteUInt16BigEndian(frame.AsSpan(1), (ushort)length);
        cipher.EncryptEcb(packed, frame.AsSpan(Wire.HeaderLength), PaddingMode.PKCS7);
        return frame;
    }

    /// <exception cref="WireException">The body was not made by <see cref="Encode"/> with the same key.</exception>
    public string Decode(ReadOnlySpan<byte> body)
    {
        try
        {
            return Inflate(cipher.DecryptEcb(body, PaddingMode.PKCS7));
        }
        catch (Exception e) when (e is CryptographicException or InvalidDataException or IOException or DecoderFallbackException)
        {
            throw new WireException("A frame's body is unreadable.", e);
        }
    }

    public void Dispose() => cipher.Dispose();

    private static ArraySegment<byte> Deflate(byte[] plain)
    {
        var packed = new MemoryStream();
        using (var zlib = new ZLibStream(packed, Compression, leaveOpen: true)) zlib.Write(plain);

        return new ArraySegment<byte>(packed.GetBuffer(), 0, (int)packed.Length);
    }

    private string Inflate(byte[] packed)
    {
        using var zlib = new ZLibStream(new MemoryStream(packed), CompressionMode.Decompress);

        // One byte more, since a body may be empty, and a buffer may not.
        var plain = new ArrayBufferWriter<byte>(UsualCompressionRatio * packed.Length + 1);
        while (zlib.Read(plain.GetSpan()) is > 0 and var length)
        {
            plain.Advance(length);
            if (plain.WrittenCount > maxReadLength)
                throw new WireException($"A frame inflates to more than {maxReadLength} bytes.");
        }

        return StrictUtf8.GetString(plain.WrittenSpan);
    }
}
