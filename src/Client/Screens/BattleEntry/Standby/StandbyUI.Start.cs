namespace Yorunami.Client;

// From the start button to the battle's scene.
public sealed partial class StandbyUI
{
    private QuestStartAPI? start;
    private bool isAccepted;

    /// <summary>The story scene of the quest that is being started.</summary>
    public string novraName { get; private set; } = "";

    // Once the request is out the energy is as good as paid: a second start would pay again, and leaving would waste it.
    private bool IsStarting => isAccepted || start is { IsDone: false } || IsAskingForRaid;

    private bool IsAskingForRaid => RaidEventManager.IsBusy(Owner);

    public void StartBattle()
    {
        if (IsClosed || IsStarting) return;
        unitTeamPVEPanel.RefreshUnits();
        var team = new BattleTeam(unitTeamPVEPanel.GetNowPageData(), unitTeamPVEPanel.GetNowPageSkillList());
        if (team.OwnUnitIds == "")
        {
            MessageBoxManage.Tell("meiyoubiandui");
            return;
        }

        if (!quest.CheckStart(HasEnergy)) return;
        novraName = quest.Scenes?.novraPreBattle ?? "";
        switch (quest)
        {
            case ChosenMapQuest mapQuest: EnterQuestBattle(mapQuest, team); break;
            case ChosenRaidBoss raid: EnterRaidBattle(raid.Boss, team); break;
        }

        UiSound.Play("43_BattleSelect");
    }

    /// <summary>Offers the refill of stamina. The player presses start again afterwards.</summary>
    public void NoStartBattleEvent() => EnergyOffers.AskToRefill("huifuapqueren", ResumeAPCallBack);

    public void ResumeAPCallBack()
    {
        if (ValidateManager.CoinIsEnough(DataManage.Parameters.fillMissionEnCost))
            this.Ask<FillMissionEnApi>(request => request.FillMissionEnRequest());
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

    private void EnterQuestBattle(ChosenMapQuest mapQuest, BattleTeam team)
    {
        start = mapQuest.AskForBattle(this, team).Then(StartBattleEvent);
        RequestChangeTeamEvent(isMergeRequest: true);
    }

    private void EnterRaidBattle(RaidEventData boss, BattleTeam team) =>
        RaidEventManager.GetInstance().TryStartBattle(boss, team, Owner, () =>
        {
            RequestChangeTeamEvent(isMergeRequest: true);
            StartBattleEvent();
        });

    private void StartBattleEvent()
    {
        isAccepted = true;
        OwedScenes.Owe(quest.Scenes?.novraWin);
        if (novraName != "") Owner.SetActive(false);
        NovraManager.PlayThen(novraName, EnterStartBattle);
    }

    private void EnterStartBattle() => SceneConstant.sceneController.Load(SceneEnum.Battle, quest.Tips);

    private void OfferStamina()
    {
        UiSound.Tap();
        Purpose.Pursue(quest.CheckIsOn, () => EnergyOffers.TopUpStamina(ResumeAPCallBack));
    }
}
