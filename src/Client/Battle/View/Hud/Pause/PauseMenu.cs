namespace Yorunami.Client;

/// <summary>The picture of the pause menu, which <see cref="BattleStoryMenu"/> opens and closes.</summary>
public sealed class PauseMenu : Component
{
    [Wired] public AlphaGroup dialog = null!;
    [Wired] public SceneObject drops = null!, rule = null!, radio = null!;
    [Wired] public Counter wave = null!, gold = null!;
    [Wired] public Text place = null!, quest = null!, story = null!, ruleTxt = null!;
    [Wired] public Button retireBtn = null!;

    private static BattleStoryMenu Menu => BattleUIManage.Running.Menu;

    // The language keys of the mode's texts. The arena and the raid have no drops, and show a rule in their place.
    private static (string? Rule, string RetireQuestion) Wording => BattleManage.GetInstance() switch
    {
        ArenaBattleManage => ("pauseArenaRule", "pauseRetireArena"),
        RaidBattleManage => ("pauseRaidRule", "pauseRetireRaid"),
        _ => (null, "pauseRetireQuestion"),
    };

    public void Resume()
    {
        UiSound.Cancel();
        Menu.Close();
    }

    public void AskToRetire() => new MessageBoxData
    {
        msg = LanguageManager.Get(Wording.RetireQuestion),
        enterLabel = LanguageManager.Get("pauseRetireDeed"),
        cancelLabel = LanguageManager.Get("pauseRetireNot"),
        enterCallBack = Menu.Quit,
        hasHeadline = true,
        isDanger = true,
        asksToGiveUpFight = true,
    }.Show();

    protected override void OnFrame() => GiveWay();

    protected override void OnEnabled()
    {
        var battle = BattleData.GetInstance();
        var caption = QuestCaption.OfBattle();
        var waveCount = battle.battleNum;
        wave.Enabled = waveCount > 0;
        wave.Show(battle.stageDataOfIndex + 1, waveCount);
        drops.SetActive(Wording.Rule is null);
        rule.SetActive(Wording.Rule is not null);
        ruleTxt.Value = Wording.Rule is { } key ? LanguageManager.Get(key) : "";
        radio.SetActive(BattleManage.GetInstance() is ArenaBattleManage);
        retireBtn.Interactable = BattleManage.GetInstance() is not { IsVictoryDue: true };
        gold.Show(battle.DroppedGold);
        place.Value = $"{caption.Place} {caption.Number}";
        quest.Value = caption.Name;
        story.Value = caption.Story;
        GiveWay();
        UiSound.Dialog();
    }

    // While a question is on the screen, the menu is invisible, so that the two don't lie on each other.
    private void GiveWay() => dialog.Alpha = MessageBoxManage.IsIdle ? 1 : 0;
}
