/*
 * Tests the recovery of energy over time, along with the texts, the arena's closing hour and the
 * shutdown notice that depend on the same clock. A login hands the last recovery time and the
 * seconds per point to `GameTimeManager`; after that, `Host.Step` or `Host.Sleep` moves the clock
 * and the tests read points and countdown. What counts is the time elapsed since the last tick,
 * not how often somebody looks. Energy above its cap is kept but doesn't grow.
 */
namespace Yorunami.Client.Tests;

public sealed class StaminaTests : PlayerTest
{
    public StaminaTests()
    {
        SceneConstant.routineHost = new SceneObject("Routines").Add<GameCoroutine>();
        Host.Provide<IHttpDriver>(new NoAnswer());
    }

    private static GameTimeManager Timer => GameTimeManager.GetInstance();

    /// <summary>
    /// 250 s hold three steps of 72, so 5 becomes 8; 34 s of the next step are gone and 38 remain.
    /// 49 stops at the cap of 50, and 60 is above it and stays. A last tick in the future takes
    /// nothing away and starts a full step.
    /// </summary>
    [Theory]
    [InlineData(5, 250, 72, 8, 38)]
    [InlineData(5, 250, 300, 5, 50)]
    [InlineData(49, 250, 72, 50, 38)]
    [InlineData(60, 250, 72, 60, 38)]
    [InlineData(5, -500, 72, 5, 72)]
    public void TheLoginCreditsWhatIsDueOnceAndTakesNothing(int stamina, int sinceTick, int step, int expected, int countdown)
    {
        LogIn(
            new { missionEn = stamina, missionEnLastRecoveryTime = Now - sinceTick * 1000 },
            new { missionEnRecoveryTimesPerPoint = step });

        Assert.Equal((countdown, expected, expected < 50), (Timer.GetApRecoverySeconds(), Player.missionEn, Timer.IsApTiming));
    }

    [Fact]
    public void PointsFallDueOnTheServersBeatHoweverRarelyOneLooks()
    {
        LogIn(new { missionEn = 5, missionEnLastRecoveryTime = Now - 100_000 });

        // At login 100 s have passed: one point is credited and 28 s carry over, so 44 remain. The
        // steps that follow keep to this beat: 150 s bring two points and leave 6 s over, hence
        // 66.
        Assert.Equal((1, 6), After(43));
        Assert.Equal((72, 7), After(1));
        Assert.Equal((66, 9), After(150));
        Assert.Equal((72, 10), After(66));
        Assert.Equal(50, After(9000).Stamina);
        Assert.False(Timer.IsApTiming);

        (int, int Stamina) After(int seconds)
        {
            Host.Step(seconds);
            return (Timer.GetApRecoverySeconds(), Player.missionEn);
        }
    }

    [Fact]
    public void WhatRecoversOrIsAnnouncedGoesOnWhileTheDeviceSleeps()
    {
        LogIn(new { missionEn = 5, missionEnLastRecoveryTime = Now });
        EngineEventManager.Post(EngineEventType.SERVER_CLOSE, Json(new { content = new { startTime = Now + 1_000_000 } }));
        Host.Sleep(1000);

        // 1000 s are 13 steps of 72 with 64 s left over: 5 + 13 = 18, and 8 s until the next
        // point.
        Assert.Equal((8, 18), (Timer.GetApRecoverySeconds(), Player.missionEn));
        Assert.Single(Boxes);
    }

    [Fact]
    public void OnlyALoginSetsHowLongAPointTakes()
    {
        Update(new { playerMsg = new { playerId = Me, rank = 1 } });
        Timer.Init();
        // New parameters alone don't change a timer that is already set up; only `Init` reads the
        // step again.
        Store.systemInfoData = new SystemInfoData { missionEnRecoveryTimesPerPoint = 300 };
        Timer.CheckRecovery();
        Assert.Equal(72, Timer.ApChangeStepTime);

        Timer.Init();
        Assert.Equal(300, Timer.ApChangeStepTime);
    }

    [Fact]
    public void ANewRankRaisesTheCap()
    {
        LogIn();
        Update(new { playerMsg = new { rank = 2 } });

        // 50 was full at rank 1 but is short of 60, so the timer has to start again.
        Assert.Equal((60, true), (Timer.maxAp, Timer.IsApTiming));
    }

