/*
 * Plays the disc screen from the player's side: choosing a slot and a disc, equipping, taking off,
 * and reading the stats, links and warnings that follow. Most journeys begin at a prepared stop
 * and act through the helpers of DiscSteps, then compare the panel with the client's store or with
 * the server's discs. Panel stands for the disc screen now shown, so whatever is needed after that
 * screen has gone must be read from it beforehand.
 */
using static Yorunami.Play.Tests.DiscSteps;

namespace Yorunami.Play.Tests;

/// <summary>The screen on which a unit's discs are put into the slots of its turntable.</summary>
public sealed class DiscJourneys
{
    [Fact]
    public void AfterARestartAUnitFightsWithTheValuesThatTheDiscScreenHasShown()
    {
        // One installation serves both plays, so the second starts with the profile and the server
        // data that the first has left.
        using var installation = new Installation();
        var promise = "";
        installation.Play(game =>
        {
            game.StartAt("disc-player");
            game.Equip(Guitar, 1);
            Assert.Matches(@"攻撃 \+2\d.*魔力 -46", Panel.recordPlayer.changes.Value);
            game.Equip(QuickRemix, 4);
            Assert.True(game.Shows("リンク 1"));
            game.Tap("discClose");

            // The query is lazy: the numbers are read only when the text is joined during the hold
            // below. The first three rows must be health, attack and magic, in the order of the
            // battle values they are compared with.
            var rows = Panel.stats.Owner.GetAllInTree<StatRow>().Take(3).Select(row => Number(row.value) + Number(row.bonus!));
            game.Hold("Disk/skill02", () =>
            {
                var tip = TipsManage.GetInstance().showData!;
                promise = $"{string.Join(' ', rows)} {((MSkillData)tip.data!).name} {tip.skillCD}";
            });
        });
        // The restart lies between the promise and the battle, so the discs have to outlast both
        // the client and the server process.
        installation.Server.Restart();
        installation.Play(game =>
        {
            game.StartAsReturningPlayer();
            game.StartQuest("5-4");
            var minamo = game.All<BattleHero>().First(hero => hero.mUnitLogic.unitData.name == "ミナモ").mUnitLogic;
            var unit = minamo.unitData;
            var skill = minamo.UnitSkillList().Single(each => each.mSkillData.id == Drum);
            Assert.Equal(
                promise, $"{unit.totalMaxHp} {unit.totalAttack} {unit.totalMagic} {skill.mSkillData.name} {skill.maxCDTime}");
            // The cooldown in battle is 70 percent of the skill's own, so 10 seconds would become
            // 7. This shows that the discs shorten it, which the equal texts alone would not.
            Assert.Equal(0.7f * skill.mCDTime, skill.maxCDTime, 0.01);
        });

        // The leading zero turns an empty bonus into 0, and "+1,234" becomes "01234", thus 1234. A
        // negative bonus would throw, as "0-46" is no number.
        static int Number(Text text) => int.Parse("0" + text.Value.Replace(",", "").TrimStart('+'));
    }

    [Fact]
    public void ABeginnerFindsTheGuidesControlsAtTheirPaths() => Journey.Play(game =>
    {
        game.StartAt("unit-detail-discs", stop => stop.As(Prepared.PastTutorial));
        var screen = game.Find<UnitAttributeUI>()!;
        var isReady = false;
        // Listening starts before the first press so that the signal can't be missed. Once set,
        // the flag stays set, even if a later event names something else.
        screen.Listen(EngineEventType.TutorialWaitSomeThing, e => isReady |= ReferenceEquals(e.eventParams, screen));
        Press("AlphaChangeCont/Disc/EditBtn");
        game.WaitUntil(() => isReady);
        Press("Disk/AlphaChangePanel/EmquipedItemsArea/ImageDisk1");
        Press("Disk/PosChangePanel/ItemsList/ItemsMask/ItemsArea/DiskItem");
        Press("Disk/AlphaChangePanel/ImageDiskInfoDown/ButtonEmquip");
        game.WaitForControl("ButtonClose");
        Press("Disk/AlphaChangePanel/ButtonClose");
        game.Wait(1);

        Assert.True(game.CanTap("AlphaChangeCont/CloseBtn") && game.Shows("ブロック塀のうた"));
        Assert.Equal((DataManage.Player.mainUnitId, 1), game.StoredDiscs().Single().Value);

        // Looks the control up by its exact path, so a renamed or moved object makes the journey
        // fail here. The tap goes to the middle of its rectangle on the screen.
        void Press(string path) => game.TapAt(screen.Owner.Find(path)!.Transform.ScreenRect.Centre);
    });

