/*
 * Plays journeys through the battle HUD and checks what its skill cards, mode button, hints, chat
 * and union card do. Nearly all of them enter a quest, wait for the controls, bring the fight to a
 * certain state and then compare the battle's own data with what the screen shows. Taps and holds
 * go through the Journey, while states that are slow or rare to reach are set directly on the
 * running battle, such as paused sides, installed buffs or a filled union gauge. Order matters:
 * the battle can only be touched after it has been entered, and a side is paused before the step
 * that it could disturb.
 */
namespace Yorunami.Play.Tests;

/// <summary>The HUD's controls in later quests, played by taps.</summary>
public sealed class HudJourneys
{
    private const int CrowdedQuest = 110307, BossQuest = 110210;

    /// <summary>
    /// Looked up anew at each use, so it follows whichever battle is running. The null check is
    /// waived, so read it only once a battle has been entered.
    /// </summary>
    private static BattleManage Battle => BattleManage.GetInstance()!;

    private static SkillManager Bar => SkillManager.GetInstance();

    [Fact]
    public void LightSweepsOnceOverASkillThatHasCooled() => Journey.Play(game =>
    {
        game.EnterBattle(() => BattleSetUp.Quest(CrowdedQuest, Bands.WithHealer(level: 12), seed: 3));
        game.WaitForControls();
        // Reserving the card gets the skill used, after which it has to cool before the light can
        // sweep.
        game.Tap("SkillItem (1)");
        var icon = game.All<BattleSkillItem>().ElementAt(1).icon;
        // A material on the icon is the sign of the sweep. It must appear within a minute and be
        // gone one second later, so a light that keeps sweeping fails the test.
        game.WaitUntil(() => icon.Material is not null, seconds: 60);
        game.Wait(1);
        Assert.Null(icon.Material);
    });

    // With its skills on automatic, the band fights on behind the chat. By hand it would only stand there.
    [Theory]
    [InlineData(EBattleOperationMode.SEMI_AUTOMATIC, false)]
    [InlineData(EBattleOperationMode.MANUAL_MODE, true)]
    public void AFightByHandRestsWhileThePlayerChats(EBattleOperationMode mode, bool rests) => Journey.Play(game =>
    {
        // This stop begins inside a fight, so no quest has to be entered. The loop below ends only
        // because each tap moves the button on to another mode and the wanted one is among them.
        game.StartAt("battle-hud");
        while (Battle.battleOperationMode != mode) game.Tap("AutoBtn");
        game.Tap("ChatBtn");
        game.WaitFor<ChatControl>();
        // Gives the pause time to set in, or to show that it does not.
        game.Wait(1);
        Assert.Equal(rests, Battle.gamePause);

        // Back closes the chat only. By hand the battle then stays held behind the pause menu, so
        // a second back is needed to go on; with automatic skills nothing is left to close.
        game.PressBack();
        game.WaitUntil(() => ChatControl.instance is null);
        game.Wait(1);
        Assert.Equal(rests, game.Find<PauseMenu>() is not null);
        if (rests) game.PressBack();
        game.WaitUntil(() => !Battle.gamePause);
    });

    [Fact]
    public void ASkillReservedTooLateForThisTurnSaysThatItIsForTheNext() => Journey.Play(game =>
    {
        game.EnterBattle(() => BattleSetUp.Quest(CrowdedQuest, Bands.WithHealer(level: 12), seed: 3));
        game.WaitForControls();
        game.Tap("SkillItem (1)");
        // The first reservation is made before the hero's turn has come, so it still counts for
        // this turn and no notice may show.
        Assert.False(game.Shows(LanguageManager.Get("hudNextTurn")));

        // Once the hero has this status it is too late for a newly chosen skill to be used in this
        // turn.
        game.WaitUntil(() => Battle.friendTroops.GetDefaultTarget()!.mUnitLogic.status == UnitLogicActionStatus.LineUpAttack);
        // Two taps on the reserved card end with it reserved again. That is the choice made in
        // time, so the notice stays away; choosing the other card afterwards is what brings it up.
        game.Tap("SkillItem (1)", times: 2);
        Assert.Equal((1, false), (Bar.ReservedIndex, game.Shows(LanguageManager.Get("hudNextTurn"))));
        game.Tap("SkillItem");
        Assert.Equal((0, true), (Bar.ReservedIndex, game.Shows(LanguageManager.Get("hudNextTurn"))));
    });

