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
        if (CheckAP(isNext: false)) SetOut(quest.Again(isWin));
    }

    public void goNextStageClick()
    {
        UiSound.Tap();
        if (!IsClosed && quest.GetNextBattle() is { } next && CheckAP(isNext: true)) SetOut(next);
    }

    /// <summary>A check that refuses says why. The rank's cap is tested before the stamina.</summary>
    public bool CheckAP(bool isNext)
    {
        var fight = (isNext ? quest.GetNextBattle() : null) ?? quest;
        return fight.CheckStart(() =>
        {
            if (fight.Cost <= DataManage.Player.StaminaCap) return ValidateManager.CheckQuestAp(fight.Cost);
            Offers.Notice(LanguageManager.Get("xingdonglichaochushangxian")).Show();
            return false;
        });
    }

    private void SetOut(ChosenMapQuest next)
    {
        Page.Chosen = next;
        LeadTo(next.StandbyScreen);
    }

    private void LeadTo(UIShowType screen)
    {
        Page.uiShowType = screen;
        if (screen is UIShowType.SpecialMap or UIShowType.SpecialQuest) Page.dungeonEntranceId = Page.specialQuestType;
        Close();
    }

    private void LeaveTheMaps(UIShowType screen)
    {
        Page.ForgetWayBack(screen);
        Close();
        UiSound.Tap();
    }
}
