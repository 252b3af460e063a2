namespace Yorunami.TestHost;

// The ways into the game, for journeys that are about something else.
public sealed partial class Journey
{
    private static readonly IDevicePreparation[] DevicePreparations = Found.All<IDevicePreparation>();

    /// <summary>The prepared player whose account this run has put on the device.</summary>
    public PreparedAccount Account { get => field ?? throw Failure("No prepared player is installed"); private set; }

    /// <summary>From the first frame to a prepared player's home screen; a new one is only logged in.</summary>
    /// <param name="arrange">What this one journey needs on the server beyond that.</param>
    public void StartAs(Prepared kind, Action<Draft>? arrange = null, string? name = null) =>
        StartAs(Server.Prepare(kind, arrange, name));

    /// <inheritdoc cref="StartAs(Prepared, Action{Draft}, string)"/>
    public void StartAs(PreparedAccount account)
    {
        Install(account);
        LogIn();
        if (account.Kind != Prepared.New) WaitForHome();
    }

    /// <summary>Before the first frame: leaves the device as the player's earlier runs would have, all downloads done.</summary>
    public void Install(PreparedAccount account)
    {
        if (Clock.FrameCount > 0) throw Failure("A prepared player must be installed before the first frame");
        Account = account;
        InstalledResources.LinkTo(Server);
        Cookies.GetInstance().CreateUserLocalCacheOfOldId(account.PlayerId, account.Code);
        Cookies.GetInstance().WriteInData(Cookies.TutorialKey, $"{account.TutorialStep}");
        foreach (var preparation in DevicePreparations) preparation.Prepare(account);
    }

    /// <summary>Changes the prepared player on the server, behind the client's back.</summary>
    public void Arrange(Action<Draft> change) => Server.Arrange(Account, change);

    public void SkipLogo()
    {
        Tap("btnLogo");
        Tap("alert/btn");
    }

    public void AcceptTerms()
    {
        Tap("btnCheck");
        Tap("btnAgree");
    }

    public void Register(string name)
    {
        Type("nameTxt", name);
        Tap("registerUI/okBtn");
        Answer("quedingyaoshiyongzhegeyonghumingma");
    }

    public void RegisterWithoutTutorial(string name)
    {
        LetOffTutorial();
        Register(name);
    }

    /// <summary>The server ends the tutorial of the player who is about to register.</summary>
    public void LetOffTutorial()
    {
        var isLetOff = false;
        EveryFrame(() =>
        {
            if (isLetOff || DataManage.GetInstance().playerData is not { tutorialStep: 511, playerId: var id }) return;
            Server.SkipTutorial(id);
            isLetOff = true;
        });
    }

    /// <summary>From the first frame of a new installation to the home screen, for journeys that are about that way.</summary>
    /// <remarks>The server lets this player off the tutorial.</remarks>
    public void StartAsNewPlayer(string name = "ハルト")
    {
        SkipLogo();
        AcceptTerms();
        RegisterWithoutTutorial(name);
        WaitForHome();
    }

    /// <summary>From the logo to the home screen, with the account of an earlier start.</summary>
    public void StartAsReturningPlayer()
    {
        LogIn();
        WaitForHome();
    }

    /// <summary>From the logo through the title, until the server has let the stored account in.</summary>
    public void LogIn()
    {
        SkipLogo();
        WaitForTitle();
        Tap("btnStory");
        WaitUntil(() => NoReturnSendServiceAPI.isLoginSuccess);
    }

    /// <summary>Declines the story voices if the question comes on the way.</summary>
    public void WaitForTitle()
    {
        WaitUntil(() => Find<StartUpSelect>() != null || Find<AbPreLoadPopup>() != null);
        if (Find<AbPreLoadPopup>() != null) Tap("AbPreLoadPopup/b2");
        WaitFor<StartUpSelect>();
    }

    /// <summary>
    /// Puts away what greets the player there: the news that guilds have opened, an unseen draw, notices and bonus cards.
    /// </summary>
    public void WaitForHome()
    {
        WaitFor<MyPage>();
        Wait(0.5);
        if (Shows(LanguageManager.Get("guildkaifangle")[..10])) Answer("guildkaifangle");
        if (!StopsAtNotices && Shows(LanguageManager.Get("lastDraw")[..^3])) Tap("MessageBox/enterBtn");
        if (!StopsAtNotices && Find<CommonWebView>() is { callBack: not null }) Tap("CommonWebView/btnClose");
        PutAwayBonusCards();
        WaitUntil(() => !SceneConstant.changePageLoading.Owner.IsActive);
    }
}