    [Fact]
    public void ATapReservesASkillAndAHoldOnlyExplainsIt() => Journey.Play(game =>
    {
        game.EnterBattle(() => BattleSetUp.Quest(CrowdedQuest, Bands.WithHealer(level: 12), seed: 3));
        game.WaitForControls();
        // Set on the battle itself rather than by the speed button, so that the long waits below
        // pass sooner.
        Battle.GameSpeedUp(2);
        game.Tap("SkillItem (1)");
        // The check runs while the finger is still down, since the tip disappears on release. Card
        // 0 is held while card 1 is reserved, so an index that is still 1 proves that the hold
        // reserved nothing.
        game.Hold("SkillItem", () => Assert.NotNull(game.Find<Tips>()));
        Assert.Null(game.Find<Tips>());
        Assert.Equal(1, Bar.ReservedIndex);

        var card = game.All<BattleSkillItem>().ElementAt(1);
        game.WaitUntil(() => card.cooling.ActiveSelf);
        // Kept as the text on the card, to be compared with a later reading. Both are parsed as
        // whole numbers, so the card must show bare digits at both moments.
        var first = card.seconds.Value;
        // Waits for this card's own skill and for more than one floating text, so that the
        // countdown is read again while the blow is being shown.
        game.WaitUntil(() => Battle.battleShow!.Current!.Skill == card.data && game.All<FloatingText>().Count() > 1);
        game.Wait(2.3);
        Assert.True(int.Parse(card.seconds.Value) < int.Parse(first));

        Assert.True(game.Shows("秒遅れ"));
        game.WaitForText("ホムラは予約したスキルを待っています");
        game.Wait(0.3);
        // The icons' horizontal positions give the order, the smallest X being next. Fallen units
        // are left out because their icons may still exist. A hero who waits for a reserved skill
        // must not stand at the front.
        var order = game.All<TurnIcon>().Where(icon => !icon.Unit.HasFallen).OrderBy(icon => icon.Transform.LocalPosition.X);
        Assert.NotEqual("ホムラ", order.First().Unit.mUnitLogic.unitData.name);

        game.FightUntil<BoxNotice>();
        game.Wait(0.6);
    });

    [Fact]
    public void AReservedSkillTellsHowLongItsHeroIsSealed() => Journey.Play(game =>
    {
        game.EnterBattle(() => BattleSetUp.Quest(CrowdedQuest, Bands.WithHealer(level: 12), seed: 3));
        game.WaitForControls();
        // With the enemies paused, none of their actions can disturb the hero while the seal is
        // measured.
        Battle.Queue!.monsterPause = true;
        var hero = Battle.friendTroops.GetHeros()[0].mUnitLogic;
        game.Tap("SkillItem (1)");
        // Of all seals that run on time, the longest is taken, so that it is still running when
        // the card is read.
        var seal = BuffFactory.Create(MasterDataManage.All<MAttachBuff>()
            .Where(buff => buff is { buffCategory.targetType: EBuffTargetType.SealBuffLogic, executeType: EExecuteType.TIME })
            .MaxBy(buff => buff.executeValue)!)!;
        var card = game.All<BattleSkillItem>().ElementAt(1);
        // With full energy and a cooled card, only the seal is left as a reason to wait, so the
        // seconds on the card must be the seal's.
        game.WaitUntil(() => hero.IsEnergyFull && !card.cooling.ActiveSelf, seconds: 20);
        seal.Install(null, new BattleUnitStatus(hero));
        game.Wait(0.5);

        // The timer is in milliseconds and the card shows whole seconds, rounded up: 4200 ms gives
        // 4.2 and reads as 5.
        var left = MathF.Ceiling(seal.GetCDTimer() / 1000f);
        Assert.Equal((true, $"行動{left}秒遅れ"), (card.keepsWaiting.ActiveSelf, card.idleSeconds.Value));
    });

