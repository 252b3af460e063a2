/*
 * Drives the developers' panel in a running game and checks what it changes: stored preferences,
 * the account on disk, the tutorial step at the server, the rules of a battle and the values of a
 * unit. A journey runs inside Journey.Play, or inside device.Play where files must outlast one run
 * of the game. OpenAs prepares an account, lists it as a developer, starts the game and opens the
 * panel, while the battle journeys begin at a named place through StartAt.
 */
using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>The developers' panel in the running game.</summary>
public sealed class DebugPanelJourneys
{
    /// <summary>
    /// Looked up at each use, so it still finds the panel after a restart. The "!" checks nothing
    /// at run time: used before the panel exists, it ends in a null reference.
    /// </summary>
    private static DebugPanel Panel => SceneConstant.debuger.Get<DebugPanel>()!;

    /// <summary>
    /// Only for use once a battle exists. Waits for a battle to begin call GetInstance() with "?."
    /// instead, since a null here would break the wait rather than prolong it.
    /// </summary>
    private static BattleManage Battle => BattleManage.GetInstance()!;

    [Fact]
    public void APlayerWhoIsNotOnTheListCannotOpenItButHasItsLogAndItsCountdown() => Journey.Play(game =>
    {
        List<string> log = [];
        // Subscribed before the start, because the "Start Game" line checked below is written
        // while the game starts.
        game.Host.Logged += entry => log.Add(entry.Text);
        game.Server.Announce(new Maintenance { DebugPlayers = "7,8" });
        game.StartAs(Prepared.PastTutorial);

        Assert.False(game.CanTap("openBtn"));
        // Opened from code, past the button that this player cannot tap. The panel must stay
        // hidden and still fill in its version text.
        Panel.Open();
        Assert.Equal((false, "server:JP_PRO"), (Panel.debugPanel.IsActive, Panel.versionText.Value));
        // 99 is the value stored when nobody has set one; the countdown journey with a null
        // setting relies on it too.
        Assert.Equal(99, Preferences.GetInt("PVPTimer"));
        Assert.Single(log, line => line.StartsWith("Start Game:[date:"));

        EngineLog.Warning("mild");
        EngineLog.Error("grave");
        game.ExpectErrors("grave");
        // Single also proves that the warning made no such block: one "Exception:" entry is
        // allowed, and it has to be the error's.
        var block = Assert.Single(log, line => line.StartsWith("Exception:"));
        // The dot does not match a line break here, so this class has to be named in the first
        // line of the stack trace.
        Assert.Matches(@"\t{4}\[message:grave\]\n\t{4}\[stackTrace:.*DebugPanelJourneys", block);
    });

    [Fact]
    public void AtHomeItSetsTheCountdownAndTheSoundAndShowsFiguresNoticesAndScenes() => Journey.Play(game =>
    {
        OpenAs(game, Prepared.PastTutorial);
        Assert.Equal(Screen.Size.Y / 2, Panel.openBtn.Transform.ScreenRect.Centre.Y, tolerance: 1);
        Assert.Equal($"playerId:{game.Account.PlayerId}", Panel.playerIdText.Value);
        Assert.Equal("w:1136   h:640   ws:1  hs:1", Panel.fblText.Value);

        // The cases build on each other: 30 is stored, "soon" is no number and leaves the 30 in
        // place, and 5000 is cut to 999.
        foreach (var (typed, stored) in new[] { ("30", 30), ("soon", 30), ("5000", 999) })
        {
            game.Type("pvpTimeText", typed);
            game.Tap("=対バンの秒数にする");
            Assert.Equal(stored, Preferences.GetInt("PVPTimer"));
        }
        // There is no battle for these buttons to act on. Nothing is asserted afterwards; the taps
        // only have to pass without an error.
        foreach (var outsideABattle in new[] { "=勝って終わる", "=負けて終わる", "pauseBtn", "=敵を止める", "=自動" }) game.Tap(outsideABattle);
        game.Tap("=すべての音");
        Assert.False(SoundControll.GetInstance().IsSoundOn);
        game.Tap("=曲を流す");
        Assert.Equal(MusicManager.MusicStyle.music, MusicManager.GetInstance().curMusicStyle);
        game.WaitUntil(() => MusicManager.GetInstance().isReady);
        game.Tap("=テロップ");
        game.WaitForText("dsadsdsaddsadsadsadsads");

        game.Type("unitField", "1");
        game.Tap("debugPanel/unitBtn");
        // Single also fails if the former model is left standing beside the new one.
        Assert.Contains("cone-light", game.Find<MyPage>()!.modelCont.Children.Single().Name);
        game.ReadsScenes = true;
        game.Tap("openBtn");
        game.Tap("storyBtn");
        game.WaitUntil(() => NovraManager.Instance!.IsPlaying);
        Assert.False(Panel.debugPanel.IsActive);
    });

