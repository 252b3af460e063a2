using static Yorunami.Client.TutorialGuideStep;

namespace Yorunami.Client;

/// <summary>The simpler guide: one to three pictures, each put away by a tap. The server is told the first one's id.</summary>
public sealed class TutorialGuideImage : Component
{
    private const float FadeSeconds = 0.25f, FadedAlpha = 0.1f;

    [Wired] public GameImage image = null!;
    [Wired] public Button button = null!;
    [Wired] public AlphaGroup fader = null!;

    /// <summary>The record of the picture that shows next.</summary>
    public int stepId { get; set; }

    public bool canClick { get; private set; }

    /// <summary>Its place in the sequence, from 1.</summary>
    public int guideStepValue { get; private set; } = 1;

    public static TutorialGuideImage? PutOn(SceneObject screen) =>
        ResoucesManage.LoadPrefab<TutorialGuideImage>(PrefabPaths.TUTORIAL_GUIDE_IMAGE_PANEL_PATH, screen);

    public void SetTutorialInfo(int stepId)
    {
        this.stepId = stepId;
        switch ((TutorialGuideStep)stepId)
        {
            case UnitQianghua or UnitJinhua or UnitJuexing or Mission or DiscountShop or BattleMode: SetOneStepImage(); break;
            case Team or Friend or Guild or ArenaStandby or PVP2v2Standby: SetDoubleStepImage(); break;
            case UnitDisc: SetThreeStepImage(); break;
        }
    }

    public void ShowTeam() => SetDoubleStepImage();
    public void ShowFriend() => SetDoubleStepImage();
    public void ShowGuild() => SetDoubleStepImage();
    public void ShowArenaStandby() => SetDoubleStepImage();
    public void ShowPVP2v2Standby() => SetDoubleStepImage();
    public void ShowUnitQianghua() => SetOneStepImage();
    public void ShowUnitJinhua() => SetOneStepImage();
    public void ShowUnitJuexing() => SetOneStepImage();
    public void ShowMission() => SetOneStepImage();
    public void ShowDiscountShop() => SetOneStepImage();
    public void ShowBattleMode() => SetOneStepImage();
    public void ShowUnitDisc() => SetThreeStepImage();

    public void SetOneStepImage() => ShowNextOf(1);
    public void SetDoubleStepImage() => ShowNextOf(2);
    public void SetThreeStepImage() => ShowNextOf(3);

    public void SetImage()
    {
        fader.Alpha = 0;
        var record = MasterDataManage.GetMasterData<MMainTutorialStep>(stepId);
        image.ResetSprite(UIIconFactory.TUTORIAL_GUIDE_IMAGE, record?.imageName);
        fader.TweenAlpha(1, FadeSeconds).OnComplete(() => canClick = true);
    }

    public void SendTutorialInfoApi() => this.Ask<SetTutorialInfoValueApi>(request => request.SetTutorialInfoValue());

    private void ShowNextOf(int pictures)
    {
        if (guideStepValue > pictures)
        {
            guideStepValue = 1;
            return;
        }

        SetImage();
        if (guideStepValue == 1)
        {
            DataManage.Player.TutorialInfoValue = $"{stepId}";
            SendTutorialInfoApi();
        }

        var isLast = guideStepValue == pictures;
        if (!isLast) (guideStepValue, stepId) = (guideStepValue + 1, stepId + 1);
        button.Clicked.Add(() => PutAway(isLast ? () => guideStepValue = 1 : () => ShowNextOf(pictures)));
    }

    private void PutAway(Action then)
    {
        if (!canClick) return;
        canClick = false;
        button.Clicked.RemoveAll();
        fader.TweenAlpha(FadedAlpha, FadeSeconds).OnComplete(then);
    }
}
