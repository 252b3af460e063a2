/*
 * Checks the parts that describe one unit: level and experience, stats, skills and the popup that
 * a long press opens. Each test builds its widget from a small piece of markup, gives it a unit
 * and reads the texts, fills and active flags that result. Replays and presses need time, so those
 * tests step the host before they look. Wear equips discs by replacing the player's disc list, and
 * Hold presses without letting go, so a test that wants the release calls it itself.
 */
namespace Yorunami.Client.Tests;

public sealed class UnitDetailsTests : UnitWidgetTest
{
    [Fact]
    public void TheLevelShowsWhatIsStillNeededOrThatItIsTheTop()
    {
        var level = Level();

        level.SetExp(300, 1000, isMaxLevel: false);
        // The bar shows 300 / 1000 = 0.3, while the text counts what is left: 1000 - 300 = 700.
        Assert.Equal((0.3f, "700"), (level.expBar.Fill, level.expTxt.Value));

        level.SetData(Unit(Minamo, 70));
        Assert.Equal((1, "--", "Lv. <size=22>70</size> "), (level.expBar.Fill, level.expTxt.Value, level.levelTxt.Value));
    }

    /// <summary>
    /// Each replay starts halfway through its first level. The fourth row therefore gains nothing,
    /// the third moves from 0.5 to 0.75 without a new level, and level 70 ends with a full bar
    /// although its share is 0.
    /// </summary>
    [Theory]
    [InlineData(10, 12, 0.25f, "10 11 12", 0.25f, "up")]
    [InlineData(10, 11, 0, "10 11", 0, "up")]
    [InlineData(10, 10, 0.75f, "10", 0.75f, "")]
    [InlineData(10, 10, 0.5f, "10", 0.5f, "")]
    [InlineData(68, 70, 0, "68 69 70", 0, "top")]
    [InlineData(70, 70, 0, "70", 1, "")]
    public void AReplayClimbsThroughTheLevelsWithinASecond(int from, int to, float share, string levels, float fill, string badge)
    {
        var level = Level();
        var after = Unit(Minamo, to);
        after.exp = ExpAt(to, share);
        HashSet<string> shown = [];

        level.SetNewData(new MainUnitDot(from, ExpAt(from, 0.5f), after));
        for (var frame = 0; frame < 66; frame++)
        {
            // The digits follow "Lv. " (4 characters) and the size tag (9), so they stand at 13
            // and 14. This holds because the levels used have two digits. Reading before the step
            // catches the starting level too.
            shown.Add(level.levelTxt.Value[13..15]);
            Host.Step();
        }

        Assert.Equal(levels, string.Join(' ', shown));
        // ExpAt cuts its result to a whole number, so the fill may miss the share by a little.
        Assert.Equal(fill, level.expBar.Fill, 0.01f);
        Assert.Equal(badge, ShownBadge());

        string ShownBadge()
        {
            // The level-up image is asked first, so an answer of "top" also proves that it is
            // hidden.
            if (level.lvUpImg!.ActiveSelf) return "up";
            return level.lvMaxImg!.ActiveSelf ? "top" : "";
        }

        // A level's row holds the experience at which that level ends, so level 10 runs from row 9
        // to row 10, and a share of 0.25 lies a quarter of the way between them.
        static int ExpAt(int level, float share) => (int)float.Lerp(
            MasterDataManage.Require<MUnitLevel>(level - 1).exp, MasterDataManage.Require<MUnitLevel>(level).exp, share);
    }

    [Fact]
    public void AResultWithoutItsUnitShowsNoGain()
    {
        var level = Level();
        level.SetData(Unit(Minamo, 10));
        var before = level.expTxt.Value;

        level.SetNewData(new MainUnitDot(10, 500, unit: null));

        Assert.Equal(before, level.expTxt.Value);
    }

    [Fact]
    public void StatsShowADiscsBonusWhenTheirTabComesBack()
    {
        var stats = Make<UnitAttributeShowList>("<Kit.UnitStats/>");
        var unit = Unit(Minamo, 61);
        var hp = stats.Owner.Find("hp")!.Get<StatRow>()!;
        stats.SetData(unit);
        Assert.Equal(("HP:", $"{unit.maxHp:N0}", ""), (hp.title!.Value, hp.value.Value, hp.bonus!.Value));

        // The disc is put on while the stats are hidden and SetData is not called again, so the
        // new bonus can appear only through the reactivation.
        stats.Owner.SetActive(false);
        Wear(unit, disc => disc is { type: EDiscType.UNIT_UP, valueTarget: EDiscTargetType.MAXHP });
        stats.Owner.SetActive(true);

        // Makes sure the chosen disc really adds hit points before its text is compared.
        Assert.True(unit.additionalMaxHp > 0);
        Assert.Equal($"+{unit.additionalMaxHp}", hp.bonus.Value);
    }

    [Fact]
    public void TheBarShowsTwoDiscSkillsAndAPreviewNone()
    {
        var bar = Make<UnitAttributeSkillBar>("<Kit.UnitSkills/>");
        var unit = Unit(Minamo);
        // Three discs are worn but the bar has two places for them, so the third must be left out.
        var taught = Wear(unit, disc => disc.type == EDiscType.ACTIVE_SKILL, count: 3);

        bar.SetUnitData(unit);
        bar.showSkillSelect(taught[1].id);
        bar.setSkillMask(unit.mUnitData!.skillB!.id);
        Assert.Equal((taught[0], taught[1], true), (bar.skill02!.data, bar.skill03!.data, bar.skill03.selectBlue.Enabled));
        // Given the id of skillB, the mask covers the leader skill and skill01 and leaves skill00
        // clear.
        Assert.Equal(
            [true, false, true],
            new[] { bar.leaderSkill, bar.skill00, bar.skill01 }.Select(slot => slot.PassiveSkillMask.Enabled));

        var preview = UserUnitData.Preview(Minamo);
        // Discs are tied to a unit by unitId. With the worn unit's id the preview would match
        // them, so the empty slot must come from its being a preview.
        preview.unitId = unit.unitId;
        bar.SetUnitData(preview);
        Assert.True(bar.skill02.IsNullData());
    }

