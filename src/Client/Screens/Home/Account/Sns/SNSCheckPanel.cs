namespace Yorunami.Client;

/// <summary>
/// A popup that shows which player an account of a social network belongs to, and asks whether to play as that player on this
/// device.
/// </summary>
public sealed class SNSCheckPanel : PopupView
{
    [Wired] public Text nameTxt = null!, rankTxt = null!;
    [Wired] public SceneObject accountLossWarning = null!;

    // The player from the last reply to CheckSNSApi, or null if the account belongs to nobody.
    private static PlayerData? AccountHolder => DataManage.GetInstance().otherPlayerData;

    /// <summary>The social network, as a <see cref="SNStype"/>, and the account's id there.</summary>
    public (int Type, string Id) Account { get; set; }

    public static void QuitAppEvent() => Device.Quit();

    public void OnCancelBtnEvent() => Close();

    public void OnEnterBtnEvent()
    {
        var trouble = StorageTrouble.FindForAccount();
        if (trouble is not null)
        {
            MessageBoxManage.Tell(trouble);
            return;
        }

        // The user has agreed, so this asks for the same player again. Only this second reply has the account's code.
        this.Ask<CheckSNSApi>(request => request.Request(Account.Type, Account.Id, confirmedId: AccountHolder!.playerId))
            .Then(TakeOver);
    }

    protected override void OnOpening()
    {
        nameTxt.Value = AccountHolder!.name;
        rankTxt.Value = "Rank." + AccountHolder.rank;
        var ownId = DataManage.GetInstance().playerData?.playerId;
        accountLossWarning.SetActive(Cookies.GetInstance().HasAccount && AccountHolder.playerId != ownId);
    }

    private void TakeOver()
    {
        // The player may have removed the link to the social network meanwhile, on another device.
        if (AccountHolder is not { } player)
        {
            Close();
            MessageBoxManage.Tell("meiyouyouxishujuqinquerenzhanhaoxinni");
            return;
        }

        // Closes the connections. So the server can't interrupt the player with news about the device's earlier account.
        SceneConstant.networkController.HangUp();

        // The tutorial's step tells the next start of the game what to download. On a new device this is Finished, so that
        // everything is downloaded. The login at that start then stores the player's real step.
        var cache = Cookies.GetInstance();
        var step = cache.IsNewUser() ? TutorialSteps.Finished : player.tutorialStep;
        cache.CreateUserLocalCacheOfOldId(player.playerId, player.verificationCode);
        cache.WriteInData(Cookies.TutorialKey, $"{step}");
        TutorialViewController.Inst.curStepInt = step;
        MessageBoxData.Unavoidable(LanguageManager.Get("snsbangdinchenggonchongqi"), QuitAppEvent).Show();
    }
}
