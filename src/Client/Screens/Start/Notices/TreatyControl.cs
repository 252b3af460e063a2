namespace Yorunami.Client;

/// <summary>The screen with the terms of use. A new player can only go on after ticking the box and agreeing.</summary>
public sealed class TreatyControl : GameView
{
    [Wired] public Button btnAgree = null!, btnCheck = null!;
    [Wired] public Image imgDisable = null!;
    [Wired] public Image imgOn = null!;

    [Wired] public Text textTittle = null!;

    /// <summary>A sentence above the terms. The terms themselves are a web page.</summary>
    [Wired] public Text textContent = null!;

    public Action? callBack;

    private CommonWebView? webView;

    private bool IsTicked
    {
        get => imgOn.Owner.ActiveSelf;
        set
        {
            imgOn.Owner.SetActive(value);
            imgDisable.Owner.SetActive(!value);
            btnAgree.AllowIf(value, LanguageManager.Get("treatyTickFirst"));
        }
    }

    public override void Open()
    {
        IsTicked = false;
        textContent.Value = LanguageManager.Get("treaty");
        textTittle.Value = LanguageManager.Get("treatyTittle");
        base.Open();
        webView = CommonWebView.AddViewInsideTopView();
        webView?.setMainUrl(CommonWebView.LinkAddress(PageLink.Terms), left: 220, top: -127, width: 700, height: 350);
    }

    protected override void OnStart()
    {
        btnAgree.Clicked.Add(Agree);
        btnCheck.Clicked.Add(Tick);
    }

    protected override void OnClosing()
    {
        webView?.Close();

        // The tap on the agree button already makes a sound.
        cancelSound = false;
    }

    private void Tick()
    {
        IsTicked = !IsTicked;
        UiSound.Play(SoundUtilName.STAMP);
    }

    private void Agree()
    {
        if (IsTicked)
        {
            Close();
            callBack?.Invoke();
        }

        UiSound.Tap();
    }
}
