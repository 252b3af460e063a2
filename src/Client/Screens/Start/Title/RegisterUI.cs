namespace Yorunami.Client;

/// <summary>
/// The panel on which a new player chooses a name and registers. The name is checked here, and then by the server.
/// </summary>
public sealed class RegisterUI : Component
{
    [Wired] public Text titleTxt = null!, btnTxt00 = null!, btnTxt01 = null!, DesTxt = null!;
    [Wired] public Text countTxt = null!;

    [Wired] public Button okBtn = null!;
    [Wired] public InputField nameTxt = null!;
    [Wired] public Toggle manBtn = null!, womanBtn = null!;

    private int sex = UIIconFactory.Man;

    private string ChosenName => nameTxt.Text.Replace(" ", "");

    protected override void OnEnabled() => AllowOk();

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

    // One of the two buttons is always chosen. So every change between them calls both methods, and only this one plays the
    // sound.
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
        if (RefuseBadName()) return;

        this.Ask<CheckUserNameApi>(request => request.Request(ChosenName)).Then(CheckCallBack).Refused(AllowOk);
        okBtn.Interactable = false;
    }

    private void CheckCallBack()
    {
        if (RefuseBadName()) return;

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
        if (RefuseBadName()) return;

        // If the account couldn't be stored on this device after the registration, nobody could ever use it.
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
        var accountId = account?.twitterUserId ?? "";
        var iconUrl = account?.iconUrl ?? "";

        // After a successful registration, RegisterApi posts an event, and Main logs in.
        this.Ask<RegisterApi>(request => request.RequestRegister(ChosenName, sex, (int)network, accountId, iconUrl))
            .Refused(AllowOk);
        EngineLog.Info("register name:" + ChosenName);
    }

    // The player can go on typing while the server checks the name. So it is checked again at every step.
    private bool RefuseBadName()
    {
        if (GameUtilTool.hasSensitiveWord(ChosenName))
        {
            Refuse("baohanjinyongyu");
            return true;
        }

        if (!VisibleText.IsIn(ChosenName))
        {
            Refuse("qingshurunicheng");
            return true;
        }

        return false;
    }

    private void Refuse(string reasonKey)
    {
        AllowOk();
        new MessageBoxData
        {
            type = MessageBoxType.SingleButton,
            title = LanguageManager.Get("tishi"),
            msg = LanguageManager.Get(reasonKey),
            enterLabel = "OK",
            enterCallBack = AskAgain,
            cancelCallBack = AskAgain,
        }.Show();
    }

    private void AskAgain()
    {
        AllowOk();
        nameTxt.FocusToReplace();
    }

    private void AllowOk() => okBtn.Interactable = true;
}
