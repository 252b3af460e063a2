namespace Yorunami.Client;

/// <summary>A stage that leads from home through one feature and back.</summary>
public abstract class TutorialHomeStageLogic(TutorialViewController.MType stage) : TutorialStageLogic(stage)
{
    protected const string Home = "MyPagePanel";
    protected const string UnitButton = Home + "/Content/UnitBtn", UnitMenu = Home + "/Content/UnitMenuList/";

    /// <summary>Time for what has just appeared to settle.</summary>
    protected const float Moment = 0.1f;

    protected static MyPage? HomeScreen => TutorialView.Find(Home)?.Owner.Get<MyPage>();

    protected static ClickBtnMachine.MItem Greet(ClickBtnMachine guide, string scene) => guide.Scene(scene).SetTimeDelay(1);

    protected static void Explain(ClickBtnMachine guide, string scene) =>
        guide.Scene(scene).SetEventStr(EngineEventType.OnChangeViewEnd).SetTimeDelay(Moment);

    /// <summary>Asks for an entry of the unit menu, and first for the menu unless it stands open.</summary>
    protected static void ChooseFromUnitMenu(ClickBtnMachine guide, string entry, string wordKey)
    {
        var isOpen = HomeScreen?.unitMenuList is { Owner.ActiveSelf: true } menu && menu.Transform.LocalScale == Vector3.One;
        if (!isOpen) guide.Press(UnitButton, "guideUnitMenu").SetTimeDelay(Moment);
        guide.Press(UnitMenu + entry, wordKey).SetTimeDelay(Moment)
            .SetEventStr(isOpen ? "" : EngineEventType.TutorialWaitSomeThing);
    }

    protected static ClickBtnMachine.MItem Leave(ClickBtnMachine guide, string button, string wordKey = "guideGoHome") =>
        guide.Press(button, wordKey).SetBtnRot().SetWayOut();

    /// <summary>The way out after a deed that the server may have refused. Only who has succeeded is told so.</summary>
    protected static ClickBtnMachine.MItem LeaveAfter(
        ClickBtnMachine guide, Func<bool> hasSucceeded, string button, string praiseKey, string wordKey)
    {
        var beat = Leave(guide, button, wordKey);
        return beat.SetCheckOkDo(() =>
        {
            if (hasSucceeded()) beat.SetWord(LanguageManager.Get(praiseKey));
        });
    }

    protected static void WaitForHome(ClickBtnMachine guide) =>
        guide.Add(new ClickBtnMachine.MItem()).SetEventStr(EngineEventType.OnChangeViewEnd).SetTimeDelay(Moment);
}