    [Fact]
    public void ANewLinkBlinksThriceAndEndsLitWhileALoneDiscOnlyPulses() => Journey.Play(game =>
    {
        game.StartAt("disc-player");
        var board = Panel.diskBg;
        var strengthened = new List<int>();
        var alphas = new List<float>();
        board.Strengthened.Add(strengthened.Add);
        // The shadows show which slots could be linked, before any line is lit.
        Assert.Equal("12 34 61 62", Pairs(board.diskConnectShadow, board.diskConnectShadow_center));

        game.Equip(Wall, 5);
        Assert.Equal(("", "5"), (Links(), Pulses()));

        // Slot 4 links with slot 3 but not with the disc in slot 5, whose own pulse ends as the
        // two linked rings take over.
        game.Equip(QuickRemix, 4);
        Assert.Equal(("34", "34"), (Links(), Pulses()));
        for (var phase = 0; phase < 3; phase++)
        {
            game.Wait(0.6);
            alphas.Add(MathF.Round(board.diskConnect[2].Alpha));
        }
        game.Wait(0.1);
        Assert.Equal([1, 0, 1], alphas);
        // Single also proves that the strengthening was announced once and not with each blink.
        Assert.Equal((Drum, ""), (strengthened.Single(), Pulses()));

        // A redraw in the middle of a blink leaves no line faint.
        game.Equip(SignalRemix, 1);
        board.updateDiskConnect();
        Assert.Equal(("34 61", 1), (Links(), board.diskConnect_center[0].Alpha));
        // The five rims belong to the outer slots. The links 34 and 61 light slots 1, 3 and 4, and
        // the centre slot 6 has no rim in this list.
        Assert.Equal([true, false, true, true, false], board.discConnectedBg.Select(rim => rim.Owner.ActiveSelf));

        string Links() => Pairs(board.diskConnect, board.diskConnect_center);
        string Pulses() => string.Concat(board.diskEffectBg.Select((ring, k) => ring.Owner.ActiveSelf ? $"{k + 1}" : ""));
    });

    [Fact]
    public void ThePanelOffersWhatTheRulesAllowAndSaysWhyNot() => Journey.Play(game =>
    {
        // The added remix leaves one in stock once the other sits in slot 1, which the first case
        // needs.
        game.StartAt("disc-player", stop => stop.Arranged(draft => draft.AddDisc(SignalRemix)));
        game.Equip(SignalRemix, 1);
        game.Equip(Umbrella, 5);
        (int Slot, int Disc, bool IsOffered, string Warning)[] cases =
        [
            (2, SignalRemix, false, LanguageManager.Get("zhuangbeitongleixingdisc")),
            (2, 20016, false, "2枚"), (3, 20017, true, ""),
            (5, SignalRemix, true, LanguageManager.Get("meiyoukeqianghuadeduixiang")),
            (6, Guitar, false, ""), (-1, Wall, false, ""),
        ];
        foreach (var (slot, disc, isOffered, warning) in cases)
        {
            // Slot -1 means that none is selected. Another tap on the selected slot brings that about.
            var slotToTap = slot > 0 ? slot : Panel.curSelectSlot;
            // A tap on the selected slot would deselect it. The second case, for example, finds
            // slot 2 still selected from the first and must not tap it again.
            if (Panel.curSelectSlot != slot) game.Tap($"ImageDisk{slotToTap}");
            var discId = game.TapStock(disc).discId;
            var shown = Panel.diskInfoDown.textWarning!;
            Assert.Equal((slot, isOffered, warning != ""), (Panel.curSelectSlot, game.CanTap("ButtonEmquip"), shown.IsRunning));
            // Any text contains an empty one, so for cases without a warning it is the IsRunning
            // check above that counts.
            Assert.Contains(warning, shown.Value);

            // Only a remix with nothing to strengthen is warned of and allowed all the same.
            Assert.Equal(isOffered || disc == SignalRemix, Panel.checkEquipEnable(discId));
        }

        // The last case has left no slot selected, so the grey button answers with the hint to
        // choose one. Calling equipDisk directly must not get past that either: the count stays at
        // the two requests of the Equip calls at the start.
        game.TapAt(Panel.diskInfoDown.btnEmquipGray!.Transform.ScreenRect.Centre);
        Assert.Equal(LanguageManager.Get("discChooseSlot"), Toast.Current?.words.Value);
        Panel.equipDisk(Panel._curSelectPackDiskID);
        game.Wait(0.5);
        Assert.Equal(2, game.DiscRequests);
    });

