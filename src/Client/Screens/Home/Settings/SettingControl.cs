namespace Yorunami.Client;

/// <summary>The settings: the account, the options and the help, each on a tab.</summary>
public sealed class SettingControl : ScreenView
{
    private const int AccountTab = 0, OptionTab = 1, HelpTab = 2;

    [Wired] public TabBar tabs = null!;
    [Wired] public SettingAccountControl viewAccount = null!;

    /// <summary>The window around the embedded help page.</summary>
    [Wired] public SceneObject quickGuide = null!;

    /// <summary>The embedded help page, from its first opening until the screen closes.</summary>
    public CommonWebView? WebView { get; private set; }

    public void onAccountClick() => Choose(AccountTab);

    public void onOptionClick() => Choose(OptionTab);

    public void onHelpClick() => Choose(HelpTab);

    public void onAccountClickNoSound() => tabs.Select(AccountTab);

    /// <param name="index">Counted from 1; any other number is the account, without a sound.</param>
    public void ChangeTabPanel(int index)
    {
        Action change = index switch { 1 => onAccountClick, 2 => onOptionClick, 3 => onHelpClick, _ => onAccountClickNoSound };
        change();
    }

    // A message box would come up beneath the page, so boxes wait while it is shown.
    public void OpenHelpWebView()
    {
        UiSound.Tap();
        MessageBoxManage.GetInstance().SetEnabled(false);
        quickGuide.SetActive(true);
        if (WebView != null)
        {
            WebView.ShowThis();
            return;
        }
        WebView = CommonWebView.OpenInside(this);
        WebView?.callBack = ForgetHelpPage;
        WebView?.setMainUrl(CommonWebView.LinkAddress(PageLink.QuickGuide), 155, -125, 850, 430);
    }

    public void CloseHelpWebView()
    {
        quickGuide.SetActive(false);
        if (WebView != null) WebView.HideThis();
        MessageBoxManage.GetInstance().SetEnabled(true);
    }

    protected override void OnOpening()
    {
        onAccountClickNoSound();
        viewAccount.crystalInfo.Owner.SetActive(false);
        Listen(EngineEventType.MYPAGE_REFRESH_HEAD_ICON, viewAccount.RefreshHeadIcon);
    }

    protected override void OnClosing()
    {
        if (WebView != null) WebView.Close();
    }

    protected override void OnDestroy()
    {
        if (WebView is not null && !MessageBoxManage.IsNUll) MessageBoxManage.GetInstance().SetEnabled(true);
        base.OnDestroy();
    }

    private void Choose(int tab)
    {
        tabs.Select(tab);
        UiSound.Select();
    }

    private void DismissHelpPage()
    {
        UiSound.Cancel();
        CloseHelpWebView();
    }

    private void ForgetHelpPage()
    {
        WebView = null;
        CloseHelpWebView();
    }
}