    [Fact]
    public void TheAccountIsSwitchedWithoutItsCodeShowingOnTheScreenInTheLogOrInAFile()
    {
        // One installation serves both runs, so the second starts from the files that the first
        // left behind.
        using var device = new Installation();
        var other = device.Server.Prepare(Prepared.PastTutorial, name: "ユウキ");
        var folder = device.ProfileFolder;
        device.Play(game =>
        {
            List<string> log = [];
            game.Host.Logged += entry => log.Add($"{entry}");
            Log.isDebug = true;
            OpenAs(game, Prepared.PastTutorial);
            // Tapped before this journey has typed an id or a code, so it must not quit; IsPlaying
            // is checked further down, just before the real switch.
            game.Tap("=切り替えて終了");
            game.Tap("=いまの値");
            // The field holds the real code while the screen must not show it, so the two are
            // checked separately.
            Assert.Equal(game.Account.Code, Panel.playerCodeTxt.Text);
            Assert.False(game.Shows(game.Account.Code));

            game.Type("changePlayerIdTxt", $"{other.PlayerId}");
            game.Type("playerCodeTxt", other.Code);
            Assert.True(game.Host.IsPlaying);
            game.Tap("=切り替えて終了");
            Assert.False(game.Host.IsPlaying);
            // Read after the game has quit, so the files are in the state the switch left them in.
            // They join the log entries, and one search covers both accounts' codes.
            log.AddRange([File.ReadAllText(Cookies.GetInstance().userInfoPath), File.ReadAllText(folder + "/preferences.json")]);
            Assert.DoesNotContain(log, text => text.Contains(other.Code) || text.Contains(game.Account.Code));
        });
        device.Play(game =>
        {
            // No account is installed in this run: the player who appears can only come from what
            // the switch stored.
            game.StartAsReturningPlayer();
            Assert.Equal(other.PlayerId, DataManage.Player.playerId);
        });
    }

    /// <summary>
    /// The columns after the button are the expected environment, whether the user info file
    /// survives and whether the PVPTimer preference survives. Choosing JP_STG stores 6 and keeps
    /// the account but loses PVPTimer, clearing the resources keeps both, and clearing the player's
    /// data loses both. The quit and the missing manifest hold for all three rows, so they have no
    /// column.
    /// </summary>
    [Theory]
    [InlineData("=JP_STG", 6, true, false)]
    [InlineData("=リソースを消す", 0, true, true)]
    [InlineData("=プレイヤーのデータを消す", 0, false, false)]
    public void AChangeThatNeedsANewStartForgetsTheManifestAndQuits(
        string button, int environment, bool keepsAccount, bool keepsPreferences) => Journey.Play(game =>
    {
        OpenAs(game, Prepared.PastTutorial);
        game.Tap(button);

        Assert.False(game.Host.IsPlaying);
        Assert.False(File.Exists(FileManage.PathFormat(ResFileVersionInfoManage.resFileVersionInfoPath)));
        Assert.Equal(
            (environment, keepsAccount, keepsPreferences),
            (Preferences.GetInt("Environment"), File.Exists(Cookies.GetInstance().userInfoPath), Preferences.Has("PVPTimer")));
    });

    [Fact]
    public void SkippingTheTutorialFromItsFirstBattleRestartsIntoTheHomeScreen() => Journey.Play(game =>
    {
        game.Install(game.Server.Prepare(Prepared.New));
        game.ListAsDeveloper();
        game.LogIn();
        // Before the battle exists the left side is null, so the condition is false and the wait
        // goes on, up to its limit of 120.
        game.WaitUntil(() => BattleManage.GetInstance()?.Queue != null, 120);
        game.Tap("openBtn");
        game.Tap("=本編をとばす");

        // The skip restarts the game, so the journey has to see the logo screen before it starts
        // again as a returning player.
        game.WaitFor<LogoManager>();
        game.StartAsReturningPlayer();
        Assert.Equal(TutorialSteps.Finished, DataManage.Player.tutorialStep);
        // The commas on both sides make 16 and 18 match as whole entries, not as parts of longer
        // numbers.
        Assert.Contains(",16,18,", DataManage.Player.TutorialInfoValue);
    });

