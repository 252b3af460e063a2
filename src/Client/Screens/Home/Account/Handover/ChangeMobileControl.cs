namespace Yorunami.Client;

/// <summary>
/// The screen that moves an account to another device. On the old device the player gets a code, and types it on the new one. The
/// screen can also be opened before the login.
/// </summary>
public sealed class ChangeMobileControl : ScreenView
{
    [Wired] public MobileTop mobileTop = null!;
    [Wired] public MobilePassEntryField mobilePassEntryField = null!;
    [Wired] public MobileConfirmation mobileConfirmation = null!;
    [Wired] public MobileDataEntryField mobileDataEntryField = null!;
    [Wired] public MobileDataMigration mobileDataMigration = null!;
    [Wired] public Button btnClose = null!;

    /// <summary>Called after the player has closed the screen with its button.</summary>
    public Action? DelegateCallBack;

    private Component[] Panels =>
        [mobileTop, mobilePassEntryField, mobileConfirmation, mobileDataEntryField, mobileDataMigration];

    public static void onChangeBegin()
    {
        Log.Warning("changeBegin!!");
        UiSound.Select();
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        initEvent();
    }

    protected override void OnOpening()
    {
        // If the screen was closed a moment ago, this is the same object, and its fields may still hold a password.
        foreach (var input in Owner.GetAllInTree<InputField>(includeInactive: true)) input.Text = "";
        ShowOnly(mobileTop);
    }

    // Only ends the game. The message before this has told the player to start it again.
    private static void RestartApp() => Device.Quit();

    // The result codes of requests are language keys too.
    private static void Say(string messageKey, Action? then = null)
    {
        SimpleMessageBox.Say(LanguageManager.Get(messageKey), then);
        UiSound.Dialog();
    }

    private static bool DemandAccount()
    {
        var hasAccount = Cookies.GetInstance().GetUserLocalCacheByName(Cookies.PlayerIdKey).ToInt() >= 1;
        if (!hasAccount) Say("yonghushujubucunzaibunengfaxingyinji");
        return hasAccount;
    }

    private static void onBtnDetail()
    {
        UiSound.Select();
        CommonWebView.OpenPageSilently(CommonWebView.LinkAddress(PageLink.Handover));
    }

    private static void OpenSns()
    {
        UiSound.Select();
        SNSmanager.GetInstance().SnsState = SNSmanager.SnsLoginState.ISREGISTER;
        InstantiateController.Open<SnsPanel>(PrefabPaths.SETTING_SNS_PANEL);
    }

    // Stores the account that has moved to this device.
    private static void EntryStartCallBack(DeviceChangeVerifyApi answer)
    {
        var verifyInfo = answer.Account;

        // If the reply names no account, the device keeps the one that it has.
        if (verifyInfo.verificationCode == "")
        {
            Say(ApiInfoCode.BadRequest);
            return;
        }

        // Closes the connections. So the server can't interrupt the player with news about the device's earlier account.
        SceneConstant.networkController.HangUp();
        var cache = Cookies.GetInstance();
        cache.DeletePlayer();
        cache.CreateUserLocalCache(verifyInfo.playerId, verifyInfo.verificationCode);
        cache.WriteInData(Cookies.TutorialKey, $"{verifyInfo.tutorialStep}");
        TutorialViewController.Inst.curStepInt = verifyInfo.tutorialStep;
        Say("yinjiwanchengchongqiapp", RestartApp);
    }

