namespace Yorunami.Client;

public sealed class SettingControl : ScreenView
{
    private const int AccountTab = 0, OptionTab = 1, HelpTab = 2;

    private static readonly (int Left, int Top, int Width, int Height) InsideOfWindowFrame = (155, -125, 850, 430);

    [Wired] public TabBar tabs = null!;
    [Wired] public SettingAccountControl viewAccount = null!;

    [Wired] public SceneObject quickGuide = null!;

    /// <summary>
    /// The page with the quick guide, or null until the player opens it. It stays loaded until this screen closes.
    /// </summary>
    public CommonWebView? WebView { get; private set; }

    public void onAccountClick() => Choose(AccountTab);

    public void onOptionClick() => Choose(OptionTab);

    public void onHelpClick() => Choose(HelpTab);

    public void onAccountClickNoSound() => tabs.Select(AccountTab);

    public void ChangeTabPanel(int index)
    {
        switch (index)
        {
            case 1: onAccountClick(); break;
            case 2: onOptionClick(); break;
            case 3: onHelpClick(); break;
            default: onAccountClickNoSound(); break;
        }
    }

    public void OpenHelpWebView()
    {
        UiSound.Tap();

        // A message box would open beneath the page. So boxes have to wait until the page is closed.
        MessageBoxManage.GetInstance().SetEnabled(false);
        quickGuide.SetActive(true);
        if (WebView != null)
        {
            WebView.ShowThis();
            return;
        }

        WebView = CommonWebView.AddViewInsideTopView();
        WebView?.callBack = ForgetQuickGuide;

        var (left, top, width, height) = InsideOfWindowFrame;
        WebView?.setMainUrl(CommonWebView.LinkAddress(PageLink.QuickGuide), left, top, width, height);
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

        // The window with the player's crystals may still be open from the last visit.
        viewAccount.crystalInfo.Owner.SetActive(false);
        Listen(EngineEventType.MYPAGE_REFRESH_HEAD_ICON, viewAccount.RefreshHeadIcon);
    }

    protected override void OnClosing()
    {
        if (WebView != null) WebView.Close();
    }

    protected override void OnDestroy()
    {
        // If the page was still open, message boxes are still held back. "!=" wouldn't do here: the page is destroyed already.
        if (WebView is not null && !MessageBoxManage.IsNUll) MessageBoxManage.GetInstance().SetEnabled(true);
        base.OnDestroy();
    }

    private void Choose(int tab)
    {
        tabs.Select(tab);
        UiSound.Select();
    }

    private void DismissQuickGuide()
    {
        UiSound.Cancel();
        CloseHelpWebView();
    }

    private void ForgetQuickGuide()
    {
        WebView = null;
        CloseHelpWebView();
    }
}
