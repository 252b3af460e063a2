/*
 * Plays whole sessions of the client against a test server and checks what becomes of a player's
 * account and downloads. Each `Play` is one run of the game, and what a device has stored passes
 * to the next run through its `Installation`. For a move, `IssueCode` obtains a code on one device
 * and `TakeOver` enters it on another that shares the server. `TakeOver` ends with the game
 * closed, so `StartWithUpdate` has to follow in a new run.
 */
namespace Yorunami.Play.Tests;

/// <summary>Moving an account to another device, beginning anew, clearing the downloads, and asking for support.</summary>
public sealed class AccountJourneys
{
    [Fact]
    public void AnAccountMovesToAnotherDeviceAndTheOldOneStartsAfresh()
    {
        using var oldDevice = new Installation();
        // Both devices talk to the same server, since the code is issued through one and redeemed
        // through the other.
        using var newDevice = new Installation(oldDevice.Server);
        var code = "";
        // The code leaves this run through the captured variable, so the old device has to play
        // before the new one.
        oldDevice.Play(game => code = IssueCode(game));
        newDevice.Play(game => TakeOver(game, code));
        newDevice.Play(game =>
        {
            // This is the first start with the account taken over. The name below was given on the
            // old device only, so seeing it here proves the move.
            StartWithUpdate(game);
            Assert.True(game.Shows("ソラマメ"));
        });
        // The old device still has its account stored and so reaches the title without
        // registering. Only the story button brings the message that leads to a new registration.
        oldDevice.Play(game =>
        {
            game.SkipLogo();
            game.WaitForTitle();
            game.Tap("btnStory");
            game.Answer("gaishebeishangdezhanghaoyiyinji");
            game.StartAsNewPlayer("エダマメ");
        });
    }

    [Fact]
    public void AnAccountThatTheServerDoesNotKnowStaysUntilThePlayerBeginsAnewAndCanBeHadBack()
    {
        using var installation = new Installation();
        using var another = new TestServer();
        installation.Play(game => game.StartAs(Prepared.PastTutorial, name: "ソラマメ"));
        var own = installation.Server;
        // Changing the server between two runs makes the stored account unknown while the device's
        // own files stay as they were.
        installation.Server = another;
        installation.Play(game =>
        {
            // The first pass declines, and the second must then meet the same question again from
            // the logo on, which shows that declining discarded nothing. Only "enterBtn" leads on
            // to the registration below.
            foreach (var answer in (string[])["cancelBtn", "enterBtn"])
            {
                game.SkipLogo();
                game.WaitForTitle();
                game.Tap("btnStory");
                game.Answer(ApiInfoCode.UnknownAccount, answer);
            }

            game.StartAsNewPlayer("エダマメ");
        });

        var account = Path.Combine(installation.ProfileFolder, "Resources/userInfo_Pro.xml");
        // Beginning anew has kept the former file under another name: `userInfo_Pro.xml` became
        // `userInfo_Pro.old-1.xml`. Moving it back replaces the new player's file, and the first
        // server has to return with it because the other does not know this account.
        File.Move(Path.ChangeExtension(account, ".old-1.xml"), account, overwrite: true);
        installation.Server = own;
        installation.Play(game =>
        {
            game.StartAsReturningPlayer();
            Assert.Equal("ソラマメ", DataManage.GetInstance().playerData!.name);
        });
    }

    [Fact]
    public void ACodeIsIssuedFromTheTitleBeforeAnyLogin() => Journey.Play(game =>
    {
        game.StartAt("title-migration");
        game.Tap("btnChangMobile");
        game.Tap("btnIssue");
        game.Type("inputPassword", "sora48");
        game.Press(Key.Enter);

        // Only letters and digits are counted, so separators in the displayed code do not matter.
        Assert.Equal(12, game.WaitFor<MobileConfirmation>().leadCode.Value.Count(char.IsLetterOrDigit));
        // No player data means that the code was issued without logging in.
        Assert.Null(DataManage.GetInstance().playerData);

        // The ticket is fetched before it is closed, so that its state can still be read after the
        // handlers below have run. It must stay hidden when the handover page opens.
        var ticket = game.Find<MobileConfirmation>()!;
        ticket.onBtnBackClick();
        ChangeMobileControl.onChangeBegin();
        MobileTop.onBtnDetailClick();
        Assert.False(ticket.Owner.ActiveSelf);
        Assert.Equal(CommonWebView.LinkAddress(PageLink.Handover), game.WaitFor<CommonWebView>().mainUrl);
    });

    [Fact]
    public void ClearedResourcesComeDownAgainAndTheAccountStays()
    {
        using var installation = new Installation();
        installation.Play(game => game.StartAs(Prepared.PastTutorial));
        installation.Play(game =>
        {
            game.SkipLogo();
            game.WaitForTitle();
            game.Tap("btnRepair");
            game.Tap("ClearResourcePanel/cancelBtn");
            game.Wait(0.3);
            // The panel has to open a second time after it was cancelled.
            game.Tap("btnRepair");
            game.Wait(0.3);
            game.Tap("ClearResourcePanel/enterBtn");
            game.WaitForBox("appjijiangguanbi");
            // The folder is already gone while the box is still open, before the game closes.
            Assert.False(Directory.Exists(FileManage.PathFormat("AssetBundle")));
            game.PressBack();
            Assert.False(Device.IsPlaying);
        });
        installation.Play(game =>
        {
            // The start after clearing announces itself with another message than an ordinary
            // update, hence the explicit key.
            StartWithUpdate(game, "dataAgain");
            Assert.True(game.Shows("ハルト"));
        });
    }

