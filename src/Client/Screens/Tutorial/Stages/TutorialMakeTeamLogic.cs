namespace Yorunami.Client;

/// <summary>The player forms the first band: three members and two union skills.</summary>
public sealed class TutorialMakeTeamLogic() : TutorialHomeStageLogic(TutorialViewController.MType.makeTeam)
{
    private const string Member = "UnitTeamUI/UnitListAndHorizontal/ScrollView/Viewport/Content/item_";
    private const string Union = "UnitTeamUI/UnitCombinedSkillList/Scroll View/Viewport/Content/UnitCombinedSkillItem";
    private const float DarkSeconds = 0.3f, DawnSeconds = 0.6f;

    public override void End()
    {
        EndApi();
        base.End();
    }

    protected override void Script(ClickBtnMachine guide)
    {
        // Whoever still stood in an earlier band, which could not be saved, would be sent home by the press.
        UnitTeamManager.GetInstance().Draft.Drop();
        Greet(guide, "0000_02_after").SetInitDo(ComeOutOfTheDark);
        guide.Press(UnitButton, "guideTeamMenu").SetTimeDelay(Moment);
        guide.Press(UnitMenu + "UnitTeam", "guideTeamOpen")
            .SetEventStr(EngineEventType.TutorialWaitSomeThing).SetTimeDelay(Moment);
        Explain(guide, "0000_06_after");
        guide.Press(Member + 0, "guideTeamFirst");
        guide.Press(Member + 1, "guideTeamSecond");
        guide.Press(Member + 2, "guideTeamThird");
        guide.Scene("0000_07_after");
        guide.Press(Union + 0, "guideTeamUnion").SetTimeDelay(Moment).SetBtnAutoHide(false);
        guide.Press(Union + 1, "guideTeamUnionAgain").SetTimeDelay(Moment).SetBtnAutoHide(false);
        guide.Scene("0000_08_after");
        Leave(guide, "UnitTeamUI/BtnCont/CloseBtn", "guideTeamLeave");
    }

    // The scene that follows shows the player round the studio.
    private static void ComeOutOfTheDark()
    {
        View.SetMaskColorBlack(Color.Black);
        View.maskImg.TweenAlpha(0, DawnSeconds).Delayed(DarkSeconds);
    }
}
