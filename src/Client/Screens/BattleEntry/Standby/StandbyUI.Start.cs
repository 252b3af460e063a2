namespace Yorunami.Client;

public sealed partial class StandbyUI
{
    private QuestStartAPI? startRequest;

    private bool isStartAccepted;

    /// <summary>The label of the scene that is told before the battle, or empty.</summary>
    public string novraName { get; private set; } = "";

    // The server may have taken the energy for the battle already. So the player can neither start another battle nor leave the
    // screen.
    private bool IsStarting => isStartAccepted || startRequest is { IsDone: false } || IsAskingForRaid;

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

        if (!quest.CheckStart(CheckEnergy)) return;
        novraName = quest.Scenes?.novraPreBattle ?? "";
        switch (quest)
        {
            case ChosenMapQuest mapQuest: EnterQuestBattle(mapQuest, team); break;
            case ChosenRaidBoss raid: EnterRaidBattle(raid.Boss, team); break;
        }

        UiSound.Play("43_BattleSelect");
    }

    /// <summary>Offers to refill the player's stamina. After that, the player has to press the start button again.</summary>
    public void NoStartBattleEvent() => EnergyOffers.AskToRefill("huifuapqueren", ResumeAPCallBack);

    /// <summary>Buys a refill of stamina. If the player has too few crystals, this opens the crystal shop.</summary>
    public void ResumeAPCallBack()
    {
        if (ValidateManager.CoinIsEnough(DataManage.Parameters.fillMissionEnCost))
            this.Ask<FillMissionEnApi>(request => request.FillMissionEnRequest());
        else if (PlayerData.isOpenShop)
            InstantiateController.Open(PrefabPaths.SHOP_COMMON_UI_PATH);
    }

    public void NoStartRaidBattleEvent() => EnergyOffers.AskToRefill("huifuapqueren", ResumeRaidAPCallBack);

    public void ResumeRaidAPCallBack() => ResumeAPCallBack();

    private bool CheckEnergy()
    {
        if (IsRaid) return RaidEnergy.Update().CheckEnough(apNum);
        if (DataManage.Player.missionEn >= apNum) return true;
        if (DataManage.Player.StaminaCap < apNum) Offers.Notice(LanguageManager.Get("xingdonglichaochushangxian")).Show();
        else NoStartBattleEvent();
        return false;
    }

    private void EnterQuestBattle(ChosenMapQuest mapQuest, BattleTeam team)
    {
        startRequest = mapQuest.AskForBattle(this, team).Then(StartBattleEvent);

        // The battle doesn't need this save. It keeps the player's changes to the team for later.
        RequestChangeTeamEvent(isMergeRequest: true);
    }

    private void EnterRaidBattle(RaidEventData boss, BattleTeam team) =>
        RaidEventManager.GetInstance().TryStartBattle(boss, team, Owner, granted: () =>
        {
            RequestChangeTeamEvent(isMergeRequest: true);
            StartBattleEvent();
        });

    private void StartBattleEvent()
    {
        isStartAccepted = true;

        // Remembers the scene that follows a victory. If the player wins, but the game ends before the scene, the home screen
        // plays it later.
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
