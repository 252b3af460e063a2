/*
 * Checks the wire format from single frames up to a channel that is fed with damaged bytes.
 * FrameCodec turns a text into a frame and a body back into a text, while WireChannel collects
 * incoming bytes, answers probes and gives out whole texts. The first test unpacks a frame with
 * the platform's own DES and zlib, so a mistake shared by encoder and decoder would show. The
 * others try cut streams, texts that are too large and random damage.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;

namespace Yorunami.Server.Tests;

public sealed class CodecTests
{
    /// <summary>
    /// DES takes a key of exactly 8 bytes, here one for each ASCII character.
    /// </summary>
    private const string Key = "12345678";

    [Fact]
    public void AFrameIsHeadLengthAndTheEncryptedZlibOfTheText()
    {
        // The noise hardly shrinks, so the body is longer than 255 bytes and both bytes of the
        // length are put to use.
        var text = $$"""{"name":"ミナモ","pad":"{{Noise(400)}}"}""";
        var frame = new FrameCodec(Key).Encode(text);

        // One head byte comes first, then the body's length with the high byte in front: a body of
        // 304 bytes is written as 1 and 48.
        Assert.Equal(frame.Length - 3, frame[1] * 256 + frame[2]);
        using var des = DES.Create();
        des.Key = Encoding.ASCII.GetBytes(Key);
        var packed = des.DecryptEcb(frame.AsSpan(3), PaddingMode.PKCS7);
        // These two bytes open a zlib stream that is marked as packed with the strongest
        // compression.
        Assert.Equal([0x78, 0xDA], packed[..2]);
        Assert.Equal(text, new StreamReader(new ZLibStream(new MemoryStream(packed), CompressionMode.Decompress)).ReadToEnd());
    }

    /// <summary>
    /// Pieces of 1 and 7 bytes cut through probes, heads and bodies; the largest holds the whole
    /// stream at once.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(7)]
    [InlineData(100_000)]
    public void FramesAndProbesAreToldApartHoweverTheBytesAreCut(int pieceLength)
    {
        // The second text equals a probe, but inside a frame it must be read as a text and not
        // answered.
        string[] texts = ["{}", "@QT$", Noise(60_000), "夜波"];
        var codec = new FrameCodec(Key);
        // A probe stands before each frame and the answer to one behind it. Four probes make four
        // answers, while the "$SS@" that comes in is passed over in silence.
        var stream = texts.SelectMany(text => (byte[])[.. "@QT$"u8, .. codec.Encode(text), .. "$SS@"u8]).ToArray();
        List<string> answers = [], read = [];
        using var channel = new WireChannel(Key, bytes => answers.Add(Encoding.ASCII.GetString(bytes)));

        foreach (var piece in stream.Chunk(pieceLength))
        {
            channel.Feed(piece);
            while (channel.TryRead(out var text)) read.Add(text);
        }

        Assert.Equal(texts, read);
        Assert.Equal(["$SS@", "$SS@", "$SS@", "$SS@"], answers);
    }

    [Fact]
    public void ATextTooLongForAFrameIsRefusedAndNothingIsWritten()
    {
        using var channel = new WireChannel(Key, _ => Assert.Fail("Something was written"));
        // Letters and digits at random need almost 6 bits each, so 100,000 of them stay above
        // 70,000 bytes when packed, more than the 65,535 that two length bytes can hold.
        Assert.Throws<WireException>(() => channel.Send(Noise(100_000)));
    }

    [Fact]
    public void ASmallBodyThatInflatesWithoutEndIsRefused()
    {
        var packed = new MemoryStream();
        // Zeros shrink about a thousandfold, so 50 million make a body of some 50,000 bytes. The
        // zlib stream must be closed before the bytes are taken, as it writes its end only then.
        using (var zlib = new ZLibStream(packed, CompressionLevel.SmallestSize)) zlib.Write(new byte[50_000_000]);
        using var des = DES.Create();
        des.Key = Encoding.ASCII.GetBytes(Key);
        var body = des.EncryptEcb(packed.ToArray(), PaddingMode.PKCS7);

        // The body itself is of a permitted length, so the refusal has to come from the size it
        // inflates to.
        Assert.InRange(body.Length, 1, Protocol.Wire.MaxBodyLength);
        Assert.Contains("inflates", Assert.Throws<WireException>(() => new FrameCodec(Key).Decode(body)).Message);
    }

    [Fact]
    public void DamagedFramesAndEnvelopesAreReadOrRefusedAndNothingElseHappens()
    {
        // The fixed seed repeats the same damage in each run, so a failure can be found again.
        var random = new Random(5);
        var codec = new FrameCodec(Key);
        string[] envelopes =
        [
            BareClient.Request("/player/login", new { playerId = "1", list = new[] { 1, 2 }, name = "夜" }).ToJson(),
            new QVMResponse { Model = """{"API_INFO":{}}""", ServerTime = 1 }.ToJson(),
        ];
        var rounds = LongRun.IsOn ? 1_000_000 : 20_000;
        var refused = 0;

        for (var round = 0; round < rounds; round++)
        {
            var envelope = envelopes[round % 2];
            // Half of the time the finished frame is damaged. Otherwise the text is damaged before
            // it is encoded, so that the frame is sound and the damage reaches the parser of the
            // envelope.
            var bytes = random.Next(2) == 0
                ? Damage(codec.Encode(envelope), random)
                : codec.Encode(Encoding.UTF8.GetString(Damage(Encoding.UTF8.GetBytes(envelope), random)));
            // A new channel for each round keeps the leftover bytes of one from spoiling the next.
            using var channel = new WireChannel(Key, _ => { });
            try
            {
                channel.Feed(bytes);
                while (channel.TryRead(out var text))
                    _ = round % 2 == 0 ? QVMRequest.Parse(text).ToJson() : QVMResponse.Parse(text).Code;
            }
            catch (WireException)
            {
                // Only this exception counts as a refusal; any other would leave the loop and fail
                // the test.
                refused++;
            }
        }

        // At least half must be refused, and at least one round must pass without a refusal, so
        // the test cannot succeed by never meeting damage or by refusing everything.
        Assert.InRange(refused, rounds / 2, rounds - 1);
    }

    /// <summary>
    /// Returns a damaged copy: cut off, with 1 to 8 bytes put in, with one byte replaced, with a
    /// stretch left out or repeated, or junk alone. In the fourth case the second position decides:
    /// from 5 on to 9 leaves out four bytes, from 5 back to 3 repeats two. The bytes must not be
    /// empty, as there would be none to replace.
    /// </summary>
    private static byte[] Damage(byte[] bytes, Random random)
    {
        var at = random.Next(bytes.Length);
        var junk = new byte[random.Next(1, 9)];
        random.NextBytes(junk);
        return random.Next(5) switch
        {
            0 => bytes[..at],
            1 => [.. bytes[..at], .. junk, .. bytes[at..]],
            2 => [.. bytes[..at], junk[0], .. bytes[(at + 1)..]],
            3 => [.. bytes[..at], .. bytes[random.Next(bytes.Length)..]],
            _ => junk,
        };
    }

    /// <summary>
    /// The generator starts from the same seed at each call, so a length always gives the same
    /// text. Random characters keep compression from making it much shorter.
    /// </summary>
    private static string Noise(int length) =>
        new(new Random(1).GetItems<char>("abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789", length));
}
