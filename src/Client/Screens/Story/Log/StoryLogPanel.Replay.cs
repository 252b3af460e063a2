namespace Yorunami.Client;

// A section's scenes play one after another, before a picture of the chapter's place.
public sealed partial class StoryLogPanel
{
    private const string UsualBackdrop = "adv_bg_park";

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

    private Queue<string> yanList = [];

    public static string BackdropOf(int chapterIndex) => chapterNameDir.GetValueOrDefault(chapterIndex, UsualBackdrop);

    private void Replay(IEnumerable<string> labels)
    {
        yanList = new(labels);
        startYan();
    }

    private void startYan()
    {
        if (this == null) return;
        if (!yanList.TryDequeue(out var label))
        {
            imageNovraBg.Owner.SetActive(false);
            return;
        }
        EngineLog.Info("!!!!!!!yanname:" + label);
        NovraManager.Instance.start(label, startYan);
        PlayMusicOfFight(NovraManager.Instance.Engine.sounds);
        if (imageNovraBg.Owner.ActiveSelf) return;
        imageNovraBg.Owner.SetActive(true);
        UIIconFactory.getNovraBg(BackdropOf(Chapter.chapterIndex), imageNovraBg);
    }

    // What was said in the middle of a fight has no music of its own.
    private static void PlayMusicOfFight(NovelSounds scene)
    {
        if (scene.Music == null) scene.PlayMusic("story-tense");
    }
}