    [Theory]
    [InlineData("=本編をこの段階へ", ApiPaths.SET_TUTOTIAL_STEP_VALUE)]
    [InlineData("=案内をこの段階へ", ApiPaths.SET_TUTORIAL_FRIENDLY_STEP)]
    public void ATutorialStepIsSentOnlyWhenItIsANumber(string button, string path) => Journey.Play(game =>
    {
        OpenAs(game, Prepared.PastTutorial);
        // Cleared so that Single below counts only the requests caused by the two taps.
        game.Line.Requests.Clear();
        // The step is typed into the same field as the countdown's seconds. "six" must send
        // nothing; if it did, Single would find two requests for the path.
        game.Type("pvpTimeText", "six");
        game.Tap(button);
        game.Type("pvpTimeText", "6");
        game.Tap(button);

        game.WaitFor<LogoManager>();
        // Accepts the 6 with or without an opening quote, and the word boundary keeps 60 from
        // passing.
        Assert.Matches("tutorialStep\":\"?6\\b", game.Line.Requests.Single(request => request.Path == path).Parameters);
    });

    [Fact]
    public void InABattleItsSwitchesReachTheRulesAndItEndsTheFight() => Journey.Play(game =>
    {
        game.StartAt("developer-panel");
        foreach (var control in new[] { "=味方を止める", "=弱体・強化の確率を無視", "=カメラ演出", "=合体技の試験", "debugPanel/=手動" }) game.Tap(control);
        game.Type("battleSpeedTxt", "1.69");
        game.Tap("speedBtn");
        // The game's own change of speed comes after the typed one and must not displace it: the
        // scale is still 1.69 below.
        Battle.GameSpeedUp(0);

        Assert.True(Battle.Queue is { heroPause: true, monsterPause: true });
        Assert.True(game.Shows("Ignore Buff Rate") && game.Shows("Camera effect Close") && game.Shows("Union Skill True"));
        Assert.Equal((EBattleOperationMode.MANUAL_MODE, 1.69f), (Battle.battleOperationMode, Clock.Scale));
        // The skill with the lowest rate is the hardest test of the switch. Read as per cent, even
        // a rate of 80 would pass 50 rolls in a row only about once in 70,000 tries, so a full run
        // of successes shows that the rate is ignored. The fixed seed makes the rolls repeatable.
        var unlikely = MasterDataManage.All<MActiveSkill>().MinBy(skill => skill.mAttachBuffRate)!;
        var rolls = GameRandom.GetFixedRandom(1);
        Assert.InRange(unlikely.mAttachBuffRate, 0, 80);
        Assert.All(Enumerable.Range(0, 50), _ => Assert.True(BuffLogic.IsBuffInstallRate(unlikely, rolls)));

        // Winning ends only the wave. The old queue is kept so that the next wave can be told by
        // its different queue object, and the defeat is tapped once that wave is no longer paused.
        var firstWave = Battle.Queue;
        game.Tap("=勝って終わる");
        game.WaitUntil(() => Battle.Queue != firstWave && !Battle.gamePause);
        game.Tap("=負けて終わる");
        game.WaitUntil(() => Battle.isGameOver);
    });

    [Fact]
    public void TheUnitDebuggerEditsAHeroAndSavesAllOrNothing() => Journey.Play(game =>
    {
        game.StartAt("developer-unit");
        var debugger = Panel.unitDebugPanel;
        var hero = debugger.unitLogic!;
        var attack = hero.unitData.attack;
        // Copied before the edits, because the expected list at the end is built from the skills
        // as they were.
        var skills = hero.unitData.skills.ToList();
        var added = MasterDataManage.All<MActiveSkill>().Take(2).ToList();
        Assert.Same(Battle.Queue!.heroTroops[0], hero);
        Assert.Equal(
            ("已", "MUnitId:", $"{attack}"), (debugger.campTxt.Value, debugger.mIdTitleTxt.Value, debugger.attackValueText.Text));

        // The selected second skill is taken out, choices/1 adds added[1], the id -5 adds nothing,
        // and the last id adds added[0]. That gives the order expected at the end.
        game.Tap($"={skills[1].id}_{skills[1].name}");
        game.Tap("addSkillBtn");
        game.Tap("choices/1");
        game.Tap("addSkillBtn");
        game.Type("skillInputField", "-5");
        game.Tap("byIdBtn");
        game.Type("skillInputField", $"{added[0].id}");
        game.Tap("byIdBtn");
        game.Tap("invincibleBtn");
        game.Type("attackValueText", "4321");
        // One bad number holds back the whole save: the attack of 4321 and the invincibility are
        // valid, yet the hero stays unchanged and the debugger stays open. Once 77 replaces it,
        // all three are stored together.
        game.Type("hitValueText", "many");
        game.Tap("stats/saveBtn");
        Assert.Equal((true, attack, false), (debugger.Owner.IsActive, hero.unitData.attack, hero.debugInvincible));

        game.Type("hitValueText", "77");
        game.Tap("stats/saveBtn");
        Assert.Equal((4321, 77, true), (hero.unitData.attack, hero.unitData.hit, hero.debugInvincible));
        Assert.Equal([skills[0], .. skills.Skip(2), added[1], added[0]], hero.UnitSkillList().Select(skill => skill.mSkillData));
    });

