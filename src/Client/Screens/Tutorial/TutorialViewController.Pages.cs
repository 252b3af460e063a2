namespace Yorunami.Client;

// The picture pages that explain a feature once, and the sign that announces one.
public sealed partial class TutorialViewController
{
    private const int PagesPerGuide = 10;
    private const float SplashSeconds = 2.857f;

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

    /// <summary>A bit for each guide that this player has seen on this device.</summary>
    public int guideStep
    {
        get => PlayerPrefsData.GetInt(PlayerPrefsData.MIntType.guideStep);
        set => PlayerPrefsData.SetInt(PlayerPrefsData.MIntType.guideStep, value);
    }

    /// <summary>The window of the pages. It comes and goes with the overlay.</summary>
    public TutorialGuideView? guideView => view?.tutorialGuideView;

    /// <summary>The window is open, or on its way.</summary>
    public bool IsShowingPages => guideView is { Owner.ActiveSelf: true };

    public bool IsGuide(GuidePageType pageType) =>
        (guideStep & (1 << (int)pageType)) != 0 || OldNews.Has((int)pageType * PagesPerGuide);

    public void SetGuideEnd(GuidePageType pageType)
    {
        guideStep |= 1 << (int)pageType;
        OldNews.Add((int)pageType * PagesPerGuide);
    }

    public TutorialGuideView ShowGuideView() => ShowTutorialView().tutorialGuideView;

    /// <summary>Shows a guide's pages. They count as seen once the player has put them away.</summary>
    /// <param name="fonce">Shows the pages even while a logic runs, and even if they were seen.</param>
    public void DoGuide(GuidePageType pageType, bool fonce)
    {
        if (!fonce && (curLogic is not null || IsGuide(pageType))) return;
        var pages = MasterDataManage.All<MMainTutorialStep>().Where(page => page.id / PagesPerGuide == (int)pageType);
        ShowGuideView().Init([.. pages], close: null, putAway: () => SetGuideEnd(pageType));
    }

    /// <summary>Lights the sign of a feature that has opened, with that sprite of that atlas.</summary>
    public void ShowSplash(Action end, string sl, string sp)
    {
        var overlay = ShowTutorialView();
        overlay.SetMaskColorNull();
        var splash = Load(PrefabPaths.TUTORIAL_Splash_Flash, overlay.Owner).Get<SplashFlash>()!;
        splash.Show(sl, sp);
        overlay.watchdog.Allow(SplashSeconds);
        TimeDelay.inst.AddTimeScale(PutOut, SplashSeconds);

        void PutOut()
        {
            if (splash == null) return;
            splash.Owner.SetActive(false);
            end();
        }
    }
}
