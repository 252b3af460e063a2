namespace Yorunami.Client;

/// <summary>The base of the stages that lead from the home screen to a feature and back.</summary>
public abstract class TutorialHomeStageLogic(TutorialViewController.MType stage) : TutorialStageLogic(stage)
{
    protected const string Home = "MyPagePanel";
    protected const string UnitButton = Home + "/Content/UnitBtn", UnitMenu = Home + "/Content/UnitMenuList/";

    protected const string UnitMenuHasOpened = EngineEventType.TutorialWaitSomeThing;

    private const float SecondsUntilFirstScene = 1;

    protected static MyPage? HomeScreen => TutorialView.Find(Home)?.Owner.Get<MyPage>();

    protected static ClickBtnMachine.MItem BeginWithScene(ClickBtnMachine guide, string scene) =>
        guide.Scene(scene).SetTimeDelay(SecondsUntilFirstScene);

    protected static void SceneOnNextScreen(ClickBtnMachine guide, string scene) =>
        guide.Scene(scene).SetEventStr(EngineEventType.OnChangeViewEnd).SetTimeDelay(Moment);

    protected static void ChooseFromUnitMenu(ClickBtnMachine guide, string entry, string wordKey)
    {
        // Whether the menu is open can be read already now, because the player can't open or close it until the step comes. While
        // it opens or closes, it is smaller.
        var isOpen = HomeScreen?.unitMenuList is { Owner.ActiveSelf: true } menu && menu.Transform.LocalScale == Vector3.One;
        if (!isOpen) guide.Press(UnitButton, "guideUnitMenu").SetTimeDelay(Moment);

        var choice = guide.Press(UnitMenu + entry, wordKey).SetTimeDelay(Moment);
        if (!isOpen) choice.SetEventStr(UnitMenuHasOpened);
    }

    protected static ClickBtnMachine.MItem Leave(ClickBtnMachine guide, string button, string wordKey = "guideGoHome") =>
        // Most of these buttons are at the top of a screen.
        guide.Press(button, wordKey, handFromBelow: true).SetWayOut();

    /// <summary>
    /// Adds a step in which the player leaves a screen by a button, after something that the server may have refused.
    /// </summary>
    protected static ClickBtnMachine.MItem LeaveAfter(
        ClickBtnMachine guide, Func<bool> isDone, string button, string wordIfDone, string wordIfNot)
    {
        // Whether the server has agreed is known only when the step asks for the press.
        var step = Leave(guide, button, wordIfNot);
        return step.SetCheckOkDo(() =>
        {
            if (isDone()) step.SetWord(LanguageManager.Get(wordIfDone));
        });
    }

    protected static void WaitForHome(ClickBtnMachine guide) =>
        guide.Add(new ClickBtnMachine.MItem()).SetEventStr(EngineEventType.OnChangeViewEnd).SetTimeDelay(Moment);
}
