namespace Yorunami.Client;

/// <summary>The screen with the terms of use. A new player can only go on after ticking the box and agreeing.</summary>
public sealed class TreatyControl : GameView
{
    [Wired] public Button btnAgree = null!, btnCheck = null!;

    /// <summary>The grey look of the agree button.</summary>
    [Wired] public Image imgDisable = null!;

    /// <summary>The tick in the box that the player has to tick.</summary>
    [Wired] public Image imgOn = null!;

    [Wired] public Text textTittle = null!, textContent = null!;

    /// <summary>Called when the player has agreed.</summary>
    public Action? callBack;

    private CommonWebView? webView;

    // Whether the box is ticked. Only then can the player agree.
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
        webView = CommonWebView.OpenInside(this);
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
