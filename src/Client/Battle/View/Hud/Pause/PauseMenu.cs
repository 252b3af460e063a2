namespace Yorunami.Client;

/// <summary>What <see cref="BattleStoryMenu"/> shows: the quest, its drops so far, the volumes and the way out.</summary>
public sealed class PauseMenu : Component
{
    [Wired] public SceneObject drops = null!, arenaRule = null!, radio = null!;
    [Wired] public Counter wave = null!, gold = null!;
    [Wired] public Text place = null!, quest = null!, story = null!;

    private static BattleStoryMenu Menu => BattleUIManage.Running.Menu;

    public void Resume()
    {
        UiSound.Cancel();
        Menu.Close();
    }

    private static bool IsArena => BattleManage.GetInstance() is ArenaBattleManage;

    public void AskToRetire() => new MessageBoxData
    {
        msg = IsArena ? LanguageManager.Get("pauseRetireArena") : LanguageManager.Get("pauseRetireQuestion"),
        enterLabel = LanguageManager.Get("pauseRetireDeed"),
        cancelLabel = LanguageManager.Get("pauseRetireNot"),
        enterCallBack = Menu.Quit,
        hasHeadline = true,
        isDanger = true,
    }.Show();

    protected override void OnEnabled()
    {
        var (battle, caption) = (BattleData.GetInstance(), QuestCaption.OfBattle());
        wave.Enabled = battle.battleNum > 0;
        wave.Show(battle.stageDataOfIndex + 1, battle.battleNum);
        drops.SetActive(!IsArena);
        arenaRule.SetActive(IsArena);
        radio.SetActive(IsArena);
        gold.Show(battle.DroppedGold);
        (place.Value, quest.Value, story.Value) = ($"{caption.Place} {caption.Number}", caption.Name, caption.Story);
        UiSound.Dialog();
    }
}
