namespace Yorunami.Client;

/// <summary>A row in a list of quests. It leads to the standby screen, where the player prepares for the quest.</summary>
public abstract class QuestTicketRow : Button
{
    [Wired] public AlphaGroup fader = null!;
    [Wired] public TicketInk words = null!;

    public static void OpenStandbyUI() => StandbyUI.OpenForChosenQuest();

    public void FadeIn(float seconds, float delay = 0) => fader.TweenAlpha(0, seconds).From().Delayed(delay);

    protected static void ShowFacts(ChosenQuest quest, Text waves, Text cost)
    {
        waves.Value = LanguageManager.Get("mapWaves", quest.Waves);
        cost.Value = LanguageManager.Get("mapCost", quest.Cost);
    }

    /// <summary>Opens the standby screen for a quest, or tells the player why it can't be fought now.</summary>
    protected void EnterStartBattle(ChosenMapQuest quest)
    {
        var mayStart = quest.CheckStart(() => ValidateManager.CheckQuestAp(quest.Cost));
        if (!mayStart) return;

        MyPageManager.GetInstance().Chosen = quest;
        Owner.GetInTree<Ticket>()?.Tear();
        Owner.GetInParents<GameView>()?.BehindOverlay(OpenStandbyUI);
        UiSound.Tap();
    }
}
