using static Yorunami.Client.MusicManager;

namespace Yorunami.Client.Tests;

/// <summary>The base of tests that play the radio without its screen.</summary>
public abstract class RadioTest : ResourcesTest
{
    private readonly RadioSite site = new();

    protected RadioTest()
    {
        Host.Provide<IHttpDriver>(site);
        InstallPacked(RadioFiles.Catalogue);
        Finish(ResoucesManage.InitLoadCSV());
        MasterDataManage.AddMasterDAta<MMusicStyle>(
            File.ReadAllText(Path.Combine(ServedContent.Folder, "tables/Master/m_music_style.csv")));
        Sound.SaveSoundVolume(SoundType.BGM, 0.5f);
    }

    protected static MusicManager Radio => MusicManager.GetInstance();
    protected static SoundControll Sound => SoundControll.GetInstance();

    /// <summary>The id of the track that can be heard now, or null.</summary>
    protected static string? Heard =>
        Radio.webViewObject?.Source is { IsPlaying: true, Volume: > 0 } ? Radio.OnAir?.trackId : null;

    protected List<string> Fetched => site.Fetched;

    /// <summary>Makes a playlist of these pieces, and starts the first one.</summary>
    protected static List<MusicItem> PlayList(params string[] pieces)
    {
        var list = pieces.Select(piece => new MusicItem { trackId = piece, previewUrl = RadioFiles.SoundOf(piece) }).ToList();
        Radio.UpdateMusicList(MusicGroup.favorite, list);
        Radio.Play(list[0], MusicGroup.favorite);
        return list;
    }

    /// <summary>Returns a list that gets an entry whenever the event with this name is raised.</summary>
    protected static List<string> Events(string name)
    {
        List<string> heard = [];
        EngineEventManager.GetInstance().AddEventListener(name, _ => heard.Add(name));
        return heard;
    }
}
