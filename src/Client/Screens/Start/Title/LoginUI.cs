namespace Yorunami.Client;

/// <summary>The screen for a player who has no account yet. It has several panels, and shows one of them.</summary>
public sealed class LoginUI : GameView
{
    [Wired] public LogoUI logoUI = null!;
    [Wired] public RegisterUI registerUI = null!;
    [Wired] public AdvertUI advertUI = null!;
    public LoginUIShowType showType;

    public override void Open()
    {
        // The first call makes the manager of the message boxes. Without the manager, no box would appear.
        MessageBoxManage.GetInstance();

        // The title has begun to fade out the music. On this screen the music has to go on.
        GameInitialization.GetInstance()?.OpenBGM();
        ShowUI();
        base.Open();
    }

    public void ShowUI()
    {
        logoUI.Owner.SetActive(showType == LoginUIShowType.Logo);
        registerUI.Owner.SetActive(showType == LoginUIShowType.Register);
        advertUI.Owner.SetActive(showType == LoginUIShowType.Advert);
    }

    public void HideUI()
    {
        logoUI.Owner.SetActive(false);
        advertUI.Owner.SetActive(false);
        Close();
    }

    public void OnBtnConsultationClick() => AccountViews.OpenSupport();

    public void OnChangeClick() => AccountViews.OpenDeviceChange();

    public void ClearAllResources() => AccountViews.OpenClearResources();

    protected override void OnAwake()
    {
        // The overlay hides this screen until it is ready.
        SceneConstant.changePageLoading.NoAnimationShow();
        base.OnAwake();
    }

    protected override void OnClosing()
    {
        cancelSound = false;
        GameInitialization.GetInstance()?.CloseBGM();
    }
}
