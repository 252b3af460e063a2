namespace Yorunami.Client;

public sealed partial class StoryLogPanel
{
    private const string UsualBackdrop = "adv_bg_park";

    // The names of the pictures that are shown behind the scenes, by the number of the chapter.
    private static readonly IReadOnlyDictionary<int, string> chapterNameDir = new Dictionary<int, string>
    {
        [1] = UsualBackdrop,
        [2] = "adv_bg_slope",
        [3] = "adv_bg_station",
        [4] = "adv_bg_street",
        [5] = "adv_bg_09",
        [6] = "adv_bg_toku",
        [7] = "adv_bg_okujo",
    };

    [Wired] public GameImage imageNovraBg = null!;

    private Queue<string> labelsToPlay = [];

    public static string BackdropOf(int chapterIndex) => chapterNameDir.GetValueOrDefault(chapterIndex, UsualBackdrop);

    private void Replay(IEnumerable<string> labels)
    {
        labelsToPlay = new(labels);
        PlayNextScene();
    }

    private void PlayNextScene()
    {
        // The log may have been destroyed while the last scene played.
        if (this == null) return;

        if (!labelsToPlay.TryDequeue(out var label))
        {
            imageNovraBg.Owner.SetActive(false);
            return;
        }

        EngineLog.Info("!!!!!!!yanname:" + label);
        NovraManager.Instance.start(label, PlayNextScene);
        PlayFightMusicIfSilent(NovraManager.Instance.Engine.sounds);
        if (imageNovraBg.Owner.ActiveSelf) return;
        imageNovraBg.Owner.SetActive(true);
        UIIconFactory.getNovraBg(BackdropOf(Chapter.chapterIndex), imageNovraBg);
    }

    // A scene from the middle of a fight has no music of its own, since the fight's music plays there.
    private static void PlayFightMusicIfSilent(NovelSounds scene)
    {
        if (scene.Music == null) scene.PlayMusic("story-tense");
    }
}