    private void initEvent()
    {
        btnClose.Clicked.Add(onBtnClose);
        mobileTop.btnChange.Clicked.Add(onBtnChange);
        mobileTop.btnDetail.Clicked.Add(onBtnDetail);
        mobileTop.btnIssue.Clicked.Add(onBtnIssue);
        mobileTop.btnSns.Clicked.Add(OpenSns);
        mobilePassEntryField.btnBack.Clicked.Add(onBtnBackTop);
        mobilePassEntryField.btnOk.Clicked.Add(onBtnPassEntryOK);
        mobileConfirmation.btnBack.Clicked.Add(onBtnBackTop);
        mobileConfirmation.btnOk.Clicked.Add(onBtnBackTop);
        mobileDataEntryField.btnBack.Clicked.Add(onBtnBackTop);
        mobileDataEntryField.btnOk.Clicked.Add(onBtnDataEntryOK);
        mobileDataMigration.btnBack.Clicked.Add(onBtnDataMigrationBack);
        mobileDataMigration.btnCancel.Clicked.Add(onBtnDataMigrationBack);
        mobileDataMigration.btnBegin.Clicked.Add(onBtnDataEntryStart);
    }

    private void hideAll() => Array.ForEach(Panels, panel => panel.Owner.SetActive(false));

    private void ShowOnly(Component shown)
    {
        hideAll();
        shown.Owner.SetActive(true);
    }

    private void onBtnBackTop()
    {
        ShowOnly(mobileTop);
        UiSound.Select();
    }

    private void onBtnClose()
    {
        Close();
        DelegateCallBack?.Invoke();
    }

    private void onBtnIssue()
    {
        if (!DemandAccount()) return;
        this.Ask<GetLeadCodeApi>(request => request.GetLeadCode()).Then(GetLeadCodeBack);
        UiSound.Select();
    }

    // Shows the code that was issued before. If there is none, the player first chooses a password for a new code.
    private void GetLeadCodeBack(GetLeadCodeApi answer)
    {
        if (answer.Record is { } record) ShowMobileConfirmation(record);
        else ShowOnly(mobilePassEntryField);
    }

    private void onBtnPassEntryOK()
    {
        if (!DemandAccount()) return;
        if (!MobilePassEntryField.IsPassword(mobilePassEntryField.Password))
        {
            Say("yinjimimaxianzhi");
            return;
        }

        this.Ask<SetLeadCodeApi>(request => request.SetLeadCode(mobilePassEntryField.Password)).Then(SetLeadCodeBack);
        UiSound.Select();
    }

    private void SetLeadCodeBack(SetLeadCodeApi answer)
    {
        if (answer.Record is { } record) ShowMobileConfirmation(record);
    }

    private void ShowMobileConfirmation(ChangeMobileRecordData record)
    {
        ShowOnly(mobileConfirmation);
        mobileConfirmation.SetCodeMsg(record);
    }

    private void onBtnChange()
    {
        ShowOnly(mobileDataEntryField);
        UiSound.Select();
    }

    private void onBtnDataEntryOK()
    {
        if (!mobileDataEntryField.IsFilledIn)
        {
            Say("yinjimimacodeyouwu");
            return;
        }

        UiSound.Select();
        this.Ask<DeviceChangeVerifyApi>(request => Verify(request, isCheckOnly: true)).Then(ShowDataMigration);
    }

    private void ShowDataMigration(DeviceChangeVerifyApi answer)
    {
        ShowOnly(mobileDataMigration);
        mobileDataMigration.SetUserData(answer.Account);
    }

    private void onBtnDataMigrationBack() => onBtnChange();

    private void onBtnDataEntryStart()
    {
        UiSound.Select();

        // If this device can't store the account, the account must not move here. Otherwise nobody could use it any more.
        if (StorageTrouble.FindForAccount() is { } trouble)
        {
            Say(trouble);
            return;
        }

        if (!mobileDataEntryField.IsFilledIn) return;

        // The UI container asks, because it stays if the player closes this screen. The account must be stored even then.
        SceneConstant.UIContainer
            .Ask<DeviceChangeVerifyApi>(request => Verify(request, isCheckOnly: false)).Then(EntryStartCallBack);
    }

    private void Verify(DeviceChangeVerifyApi request, bool isCheckOnly) =>
        request.SendChangeVerify(mobileDataEntryField.Code, mobileDataEntryField.Password, isCheckOnly);
}
