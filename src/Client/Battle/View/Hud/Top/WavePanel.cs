/*
 * Reads the battle's progress anew in each late frame and shows it in counters, while the quest's
 * title is set only once, at the start.
 */
namespace Yorunami.Client;

public sealed class WavePanel : Component
{
    [Wired] public Counter wave = null!, turn = null!, boxCount = null!;
    [Wired] public Text quest = null!;
    [Wired] public SceneObject box = null!;

    protected override void OnStarted() => quest.Value = QuestCaption.OfBattle().Title;

    protected override void OnLateFrame()
    {
        var battle = BattleData.GetInstance();

        // After the last wave the index goes on to one that doesn't exist.
        wave.Show(Math.Min(battle.stageDataOfIndex + 1, battle.battleNum), battle.battleNum);
        // Without a battle or its show the count is 0, which appears as turn 1.
        turn.Show(Math.Max(1, BattleManage.GetInstance()?.battleShow?.ActionCount ?? 0));
        boxCount.Show(BattleUIManage.Running.BoxCount);
        box.SetActive(BattleUIManage.Running.BoxCount > 0);
    }
}
