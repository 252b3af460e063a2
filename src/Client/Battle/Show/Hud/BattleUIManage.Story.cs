namespace Yorunami.Client;

// The story's scenes inside a battle. They take as long as the reader likes.
public sealed partial class BattleUIManage
{
    private static readonly PerHost<bool> BeforeTutorial = new();

    /// <summary>The first battle is being fought: two friends join at the title of its second wave.</summary>
    public static ref bool isBeforTutorial => ref BeforeTutorial.Value;

    /// <summary>Shows a wave's title. A quest that is new tells its story around the first and the last one.</summary>
    public void ShowSceneTitle(int waveIndex, int waveCount, bool isBoss, NPCBattleNovra? labels, Action callBack)
    {
        var story = StoryToTell(labels);
        var (isFirst, isLast, friendsJoin) = (waveIndex == 0, waveIndex == waveCount - 1, isBeforTutorial && waveIndex == 1);
        if (friendsJoin) BattleManage.Running.Queue?.heroPause = true;

        string?[] before = friendsJoin ? ["0000_02_battle", "0000_03_battle"] : [isFirst ? story?.novraFirstStartTop : null];
        string?[] after = [isFirst ? story?.novraFirstStartBottom : null, isLast ? story?.novraLastEndTop : null];
        var seconds = BattlePace.TitleOf(BattleData.GetInstance().questData.GetStageDataOfIndex(waveIndex));
        Tell(before, () => ShowTitle(
            () => Canvas.ShowWaveTitle(waveIndex, waveCount, isBoss), seconds, () => Tell(after, callBack)));
    }

    private static NPCBattleNovra? StoryToTell(NPCBattleNovra? labels) =>
        MyPageManager.GetInstance().nowQuestIsNew ? labels : null;

    private void TellClosingScene(Action next) =>
        Tell([StoryToTell(BattleData.GetInstance().battleNovra)?.novraLastEndBottom], next);

    private void Tell(string?[] labels, Action next)
    {
        if (this == null) return;
        if (labels is [var label, .. var rest]) Canvas.TellStory(label, () => Tell(rest, next));
        else next();
    }
}
