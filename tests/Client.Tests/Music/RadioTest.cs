using static Yorunami.Client.MusicManager;

namespace Yorunami.Client.Tests;

/// <summary>The radio without its screen, before a web site that holds the real tracks and a few bad ones.</summary>
public abstract class RadioTest : ResourcesTest, IHttpDriver
{
    protected RadioTest()
    {
        Host.Provide<IHttpDriver>(this);
        InstallPacked(ResourcePaths.MasterBundle, RadioFiles.Catalogue);
        Finish(ResoucesManage.InitLoadCSV());
        Finish(ResoucesManage.InitCSV(ResoucesManage.LoadAssetBundle(ResourcePaths.MasterBundle)!, false, isTutorial: false));
        Sound.SaveSoundVolume(SoundType.BGM, 0.5f);
    }

    protected static MusicManager Radio => MusicManager.GetInstance();
    protected static SoundControll Sound => SoundControll.GetInstance();
    protected static string? Heard => Radio.webViewObject?.Source is { IsPlaying: true, Volume: > 0 } ? Radio.OnAir?.trackId : null;

    protected List<string> Fetched { get; } = [];

    public void Fetch(HttpRequest request, IHttpReceiver receiver)
    {
        Fetched.Add(request.Url);
        var piece = Path.GetFileNameWithoutExtension(request.Url);
        if (piece == "endless") receiver.Begin(200, null);
        else if (BytesOf(piece) is { } file) ScriptedServer.Send(receiver, file);
        else receiver.Begin(404, 0);
    }

    /// <summary>Makes the pieces the playlist, and starts the first.</summary>
    protected static List<MusicItem> PlayList(params string[] pieces)
    {
        var list = pieces.Select(piece => new MusicItem { trackId = piece, previewUrl = RadioFiles.SoundOf(piece) }).ToList();
        Radio.UpdateMusicList(MusicGroup.favorite, list);
        Radio.Play(list[0], MusicGroup.favorite);
        return list;
    }

    protected static List<string> Events(string name)
    {
        List<string> heard = [];
        EngineEventManager.GetInstance().AddEventListener(name, _ => heard.Add(name));
        return heard;
    }

    private static byte[]? BytesOf(string piece) => piece switch
    {
        "short" => BytesOf("battle")![..70_000],
        "no-sound" => "<html>"u8.ToArray(),
        "damaged" => [.. BytesOf("battle")!.Select((value, place) => place is > 200 and < 3000 ? (byte)0xFF : value)],
        _ => Path.Combine(ServedContent.Folder, RadioFiles.SoundOf(piece)) is var file && File.Exists(file)
            ? File.ReadAllBytes(file)
            : null,
    };
}