    [Fact]
    public void AHeroWhoseSkillNeedsAFallenFriendSaysSoAndStandsLastInTheOrder() => Journey.Play(game =>
    {
        game.EnterBattle(() => BattleSetUp.Quest(CrowdedQuest, Bands.WithHealer(level: 12), seed: 3));
        game.WaitForControls();
        Battle.Queue!.monsterPause = true;
        var akari = Battle.friendTroops.GetHeros()[3];
        // Tapping a unit makes the skill bar show that hero's cards, so the next tap means her
        // second skill.
        game.TapUnit(akari);
        game.Tap("SkillItem (1)");
        game.WaitForText("ダウンした味方がいるときに", seconds: 1);
        // With automatic skills the card is reserved although it cannot be used yet; by hand the
        // same tap selects nothing, as ByHandACardSaysWhyItCannotBeUsedYet shows.
        Assert.Equal(1, Bar.ReservedIndex);

        game.WaitForText("アカリは予約したスキルを待っています");
        // The order is judged by the longest wait here, not by the position of the icons.
        Assert.Same(akari, game.All<TurnIcon>().Where(icon => !icon.Unit.HasFallen).MaxBy(icon => icon.Wait)!.Unit);
    });

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheAutomaticModeMentionsUnionSkillsOnlyToABandThatHasSome(bool hasSome) => Journey.Play(game =>
    {
        game.EnterBattle(() =>
        {
            // A team of one hero cannot have a union skill, which makes it the counterpart to the
            // Fireworks band.
            var band = hasSome ? Bands.Fireworks(level: 12) : BattleSetUp.Team(12, BattleSetUp.Minamo);
            BattleSetUp.Quest(CrowdedQuest, band);
        });
        game.WaitForControls();
        game.Tap("AutoBtn");
        // This part of the hint is shown to both bands, so waiting for it makes sure that the hint
        // is up before the union part is looked for.
        game.WaitForText("相手もおまかせ");
        Assert.Equal(hasSome, game.Shows("合体技だけは"));
    });

    [Fact]
    public void NoCutInPassesOverAHint() => Journey.Play(game =>
    {
        game.EnterBattle(() => BattleSetUp.Quest(CrowdedQuest, Bands.WithHealer(level: 12), seed: 3));
        game.WaitForControls();
        game.Tap("AutoBtn");
        // The second tap has to fall while a cut-in is on the screen, because only then can the
        // two collide.
        game.WaitFor<BlowCutIn>();
        game.Tap("AutoBtn");
        game.WaitForText("スキルを選びます");
        Assert.Null(game.Find<BlowCutIn>());
    });

    // Players reach for the button by habit, without looking.
    [Fact]
    public void TheModeButtonIsAtTheSamePlaceInEveryFight()
    {
        // One fight of each kind. The places are compared exactly, so Distinct leaves a single
        // value only if all three agree to the last digit.
        string[] fights = ["battle-hud", "battle-raid", "battle-arena"];
        Assert.Single(fights.Select(PlaceIn).Distinct());

        static Vector2 PlaceIn(string fight)
        {
            // Journey.Play takes an action without a result, so the place is carried out through
            // this captured variable. Each fight gets a journey of its own.
            var place = Vector2.Zero;
            Journey.Play(game =>
            {
                game.StartAt(fight);
                place = game.WaitForControl("AutoBtn");
            });
            return place;
        }
    }

    [Fact]
    public void AHintMakesWayForATreasureBox() => Journey.Play(game =>
    {
        game.EnterBattle(() => BattleSetUp.Quest(CrowdedQuest, Bands.WithHealer(level: 12), seed: 3));
        game.WaitForControls();
        game.FightUntil<BoxNotice>();
        // Tapped while the box notice is up, so the hint is asked for at a moment when it may not
        // show.
        game.Tap("AutoBtn");
        game.Wait(0.4);
        var hint = game.Find<HudControls>()!.prompt;
        // The hint has its turn only after the notice: it is fully transparent while the notice
        // exists, and once it is opaque the notice must be gone.
        Assert.Equal((true, 0), (game.Find<BoxNotice>() != null, hint.group.Alpha));

        game.WaitUntil(() => hint.group.Alpha == 1);
        Assert.Equal((false, "オート：スキルも相手もおまかせ"), (game.Find<BoxNotice>() != null, hint.words.Value));
    });

