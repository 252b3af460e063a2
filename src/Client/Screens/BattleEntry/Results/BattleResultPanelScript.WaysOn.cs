namespace Yorunami.Client;

// The buttons of the last panel.
public sealed partial class BattleResultPanelScript
{
    private const int StartingBattle = 2;

    public void goWorldMap()
    {
        if (Page.questType is QuestType.NormalNPC or QuestType.HardNPC) Page.uiShowType = UIShowType.Quest;
        GiveUpBtnClickHandle();
    }

    public void goMyPage() => LeaveTheMaps(UIShowType.MyPage);

    public void goUnitPage() => LeaveTheMaps(UIShowType.UnitCompose);

    public void GiveUpBtnClickHandle()
    {
        if (Page.questType == QuestType.Special)
            (Page.dungeonEntranceId, Page.uiShowType) = (Page.specialQuestType, UIShowType.SpecialMap);
        Close();
    }

    public void reStartClick()
    {
        UiSound.Tap();
        if (Rematch.IsOver) Offers.Notice(LanguageManager.Get("bengguankayijinjieshuqidaixiacitiaozhan")).Show();
        else if (CheckAP(isNext: false)) SetOut();
        Rematch.SetNewQuestFlag(isWin);
    }

    public void goNextStageClick()
    {
        UiSound.Tap();
        if (IsClosed || !CheckAP(isNext: true)) return;
        if (Rematch.GetNextBattle() is { } next) Rematch.Choose(next);
        Rematch.SetNewQuestFlag(isWin);
        SetOut();
    }

    /// <summary>A check that refuses says why. The rank's cap is tested before the stamina.</summary>
    public bool CheckAP(bool isNext)
    {
        if (!ValidateManager.StartBattleUnitCheck() || ValidateManager.DiscIsFullCheck(StartingBattle)) return false;
        var cost = (isNext ? Rematch.GetNextBattle()?.ap : null) ?? Rematch.Cost;
        if (cost > DataManage.Player.StaminaCap) Offers.Notice(LanguageManager.Get("xingdonglichaochushangxian")).Show();
        else if (DataManage.Player.missionEn >= cost) return true;
        else EnergyOffers.OfferStamina(ResumeAPCallBack);
        return false;
    }

    private void ResumeAPCallBack()
    {
        var request = Owner.RequestOf<FillMissionEnApi>();
        request.refreshMissionEn = RefreshMissionEn.BattleResult;
        request.FillMissionEnRequest();
    }

    private void SetOut()
    {
        if (Rematch.Entrance == DungeonType.DungeonNormal)
            (Page.dungeonEntranceId, Page.uiShowType) = (Page.specialQuestType, UIShowType.SpecialQuest);
        else
            Page.uiShowType = UIShowType.UnitBeforeBattleTeam;
        Close();
    }

    private void LeaveTheMaps(UIShowType screen)
    {
        Page.ForgetWayBack(screen);
        Close();
        UiSound.Tap();
    }
}
