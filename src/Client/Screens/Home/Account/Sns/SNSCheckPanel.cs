namespace Yorunami.Client;

/// <summary>Shows the player who is bound to a social network's account, and makes this device theirs.</summary>
public sealed class SNSCheckPanel : PopupView
{
    [Wired] public Text nameTxt = null!, rankTxt = null!;
    [Wired] public SceneObject loss = null!;

    private static PlayerData? Found => DataManage.GetInstance().otherPlayerData;

    /// <summary>The social network's.</summary>
    public (int Type, string Id) Account { get; set; }

    public static void QuitAppEvent() => Device.Quit();

    public void OnCancelBtnEvent() => Close();

    public void OnEnterBtnEvent()
    {
        if (StorageTrouble.FindForAccount() is { } trouble) MessageBoxManage.Tell(trouble);
        else this.Ask<CheckSNSApi>(request => request.Request(Account.Type, Account.Id, Found!.playerId)).Then(TakeOver);
    }

    protected override void OnOpening()
    {
        (nameTxt.Value, rankTxt.Value) = (Found!.name, "Rank." + Found.rank);
        loss.SetActive(Cookies.GetInstance().HasAccount && Found.playerId != DataManage.GetInstance().playerData?.playerId);
    }

    private void TakeOver()
    {
        // The link has been removed since it was looked up.
        if (Found is not { } player)
        {
            Close();
            MessageBoxManage.Tell("meiyouyouxishujuqinquerenzhanhaoxinni");
            return;
        }

        SceneConstant.networkController.HangUp();
        var cache = Cookies.GetInstance();
        var step = cache.IsNewUser() ? TutorialSteps.Finished : player.tutorialStep;
        cache.CreateUserLocalCacheOfOldId(player.playerId, player.verificationCode);
        cache.WriteInData(Cookies.TutorialKey, $"{step}");
        TutorialViewController.Inst.curStepInt = step;
        MessageBoxData.Unavoidable(LanguageManager.Get("snsbangdinchenggonchongqi"), QuitAppEvent).Show();
    }
}