    [Fact]
    public void SupportNamesNoPlayerBeforeTheRegistration() => Journey.Play(game =>
    {
        game.StartAt("start-support");
        // The note proves that the support screen is open. Without it, the missing id below would
        // prove nothing.
        Assert.True(game.Shows(LanguageManager.Get("supportNote")));
        Assert.False(game.Shows(LanguageManager.Get("supportId")));
    });

    [Fact]
    public void SupportPreparesAMailAndShowsItsPages() => Journey.Play(game =>
    {
        // The ampersand has a meaning of its own in links and markup. The clipboard must hold the
        // name unescaped.
        game.StartAs(Prepared.PastTutorial, name: "A&B");
        game.Tap("SettingBtn");
        game.Tap("btnConsultation");
        game.Tap("ButtonOther");
        Assert.Equal($"{DataManage.Player.playerId}", game.Find<ConsultationControl>()!.idText.Value);
        Assert.Contains("A&B", Device.Clipboard);
        Assert.Contains(LanguageManager.Get("email_bug_subject"), Device.Clipboard);

        game.Tap("SettingConsultation/infoBtn");
        game.WaitUntil(() => game.Find<PageView>() is { IsLoading: false });
        game.Wait(0.3);
        Assert.Equal("お知らせ", game.Find<PageView>()!.Title);
        // Two steps back must lead to the settings, whose close button comes next. The tap on the
        // story button then shows that home takes input again.
        game.PressBack();
        game.PressBack();
        game.Tap("SettingPanel/btnClose");
        game.Tap("StoryBtn");
    });

    /// <summary>
    /// Registers a player, issues a code and returns it. The password " abc " is refused and "
    /// sora48 " accepted. `TakeOver` later enters "sora48" without the spaces, so they must not
    /// count as part of the password.
    /// </summary>
    private static string IssueCode(Journey game)
    {
        game.StartAs(Prepared.PastTutorial, name: "ソラマメ");
        game.Tap("SettingBtn");
        game.Tap("btnChangeMobile");
        game.Wait(2.5);
        game.Tap("btnIssue");
        game.Type("inputPassword", " abc ");
        game.Tap("btnOk");
        Dismiss(game, "yinjimimaxianzhi");
        game.Type("inputPassword", " sora48 ");
        game.Tap("btnOk");
        var code = game.WaitFor<MobileConfirmation>().leadCode.Value;
        game.Wait(1);

        // Asking a second time must show the same code, not a new one.
        game.Tap("btnOk");
        game.Tap("btnIssue");
        Assert.Equal(code, game.WaitFor<MobileConfirmation>().leadCode.Value);
        return code;
    }

    /// <summary>
    /// Needs a device without an account and leaves the game closed with the account taken over.
    /// </summary>
    private static void TakeOver(Journey game, string code)
    {
        OpenHandoverWithoutAccount(game);
        game.Tap("btnIssue");
        Dismiss(game, "yonghushujubucunzaibunengfaxingyinji");
        game.Tap("mobileTop/btnChange");
        game.Type("inputCode", code);
        // The two passwords fail with different messages. The code is typed only once, so it has
        // to survive both refusals.
        foreach (var (password, complaint) in new[] { ("abc", "yinjimimacodeyouwu"), ("wrong", "yinjimimayouwu") })
        {
            game.Type("inputPass", password);
            game.Tap("btnOk");
            Dismiss(game, complaint);
        }
        game.Type("inputPass", "sora48");
        // The second click must not disturb the check that the first one started.
        game.DoubleClick("btnOk");
        game.WaitForText("ソラマメ");
        game.Wait(1);
        // Showing the account's name does not yet take it over. Until "btnBegin" succeeds, the
        // device counts as new.
        Assert.True(Cookies.GetInstance().IsNewUser());

        // Nothing is sent if the password has disappeared since the server checked it.
        var fields = game.Find<ChangeMobileControl>()!.mobileDataEntryField;
        fields.inputPass.Text = "";
        game.Tap("btnBegin");
        game.Wait(1);
        Assert.True(game.Find<SimpleMessageBox>() == null);
        fields.inputPass.Text = "sora48";

        // The game tries whether it can write, here on a link to a full device. The failed attempt deletes the link.
        File.CreateSymbolicLink(FileManage.PathFormat("trial.writing"), "/dev/full");
        game.Tap("btnBegin");
        Dismiss(game, "diskFull");
        // The link is gone after the failed attempt, so the same button now succeeds. Putting away
        // its message closes the game.
        game.Tap("btnBegin");
        Dismiss(game, "yinjiwanchengchongqiapp");
        Assert.False(Device.IsPlaying);
    }

    /// <summary>
    /// Starts a device that has an account and expects the message `news` before the title. The
    /// story button must then lead home without a registration.
    /// </summary>
    internal static void StartWithUpdate(Journey game, string news = "geng_xin_ziyuan")
    {
        game.SkipLogo();
        game.Answer(news);
        game.WaitForTitle();
        game.Tap("btnStory");
        game.WaitForHome();
    }

    private static void OpenHandoverWithoutAccount(Journey game)
    {
        game.SkipLogo();
        game.AcceptTerms();
        game.Tap("LoginUI/btnChange");
    }

    private static void Dismiss(Journey game, string key)
    {
        game.WaitForText(LanguageManager.Get(key));
        game.Wait(0.3);
        game.Tap("SimpleMessageBox/okBtn");
    }
}
