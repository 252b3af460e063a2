/*
 * Makes the server, the line, the files or the stored account fail around a start, and checks that
 * the player is told by the right box and gets in once the trouble is over. Trouble comes through
 * game.Server and game.Line, through files put in the way, or through Keeper. Tests that change
 * files between two runs hold one Installation, and each Play on it runs the game on the same
 * profile folder. The trouble has to be removed before the box is answered, since the answer
 * starts the next attempt.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>Starts of the game during which the server, the line, the disk or the stored account fails.</summary>
public sealed class TroubledStartTests
{
    [Fact]
    public void WithoutAServerTheStartWaitsAtItsBoxAndGoesOnWhenTheServerIsBack() => Journey.Play(game =>
    {
        game.Server.Kill();
        game.SkipLogo();
        game.AcceptTerms();
        game.WaitForBox("wangluocuowu");

        // The back key must try again too, or the start would idle for ever.
        game.PressBack();
        game.WaitForBox("wangluocuowu");
        game.Server.Start();
        game.Tap("enterBtn");
        game.WaitFor<RegisterUI>();
        game.ExpectErrors("not find file");
    });

    [Fact]
    public void AStartUpBundleThatFailsIsReportedAndFetchedAgain() => Journey.Play(game =>
    {
        // At 1000 bytes a frame the bundle is still on its way when the line is cut a moment
        // later. Full speed returns before the tap, so the second attempt isn't slowed.
        game.Line.BytesAFrame = 1000;
        game.WaitUntil(() => game.Line.Fetched.Any(address => address.Contains(".assetbundle")));
        game.Wait(0.1);
        game.Line.State = LineState.Cut;
        game.WaitForText("通信が切れました");

        game.Line.State = LineState.Working;
        game.Line.BytesAFrame = int.MaxValue;
        game.Tap("enterBtn");
        game.StartAsNewPlayer();
    });

    [Fact]
    public void ALostServerLeadsThroughTheNetworkBoxBackIntoTheGame() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.Server.Kill();
        game.WaitForBox("wangluocuowu");
        game.Server.Start();
        game.Tap("enterBtn");
        game.StartAsReturningPlayer();
        Assert.Equal("ハルト", DataManage.GetInstance().playerData!.name);
        game.ExpectErrors("The server closed the connection");
    });

    [Fact]
    public void AServerThatCannotStartSaysWhyBeforeAnythingElseAndIsTriedAgain() => Journey.Play(game =>
    {
        // Two troubles give two boxes: answering the first drops DiskFull and brings up
        // NotWritable, and answering that leaves none, so the start goes on.
        game.Host.Provide<IServerKeeper>(new Keeper([ServerTrouble.DiskFull, ServerTrouble.NotWritable]));
        game.Answer("diskFull");
        game.Answer("serverNotWritable");
        game.StartAsNewPlayer();
    });

    [Fact]
    public void AStoreThatCameBackFromACopyIsToldAtTheNextLoginAndNotAgain() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        // The copy has to be kept before the store is damaged, or the server would have nothing to
        // come back from.
        game.Server.KeepCopy();
        game.Server.Damage(StoreHarm.Cut);
        game.Server.Start();
        game.WaitForBox("wangluocuowu");
        game.Tap("enterBtn");
        game.LogIn();
        // The last digit of the minute is left open, so any time from 19:00 to 19:09 fits, however
        // long the steps before took.
        game.WaitForText("4月1日 19:0");
        game.Tap("enterBtn");
        game.WaitForHome();

        GameInitialization.Restart();
        game.StartAsReturningPlayer();
        game.ExpectErrors("The server closed the connection");
    });

    [Fact]
    public void DeletingTheDownloadsKeepsTheAccountThatLiesAmongThem()
    {
        using var installation = new Installation();
        installation.Play(game => game.StartAs(Prepared.PastTutorial));
        // The account file userInfo_Pro.xml lies in this folder and goes with it. The same player
        // must still be found afterwards.
        Directory.Delete(Path.Combine(installation.ProfileFolder, nameof(DirectoryKind.Resources)), recursive: true);
        installation.Play(game =>
        {
            game.SkipLogo();
            game.Answer("dataAgain");
            game.WaitForTitle();
            game.Tap("btnStory");
            // The player's data comes with the login, so the name can be compared only after it
            // has succeeded.
            game.WaitUntil(() => NoReturnSendServiceAPI.isLoginSuccess);
            Assert.Equal("ハルト", DataManage.Player.name);
        });
    }

    [Theory]
    [InlineData("secrets.key")]
    [InlineData("Resources/userInfo_Pro.xml")]
    [InlineData("preferences.json")]
    public void AnAccountThatCannotBeReadIsNotTakenForMissing(string name)
    {
        using var installation = new Installation();
        installation.Play(game => game.StartAs(Prepared.PastTutorial));
        var file = Path.Combine(installation.ProfileFolder, name);

        // With a folder in its place the file can't be read, not even by the administrator.
        File.Move(file, file + ".aside");
        Directory.CreateDirectory(file);
        installation.Play(game =>
        {
            // The box must come instead of a registration, which would put a new account in the
            // place of one that is only unreadable for now.
            game.WaitForBox("serverNotWritable");
            // The folder has the file's name, so it must go before the file can be moved back, and
            // both must happen before the tap that tries again.
            Directory.Delete(file);
            File.Move(file + ".aside", file);
            game.Tap("enterBtn");
            game.StartAsReturningPlayer();
        });
    }

    [Fact]
    public void AnAccountWhoseKeyIsLostIsNotTakenForMissingAndOpensOnceTheKeyIsBack()
    {
        using var installation = new Installation();
        installation.Play(game => game.StartAs(Prepared.PastTutorial));
        var key = Path.Combine(installation.ProfileFolder, "secrets.key");
        // The key has a copy beside it. Both are deleted, as the copy alone could still open the
        // account; later the key alone is put back.
        var copy = key + ".bak";
        var kept = File.ReadAllBytes(key);
        File.Delete(key);
        File.Delete(copy);
        installation.Play(game =>
        {
            game.WaitForBox("accountLocked");
            File.WriteAllBytes(key, kept);
            game.Tap("enterBtn");
            game.StartAsReturningPlayer();
            game.ExpectErrors("can't be read with this device's key");
        });
    }

    [Theory]
    [InlineData(ApiPaths.GET_SERVICE_IP, Mishap.Refused)]
    [InlineData(ApiPaths.GET_SERVICE_IP, Mishap.Garbled)]
    [InlineData(ApiPaths.PLAYER_LOGIN, Mishap.Refused)]
    [InlineData(ApiPaths.PLAYER_LOGIN, Mishap.Garbled)]
    public void AStartThatIsRefusedOrCannotReadItsAnswerBeginsAgain(string path, Mishap mishap) => Journey.Play(game =>
    {
        game.Install(game.Server.Prepare(Prepared.PastTutorial));
        game.Line.Mishaps[path] = mishap;
        game.SkipLogo();
        // The login is sent only after a tap on the title, while the service address is asked for
        // before it, so only the login cases need this tap.
        if (path == ApiPaths.PLAYER_LOGIN) game.Tap("btnStory");
        game.Answer(ApiInfoCode.ServerFailure);

        game.StartAsReturningPlayer();
        if (mishap == Mishap.Garbled) game.ExpectErrors("lacks API_INFO");
    });

    [Fact]
    public void ANewPlayerWhoseFirstStepIsNotSavedStillGetsIn() => Journey.Play(game =>
    {
        game.Line.Mishaps[ApiPaths.SET_TUTOTIAL_STEP_VALUE] = Mishap.Refused;
        game.SkipLogo();
        game.AcceptTerms();
        game.Register("ハルト");
        game.Answer(ApiInfoCode.ServerFailure);

        game.WaitUntil(() => NoReturnSendServiceAPI.isLoginSuccess && game.Find<LoginUI>() == null);
        // The server refused to save the step, so the game itself must have set the player to the
        // initial one.
        Assert.Equal(TutorialViewController.GetInitStep(), DataManage.Player.tutorialStep);
    });

    [Fact]
    public void AnErrorOfTheGameThatEndsDoesNotSilenceTheNextNetworkBox() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        GameInitialization.Restart();
        // The error is posted after the restart but belongs to the game that ended. If it left a
        // mark that a network box is already up, the loss of the server below would go untold.
        EngineEventManager.Post(EngineEventType.SYSTEM_NETWORK_ERROR);
        game.StartAsReturningPlayer();

        game.Server.Kill();
        game.WaitForBox("wangluocuowu");
        game.ExpectErrors("The server closed the connection");
    });

    [Fact]
    public void TheFirstErrorOfANewStartIsNotTakenForOneOfTheGameBefore() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.Server.Kill();
        game.WaitForBox("wangluocuowu");
        game.Wait(0.4);

        // For a fifth of a second after a restart, errors of the game before are dropped. With frames as short as this, the
        // logo is gone within that time.
        game.Host.OrdinaryFrame = 0.001;
        game.TapAtOnce("MessageBox/enterBtn");
        // The taps go on blindly in a corner, because the logo must be skipped as soon as it can
        // be, and waiting for it would use up the short time.
        for (var tap = 0; tap < 40; tap++) game.TapAt(Vector2.One);
        // The usual length is restored first, or the five seconds below would take 5000 frames.
        game.Host.OrdinaryFrame = HeadlessHost.FrameLength;

        game.Wait(5);
        game.WaitForBox("wangluocuowu");
        game.ExpectErrors("The server closed the connection");
    });

    [Fact]
    public void ARestartEndsWhatAScreenStillHadUnderWay() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame);
        game.Tap("StoryBtn");
        // The restart has to come while the map is still busy showing itself, so the test waits
        // for this state and not just for the screen.
        game.WaitUntil(() => game.Find<MapWorldQuestScript>() is { isShowMapAm: true });
        GameInitialization.Restart();
        // One frame of four seconds makes whatever the old screen had timed come due at once.
        // Anything that still ran would now reach for objects that are gone.
        game.Host.Step(seconds: 4);
        game.Host.Step(seconds: 4);
    });

    [Fact]
    public void MaintenanceWithoutAnEndNamesNoDate() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.Server.Announce(new Maintenance { InForce = true });
        GameInitialization.Restart();
        game.SkipLogo();
        game.WaitForText("未定");
    });

    [Fact]
    public void MaintenanceStopsEverybodyButADebugPlayer() => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        var window = new Maintenance { InForce = true, Start = game.Server.Now.AddHours(-1), End = game.Server.Now.AddHours(2) };
        // The player's id stands second, after a 7, so the list must be split at its comma. The
        // copy made by with leaves window itself without debug players, and announcing that later
        // stops the same player.
        game.Server.Announce(window with { DebugPlayers = $"7,{DataManage.GetInstance().playerData!.playerId}" });
        GameInitialization.Restart();
        game.StartAsReturningPlayer();

        game.Server.Announce(window);
        GameInitialization.Restart();
        game.SkipLogo();
        // The end is two hours after the announcement, and the game's day begins about 19:00, so
        // 21:00 is shown.
        game.WaitForText("2026/04/01 21:00");
        game.Wait(0.3);
        game.Tap("MaintainMessageBox/okBtn");
        // The question whether to quit is turned down twice, by the back key and by its cancel
        // button, and each time okBtn must bring it up again. Only the third answer ends the
        // program.
        game.PressBack();
        game.Tap("MaintainMessageBox/okBtn");
        game.Answer("weihuqijianshifouguanbiapp", "cancelBtn");
        game.Tap("MaintainMessageBox/okBtn");
        Assert.True(Device.IsPlaying);
        game.Answer("weihuqijianshifouguanbiapp");
        Assert.False(Device.IsPlaying);
    });

    [Fact]
    public void OnAFullDiskNobodyRegistersUntilThereIsRoom() => Journey.Play(game =>
    {
        game.SkipLogo();
        game.AcceptTerms();
        game.WaitFor<RegisterUI>();

        // The game tries whether it can write, here on a link to a full device. The failed attempt deletes the link.
        File.CreateSymbolicLink(FileManage.PathFormat("trial.writing"), "/dev/full");
        // This attempt meets the full device and is refused. As it removes the link, the next one
        // finds room.
        game.Register("ハルト");
        game.Answer("diskFull");
        game.RegisterWithoutTutorial("ハルト");
        game.WaitForHome();
    });

    [Fact]
    public void ADiskThatFillsUpDuringARegistrationCostsNoAccount()
    {
        using var installation = new Installation();
        installation.Play(game =>
        {
            game.SkipLogo();
            game.AcceptTerms();
            // The links are laid only when the registration request goes out, after the game has
            // tried the disk. The server thus makes the account, and saving its key and data is
            // what fails.
            game.Line.Wiretap = (request, _) =>
            {
                if (request.Path != ApiPaths.PLAYER_REGISTER) return;
                foreach (var file in (string[])[.. Secrets.KeyFiles, Cookies.GetInstance().userInfoPath])
                    File.CreateSymbolicLink(file + ".writing", "/dev/full");
            };
            game.RegisterWithoutTutorial("ハルト");
            game.WaitForHome();
        });
        // A second run on the same folder shows that the account did reach the disk in the end.
        installation.Play(game => game.StartAsReturningPlayer());
    }

    [Fact]
    public void ANameThatCannotBeUsedIsRefusedAndTheButtonComesBack()
    {
        using var first = new Installation();
        first.Play(game => game.StartAs(Prepared.PastTutorial, name: "ソラマメ"));
        // Both installations share one server, so the name registered by the first is already
        // taken for the second.
        using var second = new Installation(first.Server);
        second.Play(game =>
        {
            game.SkipLogo();
            game.AcceptTerms();
            // The three names are blank, a forbidden word split by a space, and one already in
            // use. Each is refused with its own complaint, and the next round needs the button to
            // work again.
            foreach (var (name, complaint) in new[] { ("  ", "qingshurunicheng"), ("馬 鹿", "baohanjinyongyu"), ("ソラマメ", "004") })
            {
                game.Type("nameTxt", name);
                game.Tap("registerUI/okBtn");
                game.Answer(complaint);
            }

            game.Type("nameTxt", "  ");
            game.Tap("registerUI/okBtn");
            game.WaitForBox("qingshurunicheng");
            game.PressBack();
            Assert.True(game.Find<RegisterUI>()!.nameTxt.IsFocused);

            // Half a second of delay leaves time to empty the field while the request is under
            // way. The complaint about a missing name shows that the field is read again after the
            // answer.
            game.Line.Delay = 0.5;
            game.Type("nameTxt", "エダマメ");
            game.Tap("registerUI/okBtn");
            game.Find<RegisterUI>()!.nameTxt.Text = "";
            game.Answer("qingshurunicheng");
            game.RegisterWithoutTutorial("エダマメ");
            game.WaitForHome();
        });
    }

    [Fact]
    public void WhileTheGameWaitsForASilentServerTheScreenSaysSo() => Journey.Play(game =>
    {
        game.Line.State = LineState.Silent;
        game.Wait(1);
        Assert.NotNull(SceneObject.FindActive("FirstPicture(Clone)"));
        Assert.True(IsAwaitedVisibly());

        game.SkipLogo();
        Assert.Null(SceneObject.FindActive("FirstPicture(Clone)"));
        Assert.False(IsAwaitedVisibly());
        game.AcceptTerms();
        // The notice need not come at once, so the wait is longer than a moment but ends before
        // the attempt gives up and the box takes over.
        game.Wait(1.5);
        Assert.True(IsAwaitedVisibly());
        game.WaitForBox("wangluocuowu");
        Assert.False(IsAwaitedVisibly());
        game.ExpectErrors("not find file");

        // Looks at what is drawn, not at which objects exist: a text that is there but faded to
        // 0.9 or less doesn't count.
        static bool IsAwaitedVisibly() => Sighting.All()
            .Exists(each => each is { Graphic: Text text, Alpha: > 0.9f } && text.Value.Contains("サーバーに接続しています"));
    });

    [Fact]
    public void AnEarlyTapOnTheLogoHandsOverOnce() => Journey.Play(game =>
    {
        game.SkipLogo();
        game.WaitFor<TreatyControl>();
        // Ten seconds leave time for the logo's own end to come, which must not hand over again
        // after the tap has done so.
        game.Wait(10);
        Assert.Single(game.Host.Log, entry => entry.Text.Contains("Loading:ShowTreaty"));
    });

    // Says that the server can't start, for one of these reasons after the other, until none is left.
    private sealed class Keeper(IEnumerable<ServerTrouble> troubles) : IServerKeeper
    {
        private readonly Queue<ServerTrouble> troubles = new(troubles);

        public bool IsStarting => false;

        /// <summary>
        /// Looks at the first trouble without removing it, so the answer stays the same until
        /// TryAgain. With none left it gives the enum's default value.
        /// </summary>
        public ServerTrouble Trouble => troubles.FirstOrDefault();

        /// <summary>
        /// Must be called only while a trouble is left, since Dequeue throws on an empty queue.
        /// </summary>
        public void TryAgain() => troubles.Dequeue();
    }
}
