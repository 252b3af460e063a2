namespace Yorunami.Client;

/// <summary>
/// The stage of the tutorial that shows the way to every quest: from the home screen over the map into a battle, and back home.
/// The player fights the battle freely.
/// </summary>
public sealed class TutorialBattle2Logic() : TutorialStageLogic(TutorialViewController.MType.battle2Tutorial)
{
    private const string District = "MapWorldQuest/ScrollView/ItemContainer/MapWorldItem", Hud = "BattleUI/AllCont/";

    private const float SecondsFromQuestListToScene = 1, SecondsFromQuestToStart = 2;

    private readonly EventListeners listeners = new();

    public override void Dispose()
    {
        base.Dispose();
        listeners.RemoveAll();
    }

    protected override void Script(ClickBtnMachine guide)
    {
        guide.Scene("0000_12_after");
        guide.Press("MyPagePanel/Content/Left_Bottom/StoryBtn", "tutorialSetOut").SetTimeDelay(Moment);
        guide.Scene("0000_13_after").SetEventStr(EngineEventType.OnViewShow, e => e.eventParams is MapWorldQuestScript)
            .SetTimeDelay(Moment);
        guide.Press(District, "tutorialTapDistrict").SetTimeDelay(Moment).SetAddBtnDo(HideTheMapsOwnArrow);

        // This event comes when the district's quests are listed.
        guide.Scene("0000_14_after").SetEventStr(EngineEventType.TutorialWaitSomeThing).SetTimeDelay(SecondsFromQuestListToScene);
        guide.Press("MapWorldQuest/QuestSelectPanel/ScrollView/Grid/QuestSelectItem", "tutorialTapQuest");
        guide.Press("StandbyUI/BtnCont/StartBattleBtn", "tutorialStartBattle").SetTimeDelay(SecondsFromQuestToStart);

        // OnBattleEnd comes when the server has accepted the battle's result.
        guide.Add(new()).SetEventStr(EngineEventType.OnViewShow, e => e.eventParams is BattleUIManage)
            .SetClickEndCall(LetPlayerFight);
        guide.Add(new()).SetEventStr(EngineEventType.OnBattleEnd).SetClickEndCall(EndApi);

        guide.Press("BattleResultWin/Panel_1/myPageBtn", "tutorialGoHome")
            .SetEventStr(EngineEventType.OnBattleResultPanelONclick, e => e.eventParams is BattleResultPanelScript.FinalStep)
            .SetCheckOkDo(() => View.SetMask(true));
    }

    private static void HideTheMapsOwnArrow() => TutorialView.Find(District + "/offset/Top/Arrow")?.Owner.SetActive(false);

    private void LetPlayerFight()
    {
        // Even if the mini chat is shown again, its button does nothing.
        TutorialView.Find(Hud + "MiniChat")?.Owner.Get<MiniChat>()?.ChatBtn.Enabled = false;
        foreach (var name in new[] { "MiniChat", "SetBtn", "AutoBtn" }) TutorialView.Find(Hud + name)?.Owner.SetActive(false);
        View.SetMask(false);

        // The battle is shown a moment before its manager exists.
        TimeDelay.inst.AddTimeScale(() => TutorialBattleManage.Inst?.freeOp = true, 0.1f);
        listeners.Add(GlobalEventType.OnViewShow, BeginAgainAtHome);
    }

    // If the battle's result couldn't be reported, the game goes home by itself. EndApi hasn't marked the stage as done then, so
    // the stage begins again.
    private void BeginAgainAtHome(object?[] shown)
    {
        if (shown is not [MyPage, ..]) return;
        End();
        View.SetMask(true);
        TutorialViewController.Inst.DoTutorial();
    }
}
