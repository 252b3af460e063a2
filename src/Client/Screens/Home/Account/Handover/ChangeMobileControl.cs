namespace Yorunami.Client;

/// <summary>
/// Carries an account to another device: the old one has a code issued, the new one enters it. It works before the login too.
/// </summary>
public sealed class ChangeMobileControl : ScreenView
{
    [Wired] public MobileTop mobileTop = null!;
    [Wired] public MobilePassEntryField mobilePassEntryField = null!;
    [Wired] public MobileConfirmation mobileConfirmation = null!;
    [Wired] public MobileDataEntryField mobileDataEntryField = null!;
    [Wired] public MobileDataMigration mobileDataMigration = null!;
    [Wired] public Button btnClose = null!;

    /// <summary>Runs after the screen has closed.</summary>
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

    // Closed and opened again at once, the view is the same object: no password may be left in it.
    protected override void OnOpening()
    {
        foreach (var input in Owner.GetAllInTree<InputField>(includeInactive: true)) input.Text = "";
        ShowOnly(mobileTop);
    }

    private static void RestartApp() => Device.Quit();

    private static void Say(string key, Action? then = null)
    {
        SimpleMessageBox.Say(LanguageManager.Get(key), then);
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
        CommonWebView.ShowPage(CommonWebView.LinkAddress(PageLink.Handover));
    }

    private static void OpenSns()
    {
        UiSound.Select();
        SNSmanager.GetInstance().SnsState = SNSmanager.SnsLoginState.ISREGISTER;
        InstantiateController.Open<SnsPanel>(PrefabPaths.SETTING_SNS_PANEL);
    }

    private static void EntryStartCallBack(DeviceChangeVerifyApi answer)
    {
        var verifyInfo = answer.Account;

        // A reply that names no account must not cost the device its own.
        if (verifyInfo.verificationCode == "")
        {
            Say("901");
            return;
        }

        // What befalls the account that was played until now concerns nobody here any more.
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
        this.Ask<SetLeadCodeApi>(request => request.SetLeadCode(mobilePassEntryField.Password))
            .Then(answer =>
            {
                if (answer.Record is { } record) ShowMobileConfirmation(record);
            });
        UiSound.Select();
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

    // An account that has been moved here is taken over even if nobody looks any more.
    private void onBtnDataEntryStart()
    {
        UiSound.Select();

        // An account that has moved and then cannot be stored here would be nobody's.
        if (StorageTrouble.FindForAccount() is { } trouble)
        {
            Say(trouble);
        }
        else if (mobileDataEntryField.IsFilledIn)
        {
            SceneConstant.UIContainer
                .Ask<DeviceChangeVerifyApi>(request => Verify(request, isCheckOnly: false)).Then(EntryStartCallBack);
        }
    }

    private void Verify(DeviceChangeVerifyApi request, bool isCheckOnly) =>
        request.SendChangeVerify(mobileDataEntryField.Code, mobileDataEntryField.Password, isCheckOnly);
}
