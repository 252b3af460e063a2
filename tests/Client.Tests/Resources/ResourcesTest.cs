/*
 * Sets up the canvas, the routine host and the other scene objects that the resource code reaches
 * through SceneConstant, then connects ResoucesManage. Helpers write bundles and manifests to the
 * places where the loading code looks for them, and Finish runs a routine on that host.
 */
using System.IO.Compression;
using System.Text;

namespace Yorunami.Client.Tests;

/// <summary>The base of tests that load content. The local resource folder is empty at first.</summary>
public abstract class ResourcesTest : ClientTest
{
    protected ResourcesTest()
    {
        var canvas = new SceneObject("canvas");
        canvas.Keep();
        SceneConstant.canvas = canvas.Add<Canvas>();
        SceneConstant.routineHost = canvas.Add<GameCoroutine>();
        SceneConstant.timeDelay = canvas.Add<TimeDelay>();
        SceneConstant.UIContainer = SceneConstant.systemDlgCont = canvas;
        ResoucesManage.Connect();
    }

    protected static string Local(string key) => LocalResources.PathOf(ResourcePaths.BundleFile(key));

    /// <summary>Copies bundles of the game's real content to where a download would put them.</summary>
    protected static void InstallPacked(params string[] keys) => ServedContent.Install(keys);

    /// <summary>
    /// Without entries this writes a valid, empty archive.
    /// </summary>
    protected static void Install(string key, params (string Entry, string Text)[] entries) =>
        SafeFile.Write(Local(key), BundleOf(entries));

    protected static byte[] BundleOf(params (string Entry, string Text)[] entries)
    {
        var bytes = new MemoryStream();
        // The archive writes its directory when disposed, so the bytes are complete only after
        // this block.
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create))
        {
            foreach (var (name, text) in entries)
            {
                // Each entry must be closed before the next is created, as an archive in create
                // mode allows one open entry at a time.
                using var stream = archive.CreateEntry(name, CompressionLevel.NoCompression).Open();
                stream.Write(Encoding.UTF8.GetBytes(text));
            }
        }
        return bytes.ToArray();
    }

    protected static void WriteManifest(string path, IEnumerable<string> rows) =>
        FileManage.WriteString(FileManage.PathFormat(path), string.Join('\n', rows.Prepend(MResFileVersionInfo.columns)));

    protected Routine Finish(IEnumerable<Wait> steps)
    {
        var routine = SceneConstant.routineHost.StartRoutine(steps);
        // A routine that does not end fails here; one that ends by failing is caught by the next
        // check.
        Assert.True(Host.RunUntil(() => routine.IsDone));
        Assert.False(routine.Failed);
        return routine;
    }
}
