/*
 * Times the fetch of one large bundle from a server that runs in this same process. Ours and
 * Baseline each pass Measure a delegate that does one whole download, the first through the
 * client's Download component and the second through HttpClient. Measure writes the content,
 * starts the server, times the delegate over and over, and stops the server again.
 */
using System.IO.Compression;
using System.Security.Cryptography;
using Microsoft.Extensions.Logging.Abstractions;
using Yorunami.Client;
using Yorunami.Protocol;
using Yorunami.Server;
using Yorunami.ServerRig;

namespace Yorunami.Bench;

/// <summary>
/// The time that it takes to download one large bundle from the local server, check it and put it in place. The baseline is a
/// plain HTTP copy to a file.
/// </summary>
internal sealed class FiftyMegabyteDownload : Benchmark
{
    private const string Large = "large.assetbundle";

    public override string Unit => "ms";
    public override Limit Limit => Limit.TimesBaseline(2);

    public override double Ours() => Measure((host, url, size) =>
    {
        var task = new SceneObject("download").Add<Download>();
        task.downloadFileInfo = new DownloadFileInfo
        {
            size = size,
            downLoadPath = url,
            savePath = Large,
            downLoadFileType = EDownLoadFileType.assetBundle,
        };
        // The download only counts as done once isComplete is set, so the host is stepped until
        // then. A logged error ends the run, as a failed download could otherwise keep this loop
        // going forever.
        while (!task.isComplete)
        {
            if (host.Errors is [var error, ..]) throw new InvalidOperationException(error.Text);
            host.Step();
            Thread.Sleep(1);
        }
    });

    public override double Baseline()
    {
        using var http = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        return Measure((_, url, _) =>
        {
            using var request = new HttpRequestMessage(HttpMethod.Get, url);
            foreach (var (name, value) in ServiceConfigUtil.headersBaisc) request.Headers.Add(name, value);
            // Returns once the headers are in, so the body streams into the file instead of being
            // buffered in memory first.
            using var response = http.Send(request, HttpCompletionOption.ResponseHeadersRead).EnsureSuccessStatusCode();
            using var file = File.Create(Path.Combine(Device.ProfileFolder, Large));
            response.Content.ReadAsStream().CopyTo(file);
        });
    }

    private static double Measure(Action<HeadlessHost, string, int> download)
    {
        using var host = new HeadlessHost();
        var service = host.Provide(SocketClient.OnFreePorts());
        var content = Path.Combine(Device.ProfileFolder, "content");
        var size = WriteContent(content);
        var settings = new ServerSettings(service, content, Path.Combine(Device.ProfileFolder, "server"));
        var server = new ServerHost(settings, NullLogger.Instance);
        server.StartAsync().Wait();
        // Untimed downloads fill the warm-up, then the median of nine counts, which is the fifth
        // in order.
        var time = Timing.Milliseconds(() => download(host, ServiceConfigUtil.ResourcesUrlHead + Large, size), samples: 9);
        server.DisposeAsync().AsTask().Wait();
        return time;
    }

    // Writes content with a bundle of 50 MB.
    // Returns the bundle's size in bytes.
    private static int WriteContent(string folder)
    {
        var tables = ResourcePaths.ServerFolder + ResourcePaths.BundleFile(ResourcePaths.MasterBundle);
        SafeFile.Write(Path.Combine(folder, tables), File.ReadAllBytes(Path.Combine(TestServer.PackedContent, tables)));
        var large = Path.Combine(folder, ResourcePaths.ServerFolder, Large);
        // The block closes the archive before its length is read, because a ZIP's directory is
        // only written on closing.
        using (var archive = ZipFile.Open(large, ZipArchiveMode.Create))
        {
            using var entry = archive.CreateEntry("noise.txt", CompressionLevel.NoCompression).Open();
            // Random bytes, stored uncompressed: 50 << 20 is 52,428,800, and the archive's own
            // records add a little to that.
            entry.Write(RandomNumberGenerator.GetBytes(50 << 20));
        }

        return (int)new FileInfo(large).Length;
    }
}
