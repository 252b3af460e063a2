namespace Yorunami.Client;

// The buttons of the last panel.
public sealed partial class BattleResultPanelScript
{
    public void goWorldMap() => LeadTo(quest.MapScreen);

    public void goMyPage() => LeaveTheMaps(UIShowType.MyPage);

    public void goUnitPage() => LeaveTheMaps(UIShowType.UnitCompose);

    public void GiveUpBtnClickHandle() => goWorldMap();

    public void reStartClick()
    {
        UiSound.Tap();
        if (!CheckAP(isNext: false)) return;

        // A quest that was won doesn't tell its story again.
        SetOut(quest.Again(wasWon: isWin));
    }

    public void goNextStageClick()
    {
        UiSound.Tap();
        if (IsClosed || quest.GetNextBattle() is not { } next) return;
        if (CheckAP(isNext: true)) SetOut(next);
    }

    /// <summary>
    /// Returns whether the player can start the next quest or, if there is none or <paramref name="isNext"/> is false, this one
    /// again. If they can't, this also tells them why, or sells them what they lack.
    /// </summary>
    public bool CheckAP(bool isNext)
    {
        var next = isNext ? quest.GetNextBattle() : null;
        var fight = next ?? quest;
        return fight.CheckStart(CheckStamina);

        bool CheckStamina()
        {
            if (fight.Cost <= DataManage.Player.StaminaCap) return ValidateManager.CheckQuestAp(fight.Cost);

            // A refill would be no use: at the player's rank it doesn't give as much as the quest costs.
            Offers.Notice(LanguageManager.Get("xingdonglichaochushangxian")).Show();
            return false;
        }
    }

    private void SetOut(ChosenMapQuest next)
    {
        Navigation.Chosen = next;
        LeadTo(next.StandbyScreen);
    }

    private void LeadTo(UIShowType screen)
    {
        Navigation.uiShowType = screen;

        // The special map opens on the tab of this quest. Despite their names, both properties are numbers of tabs.
        if (screen is UIShowType.SpecialMap or UIShowType.SpecialQuest)
            Navigation.dungeonEntranceId = Navigation.specialQuestType;
        Close();
    }

    private void LeaveTheMaps(UIShowType screen)
    {
        Navigation.OpenAfterBattle(screen);
        Close();
        UiSound.Tap();
    }
}