    [Fact]
    public void TheTimeUntilAnEnergyIsFullCountsItsMissingPoints()
    {
        LogIn(new { missionEn = 45, arenaEn = 8 });

        // The last tick is the login itself, so whole steps are counted: 5 points missing to 50,
        // and 2 in the arena.
        Assert.Equal((5 * 72, 2 * 3600), (Store.getPowerSecound(), Store.getArenaPowerSecound()));
    }

    [Fact]
    public void AStoppedTimerRunsAgainOnlyWhileItsEnergyIsShort()
    {
        LogIn(new { missionEn = 45, arenaEn = 8 });
        Timer.StopApRecoveryTimer();
        Timer.StopAERecoveryTimer();
        Assert.Equal((false, false), (Timer.IsApTiming, Timer.IsAETiming));

        Player.arenaEn = Timer.maxAe;
        Timer.RefreshTimerState();

        Assert.Equal((true, false), (Timer.IsApTiming, Timer.IsAETiming));
    }

    [Fact]
    public void RaidEnergyRecoversToItsMaximumButKeepsARefill()
    {
        var energy = EnManager.GetInstance().GetEn(EnManager.EnType.raidEn);
        energy.Set(3, force: true);
        Host.Step(1000);
        // 1000 s are two steps of 360 with 280 s left over, which leaves 80.
        Assert.Equal((5, 80), (energy.Update().curValue, energy.surReciverTime));

        LogIn(new { raidBossEn = 12 });
        Host.Step(1000);
        // The energy fetched before the login shows the new value too, so it may be held across
        // logins. Above the maximum there is no countdown.
        Assert.Equal((12, 0), (energy.Update().curValue, energy.surReciverTime));
    }

    /// <summary>
    /// The window ends at 23:00 and opens when no more than 60 whole minutes are left: at 21:59:01
    /// it is 60 minutes and 59 seconds, at 21:58:59 already 61 minutes. The last row is a Saturday.
    /// </summary>
    [Theory]
    [InlineData("2026-04-05 21:58:59", 0)]
    [InlineData("2026-04-05 21:59:01", 60)]
    [InlineData("2026-04-05 22:30", 30)]
    [InlineData("2026-04-05 23:00", 0)]
    [InlineData("2026-04-04 22:30", 0)]
    public void TheArenaSettlesInSundaysLastButOneHour(string now, int minutesLeft)
    {
        SetServerClock(now);
        Assert.Equal(minutesLeft, Timer.ArenaIsOpen());
    }

    /// <summary>
    /// Minutes run on past the hour, hours stop at 99:59:59, and days are only shown from the first
    /// one on: 360000 s are 100 hours, or 4 days and 4 hours.
    /// </summary>
    [Theory]
    [InlineData(605, "10:05", "00:10:05", "00:10")]
    [InlineData(90061, "1501:01", "25:01:01", "1日 01:01")]
    [InlineData(360000, "6000:00", "99:59:59", "4日 04:00")]
    public void TimeTexts(int seconds, string minutes, string hours, string days)
    {
        Assert.Equal(minutes, GameTimeManager.GetTimeNumToString(seconds));
        Assert.Equal(hours, GameTimeManager.GetTimeNumToString_Hour(seconds));
        Assert.Equal(days, GameTimeManager.GetTimeNumToString_Day(seconds));
    }

    [Fact]
    public void OnlyTheLatestAnnouncedCloseGetsItsNoticeFiveSecondsAhead()
    {
        LogIn();
        EngineEventManager.Post(EngineEventType.SERVER_CLOSE, Json(new { content = new { startTime = Now + 10_000 } }));
        EngineEventManager.Post(EngineEventType.SERVER_CLOSE, Json(new { content = new { startTime = Now + 60_000 } }));

        // The second announcement replaces the first, whose notice would have come after 5 s. The
        // remaining one is due at 55 s, between these two steps.
        Host.Step(54);
        Assert.Empty(Boxes);
        Host.Step(1.5);
        Assert.True(Assert.Single(Boxes).isShowCommonBg);
    }
}