    [Fact]
    public void TheUnitDebuggerOpensOnTheVeryEnemyThatIsTouchedAndOnlyInThePause() => Journey.Play(game =>
    {
        game.StartAt("developer-panel");
        var debugger = Panel.unitDebugPanel;
        var enemy = Battle.enemyTroops.GetHeros()[0];
        // The list pattern wants exactly one buff, and one that runs on time, so that the row
        // found below has a countdown to show.
        var skillWithBuff = MasterDataManage.All<MActiveSkill>()
            .First(skill => skill.GetMAttachBuff() is [{ continueType: EContinueType.TIME }]);
        // Set before the skill is cast, so that its buff does not depend on a roll.
        GlobalManager.GetInstance().isIgnoreBuffRate = true;
        new PassiveSkillLogic(new SkillData(skillWithBuff, 0, EElementalType.unknown))
            .SpellTo(null, new BattleUnitStatus(enemy.mUnitLogic));

        // A hero whose name is the beginning of the enemy's must not be taken for the enemy.
        Battle.Queue!.heroTroops[0].unitUIName = enemy.mUnitLogic.unitUIName[..^1];
        game.Tap("pauseBtn");
        game.PressBack();
        game.TapUnit(enemy);

        Assert.Same(enemy.mUnitLogic, debugger.unitLogic);
        Assert.Equal(
            ("敌", "MEnemyId:", ""), (debugger.campTxt.Value, debugger.mIdTitleTxt.Value, debugger.mBaseIdTitleTxt.Value));
        var buff = skillWithBuff.GetMAttachBuff()[0];
        Assert.StartsWith("倒计时:", game.All<DebugBuff>().Single(row => row.txt.Value == buff.name).cdTxt.Value);

        // The invincibility is switched on but never saved, so it must not reach the enemy. The
        // second touch comes after the pause has ended and must not open the debugger.
        game.Tap("invincibleBtn");
        game.PressBack();
        Battle.GamePause(false);
        game.TapUnit(enemy);
        Assert.Equal((false, false), (debugger.Owner.IsActive, enemy.mUnitLogic.debugInvincible));
    });

    /// <summary>
    /// With null the journey stores nothing and expects the 99 that is there by default.
    /// </summary>
    [Theory]
    [InlineData(null, 99)]
    [InlineData(12, 12)]
    public void AMatchCountsDownFromTheStoredSecondsAndComesToItsResult(int? set, int first) => Journey.Play(game =>
    {
        game.StartAt("pvp-duel-search");
        // Has to be stored before the battle shows its countdown, which takes its first number
        // from it.
        if (set is { } seconds) Preferences.SetInt("PVPTimer", seconds);
        game.WaitUntil(() => BattleManage.GetInstance()?.Countdown.IsShown == true, 60);
        var countdown = BattleManage.GetInstance()!.Countdown;
        Assert.Equal(first, countdown.SecondsLeft);

        // The extra half second puts the check between two ticks, so a small delay cannot change
        // the result: 12 has become 9.
        game.Wait(3.5);
        Assert.Equal(first - 3, countdown.SecondsLeft);
        // The limit grows with the countdown: from 12, about 8.5 seconds are left and 32 are
        // allowed.
        game.WaitFor<PVPUI2v2BattleResultUI>(first + 20);
    });

    /// <summary>
    /// The account is listed as a developer before the start, since a player who is not listed
    /// cannot tap openBtn. The caller gets the game with the panel open.
    /// </summary>
    private static void OpenAs(Journey game, Prepared player)
    {
        game.Install(game.Server.Prepare(player));
        game.ListAsDeveloper();
        game.StartAsReturningPlayer();
        game.Tap("openBtn");
    }
}
