/*
 * Compares the wire channel's cost for two texts with that of plain zlib and DES calls. The texts
 * come from a real login on a test server and are built before the timing starts, so only the
 * coding is measured.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Yorunami.Protocol;
using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>
/// The time that it takes to encode and decode a request and the reply to a login. The baseline compresses and encrypts the same
/// texts by bare library calls, and reverses both.
/// </summary>
internal sealed class CodecRoundTrip : Benchmark
{
    private const string Key = "12345678";

    public override string Unit => "µs";
    /// <summary>
    /// Allows about 1.43 times the baseline's time.
    /// </summary>
    public override Limit Limit => Limit.TimesBaseline(1 / 0.7);

    public override double Ours()
    {
        var texts = Texts();
        using var receiver = new WireChannel(Key, _ => { });
        // The sender hands its frames straight to the receiver, so no socket takes part, and
        // TryRead can expect the text right after Send.
        using var sender = new WireChannel(Key, frame => receiver.Feed(frame));
        // A millisecond is 1000 µs, hence the factor.
        return 1000 * Timing.Milliseconds(() => texts.ForEach(text =>
        {
            sender.Send(text);
            if (!receiver.TryRead(out _)) throw new InvalidOperationException("The frame did not arrive");
        }));
    }

    public override double Baseline()
    {
        var bodies = Texts().ConvertAll(Encoding.UTF8.GetBytes);
        using var des = DES.Create();
        return 1000 * Timing.Milliseconds(() => bodies.ForEach(body =>
        {
            var packed = new MemoryStream();
            // The stream must be closed before ToArray, or the end of the compressed data would be
            // missing.
            using (var deflate = new ZLibStream(packed, new ZLibCompressionOptions { CompressionLevel = 9 })) deflate.Write(body);
            var arrived = des.DecryptEcb(des.EncryptEcb(packed.ToArray(), PaddingMode.PKCS7), PaddingMode.PKCS7);
            using var inflate = new ZLibStream(new MemoryStream(arrived), CompressionMode.Decompress);
            // Writes the same bytes back into the body, so a repeated run starts from unchanged
            // input.
            inflate.ReadExactly(body);
        }));
    }

    private static List<string> Texts()
    {
        using var server = new TestServer();
        var login = new QVMResponse { Model = WireJson.Write(new BareClient(server).Join().Model) };
        return [BareClient.Request(ApiPaths.FILL_MISSION_EN, new { playerId = "100001" }).ToJson(), login.ToJson()];
    }
}
