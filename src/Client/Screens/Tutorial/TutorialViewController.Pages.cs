namespace Yorunami.Client;

public sealed partial class TutorialViewController
{
    // The pages of guide 3 have the ids 30 to 39.
    private const int PagesPerGuide = 10;
    private const float SplashAnimationSeconds = 2.857f;

    /// <summary>
    /// The guides with pages. <see cref="gaybar"/> explains the night stall, and <see cref="FES_STAGE"/> the special map.
    /// </summary>
    public enum GuidePageType
    {
        awake = 1,
        evolution,
        shop,
        friend,
        music,
        gaybar,
        FES_STAGE,
        disc,
        raidStep3,
        arena,
        guild,
    }

    /// <summary>
    /// The guides whose pages the player has seen on this device, as a number with a bit for each <see cref="GuidePageType"/>.
    /// </summary>
    public int guideStep
    {
        get => PlayerPrefsData.GetInt(PlayerPrefsData.MIntType.guideStep);
        set => PlayerPrefsData.SetInt(PlayerPrefsData.MIntType.guideStep, value);
    }

    /// <summary>The window with the pages. It is part of the tutorial's overlay, and null while there is no overlay.</summary>
    public TutorialGuideView? guideView => view?.tutorialGuideView;

    public bool IsShowingPages => guideView is { Owner.ActiveSelf: true };

    /// <summary>Whether the player has seen the pages of a guide, on this device or on another one.</summary>
    public bool IsGuide(GuidePageType pageType) =>
        (guideStep & (1 << (int)pageType)) != 0 || OldNews.Has(FirstPageIdOf(pageType));

    public void SetGuideEnd(GuidePageType pageType)
    {
        guideStep |= 1 << (int)pageType;
        OldNews.Add(FirstPageIdOf(pageType));
    }

    public TutorialGuideView ShowGuideView() => ShowTutorialView().tutorialGuideView;

    /// <param name="fonce">Whether to show the pages in any case.</param>
    public void DoGuide(GuidePageType pageType, bool fonce = false)
    {
        if (!fonce && (curLogic is not null || IsGuide(pageType))) return;
        var pages = MasterDataManage.All<MMainTutorialStep>().Where(page => page.id / PagesPerGuide == (int)pageType);
        ShowGuideView().Init([.. pages], close: null, putAway: () => SetGuideEnd(pageType));
    }

    /// <summary>Shows the sign of a feature that has opened.</summary>
    /// <param name="sl">The atlas with the picture on the sign.</param>
    /// <param name="sp">The name of the picture.</param>
    public void ShowSplash(Action end, string sl, string sp)
    {
        var overlay = ShowTutorialView();
        overlay.SetMaskColorNull();
        var splash = Load(PrefabPaths.TUTORIAL_Splash_Flash, overlay.Owner).Get<SplashFlash>()!;
        splash.Show(sl, sp);
        overlay.watchdog.GiveMoreTime(SplashAnimationSeconds);
        TimeDelay.inst.AddTimeScale(HideSplash, SplashAnimationSeconds);

        void HideSplash()
        {
            if (splash == null) return;
            splash.Owner.SetActive(false);
            end();
        }
    }

    private static int FirstPageIdOf(GuidePageType pageType) => (int)pageType * PagesPerGuide;
}