    [Fact]
    public void ByHandAHeroWaitsForItsSkillAndItsTarget() => Journey.Play(game =>
    {
        game.EnterBattle(() => BattleSetUp.Quest(CrowdedQuest, Bands.WithHealer(level: 20), seed: 3));
        game.WaitForControls();
        // The first tap leads to the automatic mode and the second to fighting by hand, where
        // heroes wait for orders.
        game.Tap("AutoBtn");
        game.Tap("AutoBtn");
        game.WaitForText("先に敵をクリックすると");
        var healer = Battle.friendTroops.GetHeros()[1];
        // All heroes must be waiting before one is picked, or the healer might not be ready for
        // the tap.
        game.WaitUntil(() => Battle.battleContext.frendTroops.TrueForAll(hero => hero.status == UnitLogicActionStatus.Attack));
        game.TapUnit(healer);
        game.Tap("SkillItem (1)");
        game.WaitForText("対象を選んでください");
        Assert.True(game.Shows("選んでいる間も、敵は攻撃してきます"));
        game.Wait(0.4);
        // While the player chooses a target, the healer stands first among the friends, having the
        // shortest wait of them.
        Assert.Same(healer, game.All<TurnIcon>().Where(icon => icon.Unit.IsFriend).MinBy(icon => icon.Wait)!.Unit);

        // A second tap on the same card takes the choice back, so the card must be tapped once
        // more before a target can be given.
        game.Tap("SkillItem (1)");
        Assert.False(Battle.IsChoosingTarget);
        game.Tap("SkillItem (1)");
        // During the choice a tap on a unit names the target instead of changing the selected
        // hero; here the healer sings for itself.
        game.TapUnit(healer);
        game.WaitUntil(() => Battle.battleShow?.Current?.Attacker == healer);
        Assert.True(Battle.battleShow!.Current!.IsSong);
    });

    [Fact]
    public void ByHandAHeroThatIsTauntedWhileItWaitsStrikesAtTheFirstTap() => Journey.Play(game =>
    {
        game.EnterBattle(() => BattleSetUp.Quest(CrowdedQuest, BattleSetUp.Team(20, BattleSetUp.Minamo), seed: 3));
        game.WaitForControls();
        game.Tap("AutoBtn");
        game.Tap("AutoBtn");
        // The enemies are stopped so that the taunt installed below is the only thing that acts on
        // the waiting hero.
        Battle.Queue!.monsterPause = true;
        var hero = Battle.friendTroops.GetHeros()[0].mUnitLogic;
        game.WaitUntil(() => hero.status == UnitLogicActionStatus.Attack);
        var taunt = BuffFactory.Create(MasterDataManage.All<MAttachBuff>()
            .First(buff => buff is { buffCategory.targetType: EBuffTargetType.ProvocationBuffLogic }))!;
        // The first status is the one who taunts and the second the one who is taunted, so the
        // hero is bound to this enemy.
        taunt.Install(new BattleUnitStatus(Battle.battleContext.enemyTroops[0]), new BattleUnitStatus(hero));
        // An installed taunt does not work at once. Its execution count rising above zero shows
        // that it has taken hold.
        game.WaitUntil(() => taunt.GetExecuteNum() > 0, seconds: 20);
        game.Wait(0.1);
        Assert.False(game.All<BattleSkillItem>().First().selectBlue.Enabled);

        // No target is tapped: the taunt has settled whom to strike, so one tap on the card must
        // be enough.
        game.Tap("SkillItem");
        game.WaitUntil(() => Battle.battleShow?.Current?.Item.attacker == hero, seconds: 5);
    });

    [Fact]
    public void ByHandADoubleClickChoosesForOneHeroAndKeepsTheChoice() => Journey.Play(game =>
    {
        WaitForAllHeroesByHand(game);
        // Were the second click passed on to the next hero in line, two heroes would have left the
        // waiting status instead of one.
        game.DoubleClick("SkillItem", pause: 0.1);
        Assert.Single(Battle.battleContext.frendTroops, hero => hero.status != UnitLogicActionStatus.Attack);

        game.TapUnit(Battle.friendTroops.GetHeros()[1]);
        // Two separate taps would choose and take back again. Even at this slower pace they must
        // count as one, so the choice of a target stays open.
        game.DoubleClick("SkillItem (1)", pause: 0.45);
        Assert.True(Battle.IsChoosingTarget);
    });

    [Fact]
    public void ByHandACardSaysWhyItCannotBeUsedYet() => Journey.Play(game =>
    {
        WaitForAllHeroesByHand(game);
        var akari = Battle.friendTroops.GetHeros()[3];
        game.TapUnit(akari);
        game.Tap("SkillItem (1)");
        game.WaitForText("ダウンした味方がいるときに", seconds: 1);
        // The refusal leaves no card selected, so the player can go on to pick another.
        Assert.Equal(-1, Bar.SelectedIndex);

        // Spends the energy on the first skill. Once that action is over, the same card is refused
        // for a different reason: the beat has to build up again.
        game.Tap("SkillItem");
        game.WaitUntil(() => Battle.battleShow?.Current is { IsOver: true } action && action.Attacker == akari);
        game.TapUnit(akari);
        game.Tap("SkillItem");
        game.WaitForText("ビートがたまるのを", seconds: 1);
    });

