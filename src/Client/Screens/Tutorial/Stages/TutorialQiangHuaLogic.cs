namespace Yorunami.Client;

/// <summary>The stage of the tutorial in which the player enhances a unit for the first time.</summary>
public sealed class TutorialQiangHuaLogic() : TutorialHomeStageLogic(TutorialViewController.MType.qiangHua)
{
    private const string Training = Home + "/UnitComposeUI/";
    private const string Unit = Training + "ListCont/UnitList/ScrollView/Viewport/Content/item_";

    private const float GreatSuccessSeconds = 1.8f;

    protected override void Script(ClickBtnMachine guide)
    {
        BeginWithScene(guide, "0000_09_after");
        ChooseFromUnitMenu(guide, "UnitStrengthen", "guideTrainOpen");
        guide.Press(Unit + 0, "guideTrainBase")
            .SetEventStr(EngineEventType.OnViewShow, shown => shown.eventParams is UnitComposeUI).SetTimeDelay(Moment);

        // The first three units are the heroes with whom everybody begins. The one behind them is there to strengthen others.
        guide.Press(Unit + 3, "guideTrainFood");
        guide.Press(Training + "PanelCont/EnterBtn", "guideTrainGo").SetClickEndCall(EndApi);
        LeaveAfter(guide, IsTrained, Training + "PanelCont/CloseBtn", wordIfDone: "guideTrainLeave", wordIfNot: "guideGoHome")
            .SetEventStr(EngineEventType.TutorialWaitSomeThing).SetTimeDelay(GreatSuccessSeconds);
    }

    private static bool IsTrained() => DataManage.GetInstance().unitList.Exists(unit => unit.lv > 1);
}