    // ミナモ's damage depends on her magic, ホムラ's on the attack.
    [Fact]
    public void TheSignOfPowerMarksTheStatOnWhichTheWearersDamageDepends() => Journey.Play(game =>
    {
        game.StartAt("disc-player");
        Assert.Equal((UnitStat.Magic, true, false), (MarkedStat(), IsMarked("魔力+"), IsMarked("攻撃+")));

        // Changes the wearer without leaving the screen, so the marks on the rows and on the disc
        // icons must both be redrawn.
        Panel.setUnitID(DataManage.GetInstance().unitList.Find(unit => unit.name == "ホムラ")!.unitId);
        game.Wait(0.5);
        Assert.Equal((UnitStat.Attack, false, true), (MarkedStat(), IsMarked("魔力+"), IsMarked("攻撃+")));

        // Single fails if no row or more than one carries the sign.
        static UnitStat MarkedStat() =>
            Panel.stats.Owner.GetAllInTree<StatRow>().Single(row => row.power.Owner.ActiveSelf).stat;
        static bool IsMarked(string effect) =>
            Panel.diskPack.listDiskItem.First(icon => icon.diskData!.mDisc!.Effect.StartsWith(effect)).power!.Owner.ActiveSelf;
    });

    [Fact]
    public void ADiscOfAnotherUnitMovesAfterAQuestionButNotIntoALockedSlot() => Journey.Play(game =>
    {
        game.StartAt("disc-locked");
        var disc = game.TapDisc(each => each is { mDiscId: Wall, IsWorn: true });
        var icon = Panel.diskPack.Icons.RowOf(disc.discId)!;
        // The locked slot shows its condition and closes the button, while the icon already
        // carries the mark of another wearer.
        Assert.True(game.Shows("★4で開放") && !game.CanTap("ButtonEmquip") && icon.ImageEmquipedOther!.IsRunning);

        game.Tap("ImageDisk3");
        game.Tap("ButtonEmquip");
        // The question names the present wearer, and the disc moves only after it is confirmed.
        game.WaitForText("タマキ");
        game.Tap("enterBtn");
        game.WaitUntil(() => icon.emquipedIcon!.IsActive);
        Assert.Equal((Panel._unitID, 3), game.StoredDiscs()[disc.discId]);

        game.Tap("ImageDiskInfoUp/ButtonTakeDown");
        game.WaitForControl("ButtonEmquip");
        // Taken off, the disc is nobody's, so neither the mark for this unit nor the one for
        // another may remain.
        Assert.False(icon.emquipedIcon!.IsActive || icon.ImageEmquipedOther.IsRunning);
    });

    [Fact]
    public void HoldingASkillSelectsTheSlotThatTeachesIt() => Journey.Play(game =>
    {
        game.StartAt("disc-player");
        // The third skill comes from no slot. As it follows the one of slot 6, the expected -1
        // also shows that holding it clears the earlier selection.
        foreach (var (skill, slot) in ((string, int)[])[("skill02", 3), ("skill01", 6), ("skill00", -1)])
        {
            game.Hold("Disk/" + skill);
            Assert.Equal((slot, slot == 3), (Panel.curSelectSlot, Panel.diskInfoUp.IsRunning));
            Assert.Equal(slot == 3, Panel.skillBar.skill02!.selectBlue.Enabled);
        }
    });

