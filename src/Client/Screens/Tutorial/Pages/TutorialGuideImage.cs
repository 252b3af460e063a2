using static Yorunami.Client.TutorialGuideStep;

namespace Yorunami.Client;

/// <summary>
/// A simple guide to a screen. It shows one to three pictures, one after the other, and a tap leads on. The server notes the id
/// of the first picture. At present the game shows no such guide.
/// </summary>
public sealed class TutorialGuideImage : Component
{
    private const float FadeSeconds = 0.25f, FadedAlpha = 0.1f;

    [Wired] public GameImage image = null!;
    [Wired] public Button button = null!;
    [Wired] public AlphaGroup fader = null!;

    /// <summary>The id of the picture that is shown next.</summary>
    public int stepId { get; set; }

    /// <summary>Whether a tap puts the picture away. This is false until the picture has faded in.</summary>
    public bool canClick { get; private set; }

    /// <summary>The number of the next picture in the guide, counted from 1.</summary>
    public int guideStepValue { get; private set; } = 1;

    /// <summary>Makes an empty guide that covers a screen. <see cref="SetTutorialInfo"/> fills it.</summary>
    public static TutorialGuideImage? PutOn(SceneObject screen) =>
        ResoucesManage.LoadPrefab<TutorialGuideImage>(PrefabPaths.TUTORIAL_GUIDE_IMAGE_PANEL_PATH, screen);

    /// <summary>Shows the guide whose first picture has this id.</summary>
    public void SetTutorialInfo(int stepId)
    {
        this.stepId = stepId;
        switch ((TutorialGuideStep)stepId)
        {
            case UnitQianghua or UnitJinhua or UnitJuexing or Mission or DiscountShop or BattleMode:
                SetOneStepImage();
                break;
            case Team or Friend or Guild or ArenaStandby or PVP2v2Standby:
                SetDoubleStepImage();
                break;
            case UnitDisc:
                SetThreeStepImage();
                break;
        }
    }

    // These methods don't choose a guide. They show the picture with the present stepId, whatever it is. They only differ in how
    // many pictures the guide has.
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

    private void ShowNextOf(int pictureCount)
    {
        // The number is left over from a longer guide, which the player has left before its end. This call only sets it back.
        if (guideStepValue > pictureCount)
        {
            guideStepValue = 1;
            return;
        }

        SetImage();
        if (guideStepValue == 1)
        {
            DataManage.Player.AddTutorialInfo(stepId);
            SendTutorialInfoApi();
        }

        if (guideStepValue == pictureCount)
        {
            button.Clicked.Add(() => PutAway(() => guideStepValue = 1));
            return;
        }

        guideStepValue++;
        stepId++;
        button.Clicked.Add(() => PutAway(() => ShowNextOf(pictureCount)));
    }

    private void PutAway(Action then)
    {
        if (!canClick) return;
        canClick = false;
        button.Clicked.RemoveAll();
        fader.TweenAlpha(FadedAlpha, FadeSeconds).OnComplete(then);
    }
}
