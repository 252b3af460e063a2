/*
 * Plays battles on the drawn stage, without a player, and checks what can be seen: poses, places,
 * effects, titles and the camera. A test makes its battle with Start or StartManual, and Begin
 * leads it past its opening. Battle.Until then runs it up to a certain moment, and Host.Run lets a
 * fixed time pass. Several tests set gamePause before they let time run, so that figures and
 * effects can come to rest without a new action starting. PlayWatched plays a whole battle and
 * gathers its measurements in a Watch.
 */
namespace Yorunami.Client.Tests;

public sealed class DrawnBattleTests : DrawnTest
{
    // The most seconds that an action may take to be shown. The longest one is a union skill with its cut-in. The game itself
    // gives up waiting for an action's end only after much more time.
    private const double LongestAction = 5;

    /// <summary>
    /// Seven teams of five fill 35 places, which is enough for every hero as long as there are no
    /// more than 35 of them.
    /// </summary>
    private const int Districts = 7, TeamSize = 5;

    /// <summary>
    /// Watches a battle in each district. All teams together have every hero in their last form, and meet every boss.
    /// </summary>
    [Theory]
    [InlineData(0), InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5), InlineData(6)]
    public void EveryActionIsShownToItsEndAndLeavesTheStageTidy(int district)
    {
        // Forms of one hero differ only in the last digit of the id. 100711 and 100713 both fall
        // into group 10071, of which the highest, 100713, is kept.
        var heroes = MasterDataManage.All<MUnit>().Where(unit => unit.id % 100000 >= 700 && unit.id < 600000)
            .GroupBy(unit => unit.id / 10, unit => unit.id).Select(forms => forms.Max()).ToList();
        // The list is joined to itself so that the last team is filled up from the beginning when
        // the heroes run out.
        var team = heroes.Concat(heroes).Skip(district * TeamSize).Take(TeamSize).ToArray();
        using var battle = Start(110110 + 100 * (district % Districts), level: 1 + 8 * district, team);

        var watch = PlayWatched(battle);

        // The lower bounds here and below prove that something was measured at all. A watch that
        // saw nothing would report 0 and fail.
        Assert.InRange(watch.LongestAction, 1, LongestAction);
        Assert.Empty(watch.OutOfStep);
        Assert.InRange(watch.MostLayers, 1, 10);
        Assert.InRange(watch.FarthestLean, 0.1f, 0.43f);
        // Gives the last effects and the camera time to come to rest before the stage is checked
        // for leftovers.
        Host.Run(3);
        Assert.Empty(Host.Errors);
        Assert.DoesNotContain(Host.Log, entry => entry.Text.Contains("魔灵声音加载失败"));
        Assert.Equal(StageLens.RestPosition, Stage.Camera.Transform.LocalPosition);
        if (battle.IsWon == true) Assert.Empty(EffectsShown());
    }

    [Fact]
    public void TheBattleWaitsForATitleAsLongAsItIsSeen()
    {
        using var battle = Start(110110, level: 30, Homura);
        var canvas = (DrawnCanvas)battle.Hud.Canvas;

        Moment[] moments = [canvas.waveTitle, canvas.bossWarning, canvas.versusTitle, canvas.cutIn];
        // The battle's waiting times and the lengths of the animations are kept in different
        // places. If only one of them changed, a title would be cut off or the battle would stand
        // still after it.
        Assert.Equal(
            [BattlePace.WaveTitle, BattlePace.BossWarning, BattlePace.VersusTitle, BattlePace.CutIn],
            moments.Select(moment => moment.Get<Animator>()!.States[0].Length));
    }

    [Fact]
    public void WithoutAnyArtTheBattleKeepsItsPace()
    {
        var installed = Path.GetDirectoryName(FileManage.PathFormat("AssetBundle/x"))!;
        // Delete without recursion removes a link or an empty folder and throws on a folder with
        // contents, so it can't empty the art folder itself.
        Directory.Delete(installed);
        using var battle = Start(110110, level: 30, Homura, Minamo, Suzuna);

        Assert.InRange(PlayWatched(battle).LongestAction, 0.1, LongestAction);
        Assert.True(battle.IsWon);
        // Errors about the missing art may be logged, but none of them may be an exception.
        Assert.DoesNotContain(Host.Errors, entry => entry.ToString().Contains("Exception"));
    }

    [Fact]
    public void ABlowIsShownWhenTheAttackerStandsBeforeItsTarget()
    {
        using var battle = Start(110101, level: 1, Homura).Begin();
        battle.Until(() => battle.Manager.battleShow?.Current is { Skill.skillEmitterType: SkillEmitterType.Rival });
        var action = battle.Manager.battleShow!.Current!;
        var attacker = (UnitFigure)action.Performers[0].Figure;
        var target = (UnitFigure)action.Targets[0].Figure;
        var hpBefore = target.Unit.ShownHp;

        battle.Until(() => target.Unit.ShownHp < hpBefore, seconds: 3);
        // Multiplying by Facing makes the distance positive only when the target is ahead. At X =
        // 1.8 it is 0.8 before an attacker at 1.0 who faces 1, and -0.8 for one who faces -1.
        Assert.InRange((target.Feet.X - attacker.Feet.X) * attacker.Facing, 0.58f, 1.1f);
        Assert.Equal(FigureStates.Hit, ModelOf(target).Animator.CurrentState);
        Assert.Contains(EffectsShown(), effect => effect.StartsWith("hit-"));
        Shot("blow");

        // No further action starts, so the attacker has time to get back to its place and isn't
        // sent off again.
        battle.Manager.gamePause = true;
        Host.Run(1.5);
        Assert.Equal(0, Vector3.Distance(attacker.Home, attacker.Feet), tolerance: 0.001f);
    }

    [Fact]
    public void UnitsArriveUnderTheWaveTitleButABossWaitsForItsWarning()
    {
        using var battle = Start(110110, level: 60, Homura, Minamo);
        Host.Run(1.2);
        // As long as there is no queue nobody can act, so the units have arrived during the title
        // and not after it.
        Assert.Null(battle.Manager.Queue);
        Assert.All(Stage.Figures, figure => Assert.True(figure.IsStanding));
        Assert.All(Stage.Figures, figure => Assert.Equal(0, Vector3.Distance(figure.Feet, figure.Home), tolerance: 0.001f));

        battle.Until(() => BattleData.GetInstance().isBossBattle);
        Host.Run(2);
        // Two seconds into the boss battle the enemies' side must still be empty.
        Assert.DoesNotContain(Side(isFriend: false), enemy => enemy.IsStanding);
    }

    [Fact]
    public void AGuidedBattlesFirstHeroArrivesUnderTheTitleToo()
    {
        BattleSetUp.FirstBattle();
        // The two must be hidden before the battle starts, because the check looks at who arrives
        // in its opening.
        TutorialBattleManage.HideHero([BattleSetUp.Hokuto, BattleSetUp.Chirin]);
        using var battle = BattleTheatre.Start(Host);
        Host.Run(1.2);

        Assert.Null(battle.Manager.Queue);
        Assert.Equal([true, false, false], Side(isFriend: true).Select(hero => hero.IsStanding));
    }

    [Fact]
    public void TheBattleGoesOnWhenAnAttackerIsTakenAwayInMidRun()
    {
        using var battle = Start(110105, level: 1, Homura, Minamo).Begin();
        battle.Until(() => battle.Manager.battleShow?.Current is { Skill.skillEmitterType: SkillEmitterType.Rival });
        var action = battle.Manager.battleShow!.Current!;
        // Waits until everybody has entered, so that the attacker is then caught on its way to the
        // target and not on its way in.
        battle.Until(() => Stage.Figures.All(figure => figure.Unit.SecondsToEnter == 0));
        Host.Run(0.2);

        action.Performers[0].Owner.Destroy();
        Host.Run(2);
        // An action whose performer is gone must end by itself, or the battle would wait for it.
        Assert.True(action.IsOver);
        Assert.Empty(Host.Errors);
    }

    [Fact]
    public void WhoIsStillActingWhenTheBattleIsWonCheersWithTheOthers()
    {
        using var battle = Start(110101, level: 1, Homura, Minamo).Begin();
        battle.Until(() => battle.Manager.battleShow?.Current is { Attacker: BattleHero { IsFriend: true } });
        var actor = (UnitFigure)battle.Manager.battleShow!.Current!.Performers[0].Figure;
        Host.Run(0.2);

        // Calls for the cheer while the figure is away from its place and its action is still
        // going on.
        actor.Win(isLastWave: true);
        battle.Manager.gamePause = true;
        Host.Run(3);

        Assert.StartsWith(FigureStates.Win, ModelOf(actor).Animator.CurrentState);
        // The hero cheers where it stands. Had it gone home first, the distance would be about 0.
        Assert.True(Vector3.Distance(actor.Home, actor.Feet) > 0.5f);
    }

    [Fact]
    public void NothingThatFramesTheSceneryHidesATreasure()
    {
        using var battle = Start(110101, level: 1, Homura).Begin();
        Stage.DropTreasureBox(new TreasureBoxData(3, 0, 0, 1, 0));
        Host.Run(0.6);

        var shine = Stage.Owner.GetAllInTree<ParticleEffect>().Single(effect => effect.Effect == "box");
        Renderer[] shown = [Stage.Owner.GetInTree<TreasureBox>()!.Get<SpriteRenderer>()!, shine];
        // Both the box and its shine must be sorted in front of the foreground, which would
        // otherwise cover them.
        Assert.All(shown, part => Assert.True(part.SortingOrder > StageOrder.Foreground));
    }

    [Fact]
    public void TheHudIsFilledBeforeItIsSeen()
    {
        BattleSetUp.Arena(BattleSetUp.Team(10, Homura, Minamo), BattleSetUp.TeamOf(2, 10, [Suzuna]));
        using var battle = BattleTheatre.Start(Host);
        var controls = ((DrawnCanvas)battle.Hud.Canvas).controls;

        // Stops at the first moment at which anything of the controls can be seen. Panels that are
        // filled later than that fail the checks below.
        battle.Until(() => controls.group.Alpha > 0);

        var teams = controls.Owner.GetAllInTree<TeamPanel>();
        // True sorts above false, so the player's team comes first and must show two lamps for its
        // two heroes, and the other team one.
        var lampsOn = teams.OrderByDescending(team => team.isFriend).Select(team => team.lamps.Count(lamp => lamp.Enabled));
        Assert.Equal([2, 1], lampsOn);
        Assert.All(teams, team => Assert.NotEqual("", team.title.Value));
    }

    [Fact]
    public void ATapOnAFigureMarksIt()
    {
        using var battle = Start(110709, level: 70, Homura, Minamo, Suzuna, Yoru).Begin();
        Host.Run(1.2);
        // The list is fixed before the first tap, since each tap runs a few frames in which
        // figures may change.
        foreach (var enemy in Side(isFriend: false).Where(enemy => enemy.IsStanding).ToList())
        {
            Tap(enemy);
            Assert.Same(enemy.Unit, HeroSelectedManage.GetInstance().Enemy);
            Assert.Equal(enemy.Feet.X, Stage.Owner.Find("TargetRing")!.Transform.Position.X, tolerance: 0.3f);
        }
    }

    [Fact]
    public void WhileTargetsAreOfferedTheOthersDimAndAFallenTargetCanBeTouched()
    {
        using var battle = StartManual(110305, level: 30, Akari, Minamo, Suzuna);
        var fallen = Side(isFriend: true).Last();
        var bystander = Side(isFriend: false).First();
        // The point is taken while the hero still stands, because the chest sinks with the body.
        // Both touches below aim at this same spot.
        var chest = Stage.Camera.Lens.WorldToScreen(fallen.PointOf("chest")).AsVector2();
        fallen.Die();
        Host.Run(3);
        // Three seconds after the fall the body is still fully there but grey, and a touch goes
        // through it.
        Assert.True(ModelOf(fallen) is { Fade: 1, Grey: > 0.99f });
        Assert.Null(MouseManager.GetInstance()!.getTouch(chest));

        // The icon offers the fallen hero as a target. It stays grey but keeps its full
        // brightness, and it can be touched again.
        fallen.Unit.IsShowTopIcon(true, EElementalStatus.GOOD);
        Host.Run(1);
        Shot("revival-target");
        Assert.True(ModelOf(fallen) is { Tint.R: > 0.99f, Grey: > 0.99f });
        Assert.Same(fallen.Owner, MouseManager.GetInstance()!.getTouch(chest));
        // A figure without an icon is dimmed to 140 of 255, about 0.55, while targets are offered.
        Assert.Equal(0x8C / 255f, ModelOf(bystander).Tint.R, tolerance: 0.01f);

        fallen.Unit.IsShowTopIcon(false, EElementalStatus.UNKNOWN);
        fallen.Revive();
        Host.Run(2);
        Assert.True(ModelOf(fallen) is { Fade: 1, Grey: < 0.001f, Animator.CurrentState: FigureStates.Idle });
        Assert.Equal(1, ModelOf(bystander).Tint.R, tolerance: 0.01f);
    }

    [Fact]
    public void TheFallenStayDownWhenTheBossComes()
    {
        using var battle = Start(110110, level: 60, Homura, Minamo, Suzuna).Begin();
        var fallen = Side(isFriend: true).Last();
        // Takes the HP away in the battle's logic and not just in the figure, so that the boss's
        // arrival meets a hero who is really dead.
        fallen.Unit.mUnitLogic.AddHP(-fallen.Unit.mUnitLogic.maxHP);
        battle.Manager.SetAutomatic(EBattleOperationMode.AUTOMATIC_MODE);

        battle.Until(() => Side(isFriend: false).Any(enemy => enemy is { IsBoss: true, IsStanding: true }));
        Assert.Equal(FigureStates.Die, ModelOf(fallen).Animator.CurrentState);
    }

    [Fact]
    public void ARevivalCutsADeathShort()
    {
        using var battle = StartManual(110101, level: 1, Minamo);
        var unit = Side(isFriend: true).Single();
        unit.Die();
        Host.Run(0.5);
        unit.Revive();
        // Runs on long enough for any rest of the interrupted death, such as a late fade, to show
        // itself.
        Host.Run(4);

        Assert.True(unit.IsStanding);
        Assert.Equal(1, ModelOf(unit).Fade);
    }

    [Fact]
    public void ASleeperSleepsUnderItsEffectUntilItWakes()
    {
        using var battle = Start(110610, level: 60, Yoru, Yoru + 1, Yoru + 2, Akari).Begin();
        battle.Manager.SetAutomatic(EBattleOperationMode.AUTOMATIC_MODE);
        UnitFigure? Sleeper() =>
            Stage.Figures.FirstOrDefault(figure => figure.Unit.ShownBuffs.Any(buff => buff is SleepSkillBuff));

        battle.Until(() => Sleeper() is { } unit && ModelOf(unit).Animator.CurrentState == FigureStates.Sleep);
        Assert.Contains("sleep", EffectsShown());

        // Waits for the running action to be over as well, so that the pause below holds the
        // battle before anybody can be put to sleep again.
        battle.Until(() => Sleeper() == null && battle.Manager.battleShow!.Current!.IsOver);
        battle.Manager.gamePause = true;
        Host.Run(0.4);
        Assert.DoesNotContain("sleep", EffectsShown());
    }

    [Fact]
    public void AWaitingStageAllocatesNothing()
    {
        using var battle = StartManual(110709, level: 70, Homura, Minamo, Suzuna, Yoru);
        battle.Hud.Owner.SetActive(false);
        // The first seconds may allocate, for instance when something is made on its first use.
        // Only the frames after them are measured.
        Host.Run(5);

        var before = GC.GetAllocatedBytesForCurrentThread();
        Host.StepFrames(120);
        // The counter covers this thread alone and never falls, so equal values mean that not a
        // single byte was allocated in 120 frames.
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Theory]
    [InlineData(1), InlineData(3), InlineData(6), InlineData(8)]
    public void EverybodyHasAPlaceInThePicture(int aSide)
    {
        // Goes through five heroes and then their next form, so that no id comes twice: i = 1
        // gives 200711, i = 5 gives 100712 and i = 6 gives 200712.
        var heroes = Enumerable.Range(0, aSide).Select(i => 100711 + i % 5 * 100000 + i / 5).ToList();
        BattleSetUp.Arena(BattleSetUp.Team(10, heroes), BattleSetUp.TeamOf(2, 10, heroes));
        using var battle = BattleTheatre.Start(Host).Begin();
        Host.Run(1.3);
        Shot($"formation-{aSide}");

        Assert.True(Stage.Owner.GetInTree<Stage>()!.Tint.R > 0.5f, "the arena has no tint and must not be black");
        // Takes the places where the figures belong and not where they are now, so a figure that
        // is still moving doesn't matter.
        var feet = Stage.Figures.Select(figure => Stage.Camera.Lens.WorldToScreen(figure.Home).AsVector2()).ToList();
        Assert.Equal(2 * aSide, feet.Distinct().Count());
        Assert.All(feet, foot => Assert.True(new Rect(110, 100, 916, 170).Contains(foot), $"{foot}"));
    }

    /// <summary>
    /// Plays the battle to its end in automatic mode and measures it on the way. The condition
    /// given to Until does the measuring, so it has side effects and is true only when there is a
    /// winner.
    /// </summary>
    private Watch PlayWatched(HeadlessBattle battle)
    {
        var watch = new Watch();
        var meter = new AreaMeter();
        var current = default(SkillEmitter);
        var began = 0.0;
        battle.Begin().Manager.SetAutomatic(EBattleOperationMode.AUTOMATIC_MODE);
        battle.Until(() =>
        {
            battle.FireUnionSkill();
            var action = battle.Manager.battleShow?.Current;
            if (action is not null && action != current)
            {
                current = action;
                began = Clock.Time;
            }

            // Counts only while the action is running. The pause between its end and the next
            // action doesn't make it longer.
            if (current is { IsOver: false }) watch.LongestAction = Math.Max(watch.LongestAction, Clock.Time - began);
            watch.Judge(current);
            watch.FarthestLean = Math.Max(watch.FarthestLean, Stage.Camera.Transform.LocalPosition.Z - StageLens.RestPosition.Z);
            // Measuring goes through all pictures of the frame, so it is done only in every tenth
            // one.
            if (Clock.FrameCount % 10 == 0) watch.MostLayers = Math.Max(watch.MostLayers, meter.Layers(Stage));
            return battle.IsWon is not null;
        });
        return watch;
    }

    /// <summary>
    /// Compares, for one action after another, the moment at which the logic hits with the moment
    /// at which the stage shows the strike. Judge has to be called again and again while an action
    /// runs, because it notes each moment when it first sees it.
    /// </summary>
    private sealed class Watch
    {
        private const double Leeway = 0.1;

        /// <summary>
        /// The action that has been dealt with, so that it isn't judged again while it stays the
        /// current one.
        /// </summary>
        private SkillEmitter? judged;
        private double? hitAt, seenAt;

        /// <summary>
        /// The actions that weren't seen to strike at the moment when they hit, or that ended before their performers had
        /// finished.
        /// </summary>
        public List<string> OutOfStep { get; } = [];

        public double LongestAction { get; set; }
        public float FarthestLean { get; set; }
        public float MostLayers { get; set; }

        public void Judge(SkillEmitter? action)
        {
            if (action is null || action == judged) return;
            // Only the first moment is kept. With several targets, the first one that no longer
            // awaits its hit sets the time.
            if (action.Targets.Any(target => !target.AwaitsHit)) hitAt ??= Clock.Time;
            if (Stage.Action is { HasLanded: true }) seenAt ??= Clock.Time;
            if (!action.IsOver) return;

            // The delay is null if either moment is missing, and then counts as not seen in time.
            // Seen at 3.25 and hit at 3.20 passes with 0.05, while 0.15 would be reported.
            var delay = seenAt - hitAt;
            var wasSeenInTime = delay is { } seconds && Math.Abs(seconds) < Leeway;
            var isAtIt = action.Performers
                .Any(unit => unit.unit3DModel?.Figure.Animator.CurrentState == action.Skill.actionAttack);
            // A performer who has fallen can't finish its move, so its action is excused.
            var hasFallen = action.Performers.Any(unit => unit.HasFallen);
            if ((!wasSeenInTime || isAtIt) && !hasFallen)
                OutOfStep.Add($"{action.Skill.name}: {delay:F2} s late, still at it: {isAtIt}");
            judged = action;
            // Both times must be cleared, or the next action would be measured against the moments
            // of this one.
            hitAt = null;
            seenAt = null;
        }
    }
}
