namespace Yorunami.Client;

/// <summary>
/// The stage of the tutorial in which the player forms the first team, with three members and two union skills.
/// </summary>
public sealed class TutorialMakeTeamLogic() : TutorialHomeStageLogic(TutorialViewController.MType.makeTeam)
{
    private const string Member = "UnitTeamUI/UnitListAndHorizontal/ScrollView/Viewport/Content/item_";
    private const string Union = "UnitTeamUI/UnitCombinedSkillList/Scroll View/Viewport/Content/UnitCombinedSkillItem";
    private const float DarkSeconds = 0.3f, DawnSeconds = 0.6f;

    // The last press of this stage saves the team. Only then is the stage saved as done.
    public override void End()
    {
        EndApi();
        base.End();
    }

    protected override void Script(ClickBtnMachine guide)
    {
        // Units may still be in an unsaved team from an earlier try. The presses on them would take them out of the team.
        UnitTeamManager.GetInstance().Draft.DiscardEdits();
        BeginWithScene(guide, "0000_02_after").SetInitDo(ComeOutOfTheDark);

        // The menu is still closed when the tutorial comes to the home screen for the first time.
        guide.Press(UnitButton, "guideTeamMenu").SetTimeDelay(Moment);
        guide.Press(UnitMenu + "UnitTeam", "guideTeamOpen").SetEventStr(UnitMenuHasOpened).SetTimeDelay(Moment);
        SceneOnNextScreen(guide, "0000_06_after");
        guide.Press(Member + 0, "guideTeamFirst");
        guide.Press(Member + 1, "guideTeamSecond");
        guide.Press(Member + 2, "guideTeamThird");
        guide.Scene("0000_07_after");

        // The guide shows a copy of the row above its dark mask. The row itself stays visible below the copy, unlike other
        // controls.
        guide.Press(Union + 0, "guideTeamUnion").SetTimeDelay(Moment).SetBtnAutoHide(false);
        guide.Press(Union + 1, "guideTeamUnionAgain").SetTimeDelay(Moment).SetBtnAutoHide(false);
        guide.Scene("0000_08_after");
        Leave(guide, "UnitTeamUI/BtnCont/CloseBtn", "guideTeamLeave");
    }

    private static void ComeOutOfTheDark()
    {
        View.SetMaskColorBlack(Color.Black);
        View.maskImg.TweenAlpha(0, DawnSeconds).Delayed(DarkSeconds);
    }
}