    [Fact]
    public void ByHandABlowNeedsNoFallenFriendOnceAllEnemiesAreDown() => Journey.Play(game =>
    {
        WaitForAllHeroesByHand(game);
        // Taking the full maximum from each enemy brings it down whatever health it had left.
        Battle.battleContext.enemyTroops.ForEach(enemy => enemy.AddHP(-enemy.maxHP));
        game.Tap("SkillItem");
        game.Wait(0.3);
        Assert.False(game.Shows("ダウンした味方がいるときに"));
    });

    [Fact]
    public void AUnionCardIsNotReadyWhileAMemberIsShutOutOrAnotherOneStrikes() => Journey.Play(game =>
    {
        game.EnterBattle(() => BattleSetUp.Quest(CrowdedQuest, Bands.Fireworks(level: 1)));
        game.WaitForControls();
        // With both sides paused, nobody acts by chance, and the card's state changes only through
        // the steps below.
        Battle.Queue!.heroPause = Battle.Queue.monsterPause = true;
        var union = Battle.FriendUnion!;
        var card = game.WaitFor<BattleCombinedSkillItem>();
        // Filled first, so that the missing member is the only reason left for the card not to be
        // ready.
        union.AddCombinationSkillValue(CombinationHeroLogic.FullBar);
        var shutOut = BuffFactory.Create(MasterDataManage.All<MAttachBuff>()
            .First(buff => buff is { buffCategory.targetType: EBuffTargetType.BanCombinationSkillBuffLogic }))!;
        shutOut.Install(null, new BattleUnitStatus(Battle.friendTroops.GetHeros()[0].mUnitLogic));
        game.WaitForText("メンバーがそろいません");
        game.Tap("item0");
        game.WaitForText("メンバー全員が動けるときに", seconds: 1);

        shutOut.Unstall(null);
        // Read without waiting, because the state must follow from the battle at that moment and
        // not from a later refresh.
        Assert.Equal("hudUnionReady", card.StateKey);
        game.Tap("item0");
        game.WaitFor<UnionCutIn>();
        // Firing has used up the gauge. It is filled again so that the strike in progress, and not
        // an empty gauge, keeps the card from being ready.
        union.AddCombinationSkillValue(CombinationHeroLogic.FullBar);
        Assert.Equal("hudAboutToAct", card.StateKey);
        game.WaitUntil(() => card.StateKey == "hudUnionReady");
    });

    [Fact]
    public void ABossIsAnnouncedAndTheUnionCardTurnsToTheSkillThatIsFired() => Journey.Play(game =>
    {
        game.EnterBattle(() => BattleSetUp.Quest(BossQuest, Bands.Fireworks(level: 18)));
        game.FightUntil<BossWarning>();
        game.Wait(1);
        game.WaitForControls();
        // From here on only the heroes act, so the boss's bar falls while the band stays whole.
        Battle.Queue!.monsterPause = true;
        Battle.FriendUnion!.AddCombinationSkillValue(CombinationHeroLogic.FullBar);
        game.WaitUntil(() => game.Find<BossBar>()!.layersLeft.Value == "×2", seconds: 120);
        // The heroes stop only now, because their blows were needed to bring the bar down to this
        // layer.
        Battle.Queue.heroPause = true;
        game.Wait(0.4);
        Assert.False(game.Find<Prompt>()!.plate.ScreenRect.Overlaps(game.Find<BossBar>()!.layer.Transform.ScreenRect));

        // Turns the card until the wanted skill is shown. The loop relies on that skill being
        // among those the band can turn to.
        while (!game.Shows("年に一度の大花火"))
        {
            game.Tap("turnBtn");
            game.Wait(0.3);
        }

        game.WaitForText("ドラッグで発動");
        game.Tap("item0");
        game.WaitForCue("_32_Skill");
        game.WaitFor<UnionCutIn>();
        game.Wait(0.8);
        game.FightUntil<FloatingText>();
        // One strike must have been counted, for the skill that the card showed and whose cue was
        // heard.
        Assert.Equal(1, BattleUIManage.instance!.fitSkillNum);
    });

