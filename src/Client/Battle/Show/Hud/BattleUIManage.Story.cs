namespace Yorunami.Client;

public sealed partial class BattleUIManage
{
    private static readonly PerHost<bool> BeforeTutorial = new();

    /// <summary>
    /// Whether the tutorial's first battle is going on. Unlike <see cref="BattleData.isTutorial"/>, this is false again as soon
    /// as the battle has ended.
    /// </summary>
    public static ref bool isBeforTutorial => ref BeforeTutorial.Value;

    /// <summary>
    /// Shows a wave's title, and calls back after it. In a new quest, story scenes are played before and after the title of the
    /// first wave, and after the title of the last one.
    /// </summary>
    public void ShowSceneTitle(int waveIndex, int waveCount, bool isBoss, NPCBattleNovra? labels, Action callBack)
    {
        var story = StoryToTell(labels);
        var isFirstWave = waveIndex == 0;
        var isLastWave = waveIndex == waveCount - 1;
        List<string?> before = isFirstWave ? [story?.novraFirstStartTop] : [];
        List<string?> after = [isFirstWave ? story?.novraFirstStartBottom : null, isLastWave ? story?.novraLastEndTop : null];

        var friendsJoin = isBeforTutorial && waveIndex == 1;
        if (friendsJoin)
        {
            before = ["0000_02_battle", "0000_03_battle"];

            // The heroes do nothing during the scenes. Nobody has to end this pause, because the second wave gets a new queue.
            BattleManage.Running.Queue?.heroPause = true;
        }

        Tell(before, ShowWaveTitle);

        void ShowWaveTitle()
        {
            var seconds = BattlePace.TitleOf(BattleData.GetInstance().questData.GetStageDataOfIndex(waveIndex));
            ShowTitle(() => Canvas.ShowWaveTitle(waveIndex, waveCount, isBoss), seconds, () => Tell(after, callBack));
        }
    }

    private static NPCBattleNovra? StoryToTell(NPCBattleNovra? labels) =>
        MyPageManager.GetInstance().nowQuestIsNew ? labels : null;

    private void TellClosingScene(Action next) =>
        Tell([StoryToTell(BattleData.GetInstance().battleNovra)?.novraLastEndBottom], next);

    // Tells the scenes one after the other, and then calls next. A null stands for no scene.
    private void Tell(List<string?> labels, Action next, int position = 0)
    {
        // The battle may have been left during a scene.
        if (this == null) return;

        if (position == labels.Count) next();
        else Canvas.TellStory(labels[position], () => Tell(labels, next, position + 1));
    }
}
