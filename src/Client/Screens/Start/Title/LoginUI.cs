namespace Yorunami.Client;

/// <summary>The screen before an account exists. It shows one of its panels.</summary>
public sealed class LoginUI : GameView
{
    [Wired] public SceneObject logoUI = null!, advertUI = null!;
    [Wired] public RegisterUI registerUI = null!;
    public LoginUIShowType showType;

    public override void Open()
    {
        MessageBoxManage.GetInstance();
        ShowUI();
        base.Open();
    }

    public void ShowUI()
    {
        logoUI.SetActive(showType == LoginUIShowType.Logo);
        registerUI.Owner.SetActive(showType == LoginUIShowType.Register);
        advertUI.SetActive(showType == LoginUIShowType.Advert);
    }

    public override void Close()
    {
        cancelSound = false;
        base.Close();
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
}
