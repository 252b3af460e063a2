namespace Yorunami.Client;

/// <summary>A row of a list of quests, and the way from it to the standby screen.</summary>
public abstract class QuestTicketRow : Button
{
    [Wired] public AlphaGroup fader = null!;
    [Wired] public TicketInk words = null!;

    public static void OpenStandbyUI() => StandbyUI.OpenForChosenQuest();

    public void FadeIn(float seconds, float delay = 0) => fader.TweenAlpha(0, seconds).From().Delayed(delay);

    protected static void ShowFacts(ChosenQuest quest, Text waves, Text cost) =>
        (waves.Value, cost.Value) = (LanguageManager.Get("mapWaves", quest.Waves), LanguageManager.Get("mapCost", quest.Cost));

    /// <summary>A check that refuses says why.</summary>
    protected void EnterStartBattle(ChosenMapQuest quest)
    {
        if (!quest.CheckStart(() => ValidateManager.CheckQuestAp(quest.Cost))) return;
        MyPageManager.GetInstance().Chosen = quest;
        Owner.GetInTree<Ticket>()?.Tear();
        Owner.GetInParents<GameView>()?.BehindOverlay(OpenStandbyUI);
        UiSound.Tap();
    }
}