    [Fact]
    public void AReplyAfterTheScreenHasGoneStillReachesTheStore() => Journey.Play(game =>
    {
        game.StartAt("disc-equip");
        var screen = game.Find<UnitAttributeUI>()!;
        var discId = Panel._curSelectPackDiskID;
        // The order matters: the reply is delayed, the request goes out, and the screen is
        // destroyed before the reply can arrive. The wait then lasts one second longer than the
        // delay.
        game.Line.Mishaps[ApiPaths.DISK_INSTALL] = Mishap.Late;
        game.Tap("ButtonEmquip");
        screen.Owner.Destroy();
        game.Wait(MemoryLine.LateSeconds + 1);

        Assert.Equal(4, Discs.Single(disc => disc.discId == discId).slotPosition);
        // The waiting panel has to close even though the screen that caused it no longer exists.
        Assert.False(SceneConstant.waitPanle.Owner.IsActive);
    });

    [Fact]
    public void ATurntableExplainsItsDiscsAndKeepsNothingOfTheUnitBefore() => Journey.Play(game =>
    {
        game.StartAt("disc-linked");
        var unit = Panel.Unit!;
        // The answer includes the slot asked about along with those it can link to.
        Assert.Equal([1, 2, 6], Panel.getConnectSlotArr(1));
        // Showing the model twice must leave a single child, not one on top of the other.
        Panel.ShowModel();
        Panel.ShowModel();
        Assert.NotNull(Assert.Single(Panel.ModelCont.Children).Get<Unit3DModel>());
        game.PressBack();
        game.Hold("Disc/ImageDisk4", () =>
            Assert.Equal(QuickRemix, ((DiscData)TipsManage.GetInstance().showData!.data!).mDiscId));
        // Slot 5 is empty, so holding it must bring no tip, and the one of slot 4 must be gone.
        game.Hold("Disc/ImageDisk5", () => Assert.Null(TipsManage.GetInstance().showData));

        var turntable = game.Find<UnitTurntable>()!;
        // Index 3 is slot 4, whose only link is the line to slot 3. Showing another unit
        // afterwards must clear that line.
        DiskEquipAreaControl.showEffectDiskConnectDisk(turntable.discUI.Discs[3]!);
        var board = turntable.diskBgControl;
        Assert.Equal("34", Pairs(board.diskConnect, board.diskConnect_center));
        turntable.Show(UserUnitData.Preview(unit.mUnitId));
        Assert.Equal("", Pairs(board.diskConnect, board.diskConnect_center));

        // Slots 4 and 5 of three stars are both closed, which is no link.
        turntable.ShowForm(BattleSetUp.Hokuto);
        Assert.Equal("23 61", Pairs(board.diskConnectShadow, board.diskConnectShadow_center));
        Assert.Equal(["disk_0", "disk_0"],
            turntable.discUI.emquipedDiakIcon.Where(slot => slot.IsRunning).Select(slot => slot.m_spriteName));
    });

    [Fact]
    public void ThePopupOpensEvenForADiscThatNoTableHas() => Journey.Play(game =>
    {
        game.StartAt("disc-popup");
        var popup = game.Find<DiskCommonInfoControl>()!;
        // For a unit of three stars slot 3 is open and slots 4 and 6 are closed. A slot of -1,
        // meaning none, counts as closed and doesn't throw.
        Assert.Equal([false, true, false, false],
            ((int[])[-1, 3, 4, 6]).Select(slot => DiskCommonInfoControl.isSlotOpened(Hokuto().unitId, slot)));
        // The handlers are called directly, without taps. The count of zero at the end shows that
        // none of them sends a request.
        popup.OnBtnEquipClisk();
        popup.OnBtnSaleClisk();
        popup.OnBtnTakeDownClisk();
        popup.setInfo(7);

        // Both errors belong to the unknown id 7, and the popup must show its placeholder text in
        // spite of them.
        game.ExpectErrors("MDisc: 7 not found!!");
        game.ExpectErrors("diskData.mDisc:!!7");
        Assert.True(game.Shows("empty!"));
        game.Tap("DiskInfoCommon/btnClose");
        game.WaitForHome();
        Assert.Equal(0, game.DiscRequests);

        static UserUnitData Hokuto() => DataManage.GetInstance().unitList.Find(unit => unit.mUnitId == BattleSetUp.Hokuto)!;
    });
}
