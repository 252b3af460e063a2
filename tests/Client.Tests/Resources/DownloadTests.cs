/*
 * Checks the download of resource bundles against a scripted server. Offer puts a file on the
 * server and a row in the manifest; Update writes that manifest and starts the queue, which then
 * advances only while the test runs the host. Mishaps queued on the server replace its normal
 * answers, one for each request. The tests then compare progress, the record of installed files,
 * what is left on disk, and whether the update finished or ended in a network error.
 */
using System.Text;

namespace Yorunami.Client.Tests;

public sealed class DownloadTests : ResourcesTest
{
    private const string ManifestAddress = "AssetBundle/" + ResourcePaths.Manifest;

    private static readonly Dictionary<string, Action<IHttpReceiver, byte[]>> Mishaps = new()
    {
        ["no connection"] = (receiver, _) => receiver.Fail(HttpFailure.Transport, "refused"),
        ["no answer"] = (receiver, _) => receiver.Fail(HttpFailure.TimedOut, "silence"),
        ["408"] = (receiver, _) => receiver.Begin(408, 0),
        ["404"] = (receiver, _) => receiver.Begin(404, 0),
        ["early end"] = (receiver, file) => ScriptedServer.Send(receiver, file[..20], file.Length),
        ["cut off at the server"] = (receiver, file) => ScriptedServer.Send(receiver, file[..20]),
        ["corrupt"] = (receiver, file) => ScriptedServer.Send(receiver, WithABitFlipped(file)),
        ["a login page"] = (receiver, _) => ScriptedServer.Send(receiver, "<html>"u8.ToArray()),
    };

    private readonly ScriptedServer server = new();
    private readonly List<string> rows = [], progress = [];
    private int finished, networkErrors;

    public DownloadTests()
    {
        Host.Provide<IHttpDriver>(server);
        EngineEventManager.GetInstance().AddEventListener("system_network_error", _ => networkErrors++);
        // The tables must be loaded before a test starts an update.
        Finish(ResoucesManage.InitLoadCSV());
    }

    [Fact]
    public void AnUpdateFetchesWithAuthorizationRecordsEachFileAndReplacesWhatWasLoaded()
    {
        Install("Game/A", ("note.txt", "old"));
        // Held on purpose, to see that an object loaded from the old bundle does not outlive its
        // replacement.
        var old = ResoucesManage.Load<TextAsset>("Game/A/note");
        Offer("Game/A");
        Offer("Game/mission/B");
        server.Files["Video/film.mp4"] = [];
        rows.Add("9,Video/film.mp4,0,0,0,0,11,film");

        Update();
        Host.Run(1);

        Assert.Equal(["0 0/3", "33 1/3", "66 2/3", "100 3/3"], progress);
        // The record of installed files ends up equal to the manifest, so a later update can tell
        // what is already there.
        Assert.Equal(rows, InstalledManifest.Lines());
        Assert.True(old == null);
        Assert.Equal(("new", "new"), (NoteOf("Game/A"), NoteOf("Game/mission/B")));
        Assert.True(File.Exists(FileManage.PathFormat("Video/film.mp4")));
        Assert.All(server.Asked, asked => Assert.StartsWith("Basic ", asked.Headers["Authorization"]));
        // The manager removes itself from the container once its queue is done.
        Assert.Equal((1, null), (finished, SceneConstant.UIContainer.Get<DownLoadManager>()));
    }

    [Fact]
    public void AnEmptyUpdateFinishesToo()
    {
        Update();
        Host.StepFrames(2);

        Assert.Equal(("0 0/0", 1), (progress.Single(), finished));
    }

    [Theory]
    [InlineData("no connection")]
    [InlineData("no answer")]
    [InlineData("408")]
    [InlineData("early end")]
    [InlineData("cut off at the server")]
    [InlineData("corrupt")]
    public void AFailedAttemptIsRepeatedAfterAPauseAndNeverTouchesTheOldFile(string mishap)
    {
        Install("Game/A", ("note.txt", "old"));
        Offer("Game/A");
        server.Mishaps.Enqueue(Mishaps[mishap]);

        Update();
        // Less than a second later there has been one request only, and the old file is still
        // readable.
        Host.Run(0.9);
        Assert.Equal(("old", 1), (NoteOf("Game/A"), server.Asked.Count));
        Host.Run(1);

        Assert.Equal(("new", 1, 0), (NoteOf("Game/A"), finished, networkErrors));
        // The repeated request uses another address than the failed one.
        Assert.NotEqual(server.Asked[0].Url, server.Asked[1].Url);
    }

    [Theory]
    [InlineData("no connection", 4)]
    [InlineData("corrupt", 4)]
    [InlineData("404", 1)]
    public void AFileThatKeepsFailingEndsInTheNetworkErrorAndLeavesNothing(string mishap, int attempts)
    {
        Offer("Game/A");
        // More mishaps than attempts, so that no request meets a good answer.
        for (var i = 0; i < 10; i++) server.Mishaps.Enqueue(Mishaps[mishap]);

        Update();
        Host.Run(60);

        Assert.Equal((attempts, 1, 0), (server.Asked.Count, networkErrors, finished));
        Assert.Empty(InstalledManifest.Lines());
        // The pattern also matches partial and temporary files of the bundle.
        Assert.Empty(Directory.GetFiles(Device.ProfileFolder, "A.*", SearchOption.AllDirectories));
    }

