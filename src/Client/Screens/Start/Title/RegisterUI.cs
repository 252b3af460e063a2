namespace Yorunami.Client;

/// <summary>A new player chooses a name, which is checked here and on the server, and registers.</summary>
public sealed class RegisterUI : Component
{
    [Wired] public Text titleTxt = null!, btnTxt00 = null!, btnTxt01 = null!, DesTxt = null!;

    /// <summary>How many of the allowed characters are used.</summary>
    [Wired] public Text countTxt = null!;

    [Wired] public Button okBtn = null!;
    [Wired] public InputField nameTxt = null!;
    [Wired] public Toggle manBtn = null!, womanBtn = null!;

    private int sex = UIIconFactory.Man;

    private string ChosenName => nameTxt.Text.Replace(" ", "");

    protected override void OnEnabled() => fieldBack();

    protected override void OnStarted()
    {
        Init();
        InitLanguage();
    }

    private void Init()
    {
        okBtn.Clicked.Add(OnOkBtnClickEvent);
        manBtn.Changed.Add(OnManBtnEvent);
        womanBtn.Changed.Add(OnWomanBtnEvent);
        nameTxt.Changed.Add(_ => OnChangeValueEvent());
        OnChangeValueEvent();
        nameTxt.Focus();
    }

    private void InitLanguage()
    {
        titleTxt.Value = LanguageManager.Get("zhuche");
        btnTxt00.Value = LanguageManager.Get("nanxing");
        btnTxt01.Value = LanguageManager.Get("nvxing");
        DesTxt.Value = LanguageManager.Get("zdsrsgzf");
    }

    private void OnChangeValueEvent()
    {
        nameTxt.DropEmoji();
        countTxt.Value = $"{nameTxt.Text.Length} / {nameTxt.MaxLength}";
    }

    private void OnManBtnEvent(bool isSel)
    {
        if (isSel) sex = UIIconFactory.Man;
        UiSound.Select();
    }

    private void OnWomanBtnEvent(bool isSel)
    {
        if (isSel) sex = UIIconFactory.Woman;
    }

    private void OnOkBtnClickEvent()
    {
        UiSound.Tap();
        if (!IsNameUsable()) return;
        this.Ask<CheckUserNameApi>(request => request.Request(ChosenName)).Then(CheckCallBack).Refused(fieldBack);
        okBtn.Interactable = false;
    }

    private void CheckCallBack()
    {
        if (!IsNameUsable()) return;
        new MessageBoxData
        {
            msg = LanguageManager.Get("quedingyaoshiyongzhegeyonghumingma", ChosenName),
            enterLabel = LanguageManager.Get("dengluzhuce"),
            enterCallBack = EnterRegisterEvent,
            cancelCallBack = AskAgain,
        }.Show();
    }

    private void EnterRegisterEvent()
    {
        if (!IsNameUsable()) return;

        // An account that is registered and then cannot be stored here would be nobody's.
        if (StorageTrouble.FindForAccount() is { } trouble)
        {
            Refuse(trouble);
            return;
        }

        var network = SNSmanager.GetInstance().curLoginType;
        if (network == SNSmanager.SnsLoginType.FB)
        {
            Refuse("snsRegisterUnavailable");
            return;
        }
        var account = network == SNSmanager.SnsLoginType.TWITTER ? TwitterManager.GetInstance() : null;
        this.Ask<RegisterApi>(request => request.RequestRegister(
            ChosenName, sex, (int)network, account?.twitterUserId ?? "", account?.iconUrl ?? "")).Refused(fieldBack);
        EngineLog.Info("register name:" + ChosenName);
    }

    // Asked at every step, since the field stays open to typing while the server is asked.
    private bool IsNameUsable()
    {
        var complaint = GameUtilTool.hasSensitiveWord(nameTxt.Text) ? "baohanjinyongyu"
            : !VisibleText.IsIn(ChosenName) ? "qingshurunicheng"
            : null;
        if (complaint != null) Refuse(complaint);
        return complaint is null;
    }

    private void Refuse(string key)
    {
        fieldBack();
        new MessageBoxData
        {
            type = MessageBoxType.SingleButton,
            title = LanguageManager.Get("tishi"),
            msg = LanguageManager.Get(key),
            enterLabel = "OK",
            enterCallBack = AskAgain,
            cancelCallBack = AskAgain,
        }.Show();
    }

    private void AskAgain()
    {
        fieldBack();
        nameTxt.FocusToReplace();
    }

    private void fieldBack() => okBtn.Interactable = true;
}
