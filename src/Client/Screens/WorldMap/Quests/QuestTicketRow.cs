namespace Yorunami.Client;

/// <summary>A row of a list of quests, and the way from it to the standby screen.</summary>
public abstract class QuestTicketRow : Button
{
    private const int StartingBattle = 2;

    [Wired] public AlphaGroup fader = null!;
    [Wired] public TicketInk words = null!;

    protected static MyPageManager Navigation => MyPageManager.GetInstance();

    public static void OpenStandbyUI() => StandbyUI.OpenForChosenQuest();

    public void FadeIn(float seconds, float delay = 0) => fader.TweenAlpha(0, seconds).From().Delayed(delay);

    /// <summary>A check that refuses says why.</summary>
    protected static bool MayStart(int cost) => ValidateManager.StartBattleUnitCheck()
        && !ValidateManager.DiscIsFullCheck(StartingBattle) && ValidateManager.CheckQuestAp(cost);

    protected static void ShowFacts(Text waves, int waveCount, Text cost, int stamina) =>
        (waves.Value, cost.Value) = (LanguageManager.Get("mapWaves", waveCount), LanguageManager.Get("mapCost", stamina));

    protected void EnterStartBattle()
    {
        Owner.GetInTree<Ticket>()?.Tear();
        SceneConstant.changePageLoading.Show(OpenStandbyUI);
        UiSound.Tap();
    }
}