    [Theory]
    [InlineData(3, 1, 0)]
    [InlineData(60, 0, 1)]
    public void WithoutNetworkATaskWaitsButNotForEver(double seconds, int finishes, int errors)
    {
        Offer("Game/A");
        Engine.Host.Service<Desktop>().IsNetworkReachable = false;

        Update();
        Host.Run(seconds);
        Assert.Empty(server.Asked);
        Engine.Host.Service<Desktop>().IsNetworkReachable = true;
        Host.StepFrames(3);

        Assert.Equal((finishes, errors), (finished, networkErrors));
    }

    [Fact]
    public void TwoTransfersRunAtATimeAndEndWithTheirQueue()
    {
        foreach (var key in new[] { "Game/A", "Game/B", "Game/C" })
        {
            Offer(key);
            // The answer begins but never ends, which keeps both transfers open and the third file
            // waiting.
            server.Mishaps.Enqueue((receiver, file) => receiver.Begin(200, file.Length));
        }

        Update();
        Host.Run(1);
        SceneConstant.UIContainer.Get<DownLoadManager>()!.Destroy();
        Host.Step();

        Assert.Equal([HttpFailure.Aborted, HttpFailure.Aborted], server.Asked.Select(asked => asked.Failure));
        Assert.Empty(Directory.GetFiles(Device.ProfileFolder, "*.part", SearchOption.AllDirectories));
    }

    [Theory]
    [InlineData("b1", true, "100 3/3")]
    [InlineData("b2", false, "100 2/2")]
    [InlineData("withVoices", true, "100 3/3")]
    [InlineData("withoutVoices", false, "100 2/2")]
    public void TheQuestionAboutVoicesHoldsTheQueueAndComesOnce(string button, bool wanted, string end)
    {
        Offer("Game/A");
        Offer("NovraVoice/Voice/forced", isInitLoad: true);
        // 3 << 20 characters make about 3 MB, enough for the two buttons to show different sizes.
        Offer("NovraVoice/Voice/optional", new string('v', 3 << 20));
        var guide = TutorialViewController.Inst.view = new SceneObject("guide").Add<TutorialView>();
        guide.Enabled = false;

        Update();
        Host.Run(1);
        // The tutorial view must be gone, even though it was disabled, before the question is
        // shown.
        Assert.True(guide == null);
        var question = GameView.TryGetView<AbPreLoadPopup>()!;
        // Nothing is requested while the question is open.
        Assert.Equal(("約3MB", "1MB未満", 0), (question._b1BLabel.Value, question._b2BLabel.Value, server.Asked.Count));
        InputFeed.Tap(question.Owner.Find("content/" + button)!.Transform.ScreenRect.Centre);
        Host.Run(1);

        Assert.Equal((end, wanted), (progress[^1], ResFileVersionInfoManage.IsDownloadNovraSound()));
        Offer("NovraVoice/Voice/new");
        Update();
        Host.Run(1);
        // The second update asks no question but follows the stored choice, so the new voice
        // arrives only if voices were wanted.
        Assert.Equal((2, wanted), (finished, File.Exists(Local("NovraVoice/Voice/new"))));
    }

    [Theory]
    [InlineData("no connection")]
    [InlineData("a login page")]
    public void WhoWaitsForTheManifestGoesOnOnlyOnceOneIsStored(string mishap)
    {
        MessageBoxData? box = null;
        EngineEventManager.GetInstance().AddEventListener("show_message_box", shown => box = (MessageBoxData?)shown.eventParams);
        // A manifest with its column line and no rows is valid. The login page also arrives as a
        // success, but it is not stored.
        server.Files[ManifestAddress] = Encoding.UTF8.GetBytes(MResFileVersionInfo.columns);
        server.Mishaps.Enqueue(Mishaps[mishap]);
        var manage = new ResFileVersionInfoManage();

        SceneConstant.routineHost.StartRoutine(manage.UpdateResources(false, null, () => finished++));
        Host.Run(5);
        Assert.Equal((false, 0), (manage.CheckExistsResFileVersionInfoFile(), finished));
        // Closing the box tries again, and only this attempt lets the waiting caller go on.
        box!.enterCallBack!();
        Host.Run(1);

        Assert.Equal((true, 1), (manage.CheckExistsResFileVersionInfoFile(), finished));
    }

    private static byte[] WithABitFlipped(byte[] bundle)
    {
        byte[] damaged = [.. bundle];
        // Flipping the lowest bit turns the n of the note into an o. The length stays right, so
        // only a check of the content can notice. The bundle must contain the text new in plain
        // form, or the index is -1 and this line throws.
        damaged[bundle.AsSpan().IndexOf("new"u8)] ^= 1;
        return damaged;
    }

    private static string? NoteOf(string key) => ResoucesManage.Load<TextAsset>(key + "/note")?.Text;

    private void Offer(string key, string note = "new", bool isInitLoad = false)
    {
        var file = BundleOf(("note.txt", note));
        server.Files[ResourcePaths.BundleFile(key)] = file;
        // The row carries the true size of the bundle and the flag for the initial load, and its
        // number is its place in the list.
        rows.Add($"{rows.Count},{key},{file.Length},{(isInitLoad ? 1 : 0)},1,0,{(int)ResourcePaths.TypeOf(key)!},hash of {key}");
    }

    private void Update()
    {
        WriteManifest(ResFileVersionInfoManage.resFileVersionInfoPath, rows);
        var manage = new ResFileVersionInfoManage();
        // Finish completes only the routine that prepares the queue; the transfers need the host
        // to run afterwards.
        Finish(manage.UpdateResources(false, (percent, text) => progress.Add($"{percent} {text}"), () => finished++));
    }
}