    // A press that moves the card only a little is a tap if it is short, and only asks for an explanation if it is long.
    [Theory]
    [InlineData(100, 0, 90, 0.05, 1)]
    [InlineData(100, -60, 200, 1, 1)]
    [InlineData(100, 8, 14, 0.05, 1)]
    [InlineData(100, 8, 14, 1, 0)]
    [InlineData(100, -300, 0, 0.05, 0)]
    [InlineData(0, 0, 90, 0.05, 0)]
    public void AFullUnionCardFiresOnceWhenItIsPulledUp(int gauge, int x, int y, double secondsHeld, int fired) =>
        Journey.Play(game =>
        {
            game.EnterBattle(() => BattleSetUp.Quest(CrowdedQuest, Bands.Fireworks(level: 1)));
            game.WaitForControls();
            Battle.Queue!.heroPause = Battle.Queue.monsterPause = true;
            game.Wait(8);
            // Adds only the difference, so the gauge lands on the wanted value whatever it holds
            // by now. With 12 in it, a gauge of 100 adds 88 and a gauge of 0 adds -12.
            Battle.FriendUnion!.AddCombinationSkillValue(gauge - Battle.FriendUnion.combinationSkillBar);
            var card = game.WaitFor<BattleCombinedSkillItem>().Transform;
            var place = card.ScreenRect.Centre;

            // The pointer is moved while the finger is down, and the release comes after the given
            // time. That makes a pull of (0, 90), a sideways drag of (-300, 0) or a small slip of
            // (8, 14).
            game.Hold("item0", seconds: secondsHeld, look: () =>
            {
                InputFeed.MovePointer(place + new Vector2(x, y));
                game.Wait(0.1);
            });
            game.Wait(5);

            // Fired or not, the card must have come back to exactly where it was, and no tip may
            // be left over from the long press.
            Assert.Equal((fired, place), (BattleUIManage.instance!.fitSkillNum, card.ScreenRect.Centre));
            Assert.Null(game.Find<Tips>());
        });

    [Fact]
    public void AnEmptyUnionCardExplainsItselfWithinTheScreen() => Journey.Play(game =>
    {
        game.EnterBattle(() => BattleSetUp.Quest(CrowdedQuest, Bands.Fireworks(level: 12)));
        game.WaitForControls();

        game.Tap("item0");
        game.WaitForText("ゲージがたまると", seconds: 1);

        // Pressed and not released, so the tip stays open while its box is watched.
        InputFeed.Press();
        var box = game.WaitFor<Tips>().bg.Transform;
        // Looks at each of 40 frames and not just at the last, so a box that crosses the right
        // edge only while it opens fails too.
        Assert.False(game.Host.RunUntil(() => box.ScreenRect.Max.X > Screen.Size.X, frames: 40));
    });

    [Fact]
    public void ASkillBeyondTheThirdIsReachedByTurningThePage() => Journey.Play(game =>
    {
        game.EnterBattle(() => BattleSetUp.Quest(CrowdedQuest, Bands.WithSkillDiscs(level: 12, discs: 2)));
        game.WaitForControls();
        game.Tap("moreBtn");
        game.Tap("SkillItem");
        // A page holds three cards, so the first card on the second page is index 3, not 0.
        Assert.Equal(3, Bar.ReservedIndex);
    });

    [Fact]
    public void AWaitingBattleAllocatesNothing() => Journey.Play(game =>
    {
        game.EnterBattle(() => BattleSetUp.Quest(CrowdedQuest, Bands.WithHealer(level: 12), seed: 3));
        game.WaitForControls();
        Battle.Queue!.heroPause = Battle.Queue.monsterPause = true;
        // Leaves time for what the start of the battle still sets going, so that only the steady
        // waiting is measured.
        game.Wait(30);

        // The connection's keep-alive allocates in some of these spans, so the least counts.
        Assert.Equal(0, Enumerable.Range(0, 5).Min(_ => BytesAllocatedIn(frames: 20)));

        long BytesAllocatedIn(int frames)
        {
            // The counter covers the calling thread only, so the measure holds for frames that are
            // stepped on this same thread.
            var before = GC.GetAllocatedBytesForCurrentThread();
            game.Host.StepFrames(frames);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    });

    /// <summary>
    /// Brings a fight to the point where each hero stands and waits for the player. The enemies are
    /// paused before the wait, so they do not act during the checks that follow.
    /// </summary>
    private static void WaitForAllHeroesByHand(Journey game)
    {
        game.EnterBattle(() => BattleSetUp.Quest(CrowdedQuest, Bands.WithHealer(level: 20), seed: 3));
        game.WaitForControls();
        game.Tap("AutoBtn");
        game.Tap("AutoBtn");
        Battle.Queue!.monsterPause = true;
        game.WaitUntil(() => Battle.battleContext.frendTroops.TrueForAll(hero => hero.status == UnitLogicActionStatus.Attack));
    }
}
