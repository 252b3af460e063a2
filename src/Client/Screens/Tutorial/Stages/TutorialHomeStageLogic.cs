namespace Yorunami.Client;

/// <summary>The base of the stages that lead from the home screen to a feature and back.</summary>
public abstract class TutorialHomeStageLogic(TutorialViewController.MType stage) : TutorialStageLogic(stage)
{
    protected const string Home = "MyPagePanel";
    protected const string UnitButton = Home + "/Content/UnitBtn", UnitMenu = Home + "/Content/UnitMenuList/";

    protected const string UnitMenuHasOpened = EngineEventType.TutorialWaitSomeThing;

    /// <summary>The seconds in which something that has just appeared comes to rest.</summary>
    protected const float Moment = 0.1f;

    protected static MyPage? HomeScreen => TutorialView.Find(Home)?.Owner.Get<MyPage>();

    protected static ClickBtnMachine.MItem Greet(ClickBtnMachine guide, string scene) => guide.Scene(scene).SetTimeDelay(1);

    /// <summary>Adds a scene that is played when the next screen has come.</summary>
    protected static void Explain(ClickBtnMachine guide, string scene) =>
        guide.Scene(scene).SetEventStr(EngineEventType.OnChangeViewEnd).SetTimeDelay(Moment);

    /// <summary>
    /// Adds a step in which the player presses an entry of the unit menu. If the menu is closed, a step that opens it comes
    /// before.
    /// </summary>
    protected static void ChooseFromUnitMenu(ClickBtnMachine guide, string entry, string wordKey)
    {
        // Until the step comes, the player can't open or close the menu, since the guide catches all other touches.
        var isOpen = HomeScreen?.unitMenuList is { Owner.ActiveSelf: true } menu && menu.Transform.LocalScale == Vector3.One;
        if (!isOpen) guide.Press(UnitButton, "guideUnitMenu").SetTimeDelay(Moment);

        var choice = guide.Press(UnitMenu + entry, wordKey).SetTimeDelay(Moment);
        if (!isOpen) choice.SetEventStr(UnitMenuHasOpened);
    }

    /// <summary>Adds a step in which the player presses a button that leads out of a screen.</summary>
    protected static ClickBtnMachine.MItem Leave(ClickBtnMachine guide, string button, string wordKey = "guideGoHome") =>
        // Most of these buttons are at the top of a screen.
        guide.Press(button, wordKey, handFromBelow: true).SetWayOut();

    /// <summary>
    /// Adds a step in which the player leaves a screen by a button, after something that the server may have refused.
    /// </summary>
    /// <param name="praiseKey">The language key of what the guide says if the player has succeeded.</param>
    /// <param name="wordKey">The language key of what the guide says otherwise.</param>
    protected static ClickBtnMachine.MItem LeaveAfter(
        ClickBtnMachine guide, Func<bool> hasSucceeded, string button, string praiseKey, string wordKey)
    {
        // Whether the player has succeeded is known only when the step asks for the press.
        var step = Leave(guide, button, wordKey);
        return step.SetCheckOkDo(() =>
        {
            if (hasSucceeded()) step.SetWord(LanguageManager.Get(praiseKey));
        });
    }

    protected static void WaitForHome(ClickBtnMachine guide) =>
        guide.Add(new ClickBtnMachine.MItem()).SetEventStr(EngineEventType.OnChangeViewEnd).SetTimeDelay(Moment);
}
