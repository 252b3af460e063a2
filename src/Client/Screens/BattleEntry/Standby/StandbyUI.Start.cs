namespace Yorunami.Client;

// From the start button to the battle's scene.
public sealed partial class StandbyUI
{
    private bool isAccepted;

    /// <summary>The story scene of the quest that is being started.</summary>
    public string novraName { get; private set; } = "";

    // Once the request is out the energy is as good as paid: a second start would pay again, and leaving would waste it.
    private bool IsStarting => isAccepted || SceneConstant.UIContainer.Get<QuestStartAPI>() != null || IsAskingForRaid;

    private bool IsAskingForRaid => RaidEventManager.IsBusy(Owner);

    public void StartBattle()
    {
        if (IsClosed || IsStarting) return;
        unitTeamPVEPanel.RefreshUnits();
        SkillManager.GetInstance().combinedSkillList = unitTeamPVEPanel.GetNowPageSkillList();
        BattleTeam.nowTeamUnitList = unitTeamPVEPanel.GetNowPageData();
        if (BattleTeam.GetUnitListToString() == "")
        {
            MessageBoxManage.Tell("meiyoubiandui");
            return;
        }

        if (!ValidateManager.HasRoomForDrops()) return;
        if (!HasEnergy()) return;
        novraName = quest.Scenes?.novraPreBattle ?? "";
        switch (quest)
        {
            case ChosenMapQuest mapQuest: EnterQuestBattle(mapQuest); break;
            case ChosenRaidBoss raid: EnterRaidBattle(raid.Boss); break;
        }

        UiSound.Play("43_BattleSelect");
    }

    /// <summary>Offers the refill of stamina. The player presses start again afterwards.</summary>
    public void NoStartBattleEvent() => EnergyOffers.AskToRefill("huifuapqueren", ResumeAPCallBack);

    public void ResumeAPCallBack()
    {
        if (ValidateManager.CoinIsEnough(DataManage.Parameters.fillMissionEnCost))
            this.Ask<FillMissionEnApi>(request => request.FillMissionEnRequest(RefreshMissionEn.Standby));
        else if (PlayerData.isOpenShop)
            InstantiateController.Open(PrefabPaths.SHOP_COMMON_UI_PATH);
    }

    /// <summary>Offers stamina too: a raid's own energy makes its offer itself.</summary>
    public void NoStartRaidBattleEvent() => EnergyOffers.AskToRefill("huifuapqueren", ResumeRaidAPCallBack);

    public void ResumeRaidAPCallBack() => ResumeAPCallBack();

    private bool HasEnergy()
    {
        if (IsRaid) return RaidEnergy.Update().CheckEnough(apNum);
        if (DataManage.Player.missionEn >= apNum) return true;
        if (DataManage.Player.StaminaCap < apNum) Offers.Notice(LanguageManager.Get("xingdonglichaochushangxian")).Show();
        else NoStartBattleEvent();
        return false;
    }

    private void EnterQuestBattle(ChosenMapQuest mapQuest)
    {
        mapQuest.AskForBattle(SceneConstant.UIContainer);
        RequestChangeTeamEvent(isMergeRequest: true);
    }

    private void EnterRaidBattle(RaidEventData boss) => RaidEventManager.GetInstance().TryStartBattle(boss, Owner, () =>
    {
        if (IsClosed) return;
        RequestChangeTeamEvent(isMergeRequest: true);
        StartBattleEvent();
    });

    private void StartBattleEvent()
    {
        isAccepted = true;
        if (novraName != "") Owner.SetActive(false);
        NovraManager.PlayThen(novraName, EnterStartBattle);
    }

    private void EnterStartBattle()
    {
        BattleTeam.friendUnit = null;
        SceneConstant.sceneController.Load(SceneEnum.Battle, quest.Tips);
    }

    private void OfferStamina()
    {
        UiSound.Tap();
        EnergyOffers.TopUpStamina(ResumeAPCallBack);
    }
}
