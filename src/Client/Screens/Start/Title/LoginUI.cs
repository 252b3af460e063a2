namespace Yorunami.Client;

/// <summary>The screen before an account exists. It shows one of its panels.</summary>
public sealed class LoginUI : GameView
{
    [Wired] public LogoUI logoUI = null!;
    [Wired] public RegisterUI registerUI = null!;
    [Wired] public AdvertUI advertUI = null!;
    public LoginUIShowType showType;

    public override void Open()
    {
        MessageBoxManage.GetInstance();

        // The title, which a new player doesn't see, has just begun to fade it out.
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
        // It is built behind the overlay and comes out as that fades.
        SceneConstant.changePageLoading.NoAnimationShow();
        base.OnAwake();
    }

    protected override void OnClosing()
    {
        cancelSound = false;
        GameInitialization.GetInstance()?.CloseBGM();
    }
}
