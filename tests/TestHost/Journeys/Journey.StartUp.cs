using Yorunami.Protocol;

namespace Yorunami.TestHost;

// The ways into the game, for journeys that are about something else.
public sealed partial class Journey
{
    private static readonly IDevicePreparation[] DevicePreparations = Found.All<IDevicePreparation>();

    /// <summary>The prepared player whose account is on the device in this run.</summary>
    public PreparedAccount Account { get => field ?? throw Failure("No prepared player is installed"); private set; }

    /// <summary>
    /// Starts the game as a prepared player, up to their home screen. A new player is only logged in, since the tutorial follows.
    /// </summary>
    /// <param name="arrange">Changes the prepared player on the server before the start.</param>
    public void StartAs(Prepared kind, Action<Draft>? arrange = null, string? name = null) =>
        StartAs(Server.Prepare(kind, arrange, name));

    /// <inheritdoc cref="StartAs(Prepared, Action{Draft}, string)"/>
    public void StartAs(PreparedAccount account)
    {
        Install(account);
        LogIn();
        if (account.Kind != Prepared.New) WaitForHome();
    }

    /// <summary>
    /// Prepares the device as this player's earlier runs would have left it, with all downloads done. Has to be called before the
    /// first frame.
    /// </summary>
    public void Install(PreparedAccount account)
    {
        if (Clock.FrameCount > 0) throw Failure("A prepared player must be installed before the first frame");
        Account = account;
        InstalledResources.LinkTo(Server);
        Cookies.GetInstance().CreateUserLocalCacheOfOldId(account.PlayerId, account.Code);
        Cookies.GetInstance().WriteInData(Cookies.TutorialKey, $"{account.TutorialStep}");
        foreach (var preparation in DevicePreparations) preparation.Prepare(account);
    }

    /// <summary>Changes the prepared player on the server. Their client hears of it with the server's next reply.</summary>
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

    /// <summary>Lets the server end the tutorial of a player who is about to register, as soon as they have done so.</summary>
    public void LetOffTutorial()
    {
        var isLetOff = false;
        EveryFrame(() =>
        {
            if (isLetOff || DataManage.GetInstance().playerData is not { tutorialStep: TutorialSteps.Beginning } player) return;

            Server.SkipTutorial(player.playerId);
            isLetOff = true;
        });
    }

    /// <summary>Goes from the first frame of a new installation through the registration to the home screen.</summary>
    /// <remarks>The server lets this player off the tutorial.</remarks>
    public void StartAsNewPlayer(string name = "ハルト")
    {
        SkipLogo();
        AcceptTerms();
        RegisterWithoutTutorial(name);
        WaitForHome();
    }

    /// <summary>Goes from the logo to the home screen, with the account of an earlier start.</summary>
    public void StartAsReturningPlayer()
    {
        LogIn();
        WaitForHome();
    }

    /// <summary>Goes from the logo through the title, until the stored account is logged in.</summary>
    public void LogIn()
    {
        SkipLogo();
        WaitForTitle();
        Tap("btnStory");
        WaitUntil(() => NoReturnSendServiceAPI.isLoginSuccess);
    }

    /// <summary>Waits for the title. If the game asks on the way whether to download the story's voices, it gets a no.</summary>
    public void WaitForTitle()
    {
        WaitUntil(() => Find<StartUpSelect>() != null || Find<AbPreLoadPopup>() != null);
        if (Find<AbPreLoadPopup>() != null) Tap("AbPreLoadPopup/b2");
        WaitFor<StartUpSelect>();
    }

    /// <summary>
    /// Waits for the home screen and closes what greets the player there: the news that guilds have opened, an unseen draw,
    /// notices and bonus cards.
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
