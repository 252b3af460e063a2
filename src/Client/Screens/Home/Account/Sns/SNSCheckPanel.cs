namespace Yorunami.Client;

/// <summary>Shows the player who is bound to a social network's account, and makes this device theirs.</summary>
public sealed class SNSCheckPanel : PopupView
{
    [Wired] public Text nameTxt = null!, rankTxt = null!;
    [Wired] public SceneObject loss = null!;

    private static PlayerData Found => DataManage.GetInstance().otherPlayerData!;

    public static void QuitAppEvent() => Device.Quit();

    public void OnCancelBtnEvent() => Close();

    public void OnEnterBtnEvent()
    {
        if (StorageTrouble.Find() is { } trouble)
        {
            MessageBoxManage.Tell(trouble);
            return;
        }

        var cache = Cookies.GetInstance();
        var step = cache.IsNewUser() ? TutorialSteps.Finished : Found.tutorialStep;
        cache.CreateUserLocalCacheOfOldId(Found.playerId, Found.verificationCode);
        cache.WriteInData(Cookies.TutorialKey, $"{step}");
        TutorialViewController.Inst.curStepInt = step;
        MessageBoxData.Unavoidable(LanguageManager.Get("snsbangdinchenggonchongqi"), QuitAppEvent).Show();
    }

    protected override void OnOpening()
    {
        (nameTxt.Value, rankTxt.Value) = (Found.name, "Rank." + Found.rank);
        loss.SetActive(Cookies.GetInstance().HasAccount);
    }
}
