namespace Yorunami.Client;

// From the start button to the battle's scene.
public sealed partial class StandbyUI
{
    private const int DiscCheckBeforeBattle = 2;

    private bool isAccepted;

    /// <summary>The story scene of the quest that is being started.</summary>
    public string novraName { get; private set; } = "";

    // Once the request is out the energy is as good as paid: a second start would pay again, and leaving would waste it.
    private bool IsStarting => isAccepted || SceneConstant.UIContainer.Get<QuestStartAPI>() != null || IsAskingForRaid;

    private bool IsAskingForRaid => Owner.Get<RaidEventApi>() != null;

    public void StartBattle()
    {
        if (IsClosed || IsStarting) return;
        unitTeamPVEPanel.RefreshUnits();
        SkillManager.GetInstance().combinedSkillList = unitTeamPVEPanel.GetNowPageSkillList();
        BattleTeam.nowTeamUnitList = unitTeamPVEPanel.GetNowPageData();
        if (BattleTeam.GetUnitListToString() == "")
        {
            MessageBoxManage.ShowOneBtnPopup(LanguageManager.Get("meiyoubiandui"));
            return;
        }

        if (!ValidateManager.StartBattleUnitCheck() || ValidateManager.DiscIsFullCheck(DiscCheckBeforeBattle) || !HasEnergy()) return;
        novraName = quest.StoryLabel;
        if (IsRaid) EnterRaidBattle();
        else EnterQuestBattle();
        UiSound.Play("43_BattleSelect");
    }

    /// <summary>Offers the refill of stamina. The player presses start again afterwards.</summary>
    public void NoStartBattleEvent() => OfferRefill("huifuapqueren");

    public void ResumeAPCallBack()
    {
        if (ValidateManager.CoinIsEnough(DataManage.Parameters.fillMissionEnCost))
        {
            var request = Owner.GetOrAdd<FillMissionEnApi>();
            request.refreshMissionEn = RefreshMissionEn.Standby;
            request.FillMissionEnRequest();
        }
        else if (PlayerData.isOpenShop)
        {
            Offers.OpenView(PrefabPaths.SHOP_COMMON_UI_PATH);
        }
    }

    private bool HasEnergy()
    {
        if (IsRaid) return RaidEnergy.Update().CheckEnough(apNum);
        if (DataManage.Player.missionEn >= apNum) return true;
        if (DataManage.Player.StaminaCap < apNum) Offers.Notice(LanguageManager.Get("xingdonglichaochushangxian")).Show();
        else NoStartBattleEvent();
        return false;
    }

    private void EnterQuestBattle()
    {
        var host = SceneConstant.UIContainer;
        if (Choice.questType == QuestType.Special) host.Add<StartSpecialBattleApi>().Request();
        else host.Add<StartBattleApi>().Request(Choice.questType == QuestType.HardNPC ? 1 : 0);
        RequestChangeTeamEvent(isMergeRequest: true);
    }

    private void EnterRaidBattle() => RaidEventManager.GetInstance().TryStartBattle(Choice.selectRaidData!, Owner, answer =>
    {
        if (answer is RaidEventManager.ERaidFailCode || IsClosed) return;
        RequestChangeTeamEvent(isMergeRequest: true);
        StartBattleEvent();
    });

    private void StartBattleEvent()
    {
        isAccepted = true;
        var story = Choice.nowQuestIsNew ? novraName : "";
        if (story != "") Owner.SetActive(false);
        NovraManager.PlayThen(story, EnterStartBattle);
    }

    private void EnterStartBattle()
    {
        BattleTeam.friendUnit = null;
        var tips = Choice.questType == QuestType.Special ? EMTipsType.GAME_SP : EMTipsType.GAME_STORY;
        SceneConstant.sceneController.Load(SceneEnum.Battle, tips);
    }

    private void OfferStamina()
    {
        UiSound.Tap();
        if (DataManage.Player.missionEn >= DataManage.Player.StaminaCap) Toast.Show(LanguageManager.Get("standbyStaminaFull"));
        else OfferRefill("standbyRefill");
    }

    private void OfferRefill(string question) =>
        Offers.Priced(question, DataManage.Parameters.fillMissionEnCost, ResumeAPCallBack).For(Change.Filling(Money.Stamina)).Show();
}