    [Fact]
    public void ACooldownGoesToItsSkillAlsoWhenTheUnitLacksOne()
    {
        var bar = Make<UnitAttributeSkillBar>("<Kit.UnitSkills/>");
        var unit = Unit(Food);
        // A wait time above 0 is required so that a cooldown left at its default cannot pass for
        // the right one.
        var taught = (MActiveSkill)Wear(unit, disc => disc.GrantedSkill is MActiveSkill { waitTime: > 0 })[0];
        bar.SetUnitData(unit);
        Host.Step();

        Hold(bar.skill02!, 0.6);

        // This unit leaves skill01 empty. The gap must not shift the disc skill's cooldown to
        // another slot.
        Assert.True(bar.skill01.IsNullData());
        Assert.Equal(taught.waitTime, TipsManage.GetInstance().showData?.skillCD);
    }

    /// <summary>
    /// The turntable flag covers the panel and the experience banner together. Just the player's
    /// own unit offers the detail button, and an arena opponent hides even the skills.
    /// </summary>
    [Theory]
    [InlineData(UnitOrigin.Own, true, true, true)]
    [InlineData(UnitOrigin.Friend, true, false, false)]
    [InlineData(UnitOrigin.ArenaOpponent, false, false, false)]
    [InlineData(UnitOrigin.Preview, true, true, false)]
    [InlineData(UnitOrigin.ArenaRanking, true, true, false)]
    public void ThePopupTellsWhatTheOriginAllows(int origin, bool skills, bool turntable, bool detail)
    {
        var unit = Unit(Minamo);
        unit.listType = origin;

        UnitAttributeMiniUI.OpenFor(unit);

        var popup = Popup!;
        Assert.Equal(
            ("ミナモ", skills, skills),
            (popup.nameTxt.Value, !popup.skillBar.skill00.IsNullData(), popup.leaderNameTxt.Value != ""));
        Assert.Equal(
            (turntable, turntable, detail),
            (popup.myPanel.ActiveSelf, popup.levelCont.expBanner!.ActiveSelf, popup.ChangePanelBtn.ActiveSelf));
    }

    [Fact]
    public void ALongPressOpensThePopupOnceAndSelectsNothing()
    {
        var row = Row();
        Hold(row.itemList[0], 0.5);
        // After 0.5 seconds the press is still too short by one frame, and the next step opens the
        // popup.
        Assert.Null(Popup);
        Host.Step();
        Assert.Equal(row.itemList[0].data, Popup?.data);
        Release();
        Host.Run(0.5);

        // The popup has a unit icon of its own. Holding that one longer than the first must not
        // open a second popup, and inactive ones are counted below as well.
        Hold(Popup!.unitItem, 0.7);

        Assert.False(row.itemList[0].isSel);
        Assert.Single(Root.GetAllInTree<UnitAttributeMiniUI>(includeInactive: true));
        Assert.Empty(Host.Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NoPopupOpensWhileTheListIsDraggedOrAUnitEvolves(bool drags)
    {
        var row = Row();
        // Each row sets up one obstacle: either the flag is true and the pointer is dragged, or
        // the flag is false and the pointer rests.
        UnitAwakeManager.GetInstance().isCloseEvolutionUI = drags;

        Hold(row.itemList[0], 0.1);
        // The move comes after 0.1 seconds, before the press is long enough to open anything.
        if (drags) InputFeed.MovePointer(Input.PointerPosition with { X = Input.PointerPosition.X + 20 });
        Host.Run(1);

        Assert.Null(Popup);
    }

    private static UnitAttributeMiniUI? Popup => Root.GetInTree<UnitAttributeMiniUI>();

    /// <summary>
    /// The attributes name the child images that the widget is to use as its two badges.
    /// </summary>
    private static UnitAttributeList Level() => Make<UnitAttributeList>(
        """<Kit.UnitLevel lvUpImg="up" lvMaxImg="top"><Image name="up"/><Image name="top"/></Kit.UnitLevel>""");

    /// <summary>
    /// Equips the first fitting discs in slots counted from 1 and returns the skills they teach, in
    /// the order the unit reports its discs. A disc without a skill is worn but missing from the
    /// result. The whole disc list is replaced, so discs from an earlier call are gone.
    /// </summary>
    private static List<MSkillData> Wear(UserUnitData unit, Func<MDisc, bool> fits, int count = 1)
    {
        DataManage.GetInstance().discList =
        [
            .. MasterDataManage.GetMasterDataList<MDisc>()!.Where(disc => disc.id < 100000).Where(fits).Take(count).Select(
                (disc, place) => new DiscData { mDiscId = disc.id, equipedUnitId = unit.unitId, slotPosition = place + 1 }),
        ];
        return [.. unit.GetDiscs().Select(disc => disc.skill).OfType<MSkillData>()];
    }

    private UnitListAndHorizontal Row()
    {
        var row = Make<UnitListAndHorizontal>("<Kit.UnitRow/>");
        row.SetUnitList([Unit(Minamo)], 0);
        Host.StepFrames(3);
        return row;
    }

    private void Hold(Component target, double seconds)
    {
        // Press takes its point relative to the middle of the screen, so half the screen size
        // comes off: a target in the exact centre gives (0, 0).
        var place = target.Transform.ScreenRect.Centre - Screen.Size / 2;
        Press(place.X, place.Y);
        Host.Run(seconds);
    }
}
