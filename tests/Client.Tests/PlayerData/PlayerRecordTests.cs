/*
 * Pins down how the player's record and the system parameters are read: what an absent, null,
 * empty or unreadable value does, and which records may cause side effects. Updates go through
 * `Update`, as the server's do, and change the record that `LogIn` has filled; a `PlayerData`
 * decoded on its own stands for somebody else. Further tests cover the end of automatic battles
 * and the conditions that open a feature.
 */
namespace Yorunami.Client.Tests;

public sealed class PlayerRecordTests : PlayerTest
{
    [Fact]
    public void AbsentKeysKeepTheirValuesExceptForFive()
    {
        LogIn(new
        {
            totalCoin = "30", dailyLoginCount = 1, unitGridNum = 55, pvpRedWhite = 1, verificationCode = "SECRET", name = "Aoi",
            status = 70, expIncreaseRate = 2, goldIncreaseRate = "1.5", gaybarReceiveTime = 5, raidBossEnLastRecoveryTime = 5000,
        });
        Assert.Equal((2, 1.5f, PlayerStatus.ONLINE), (Player.expIncreaseRate, Player.goldIncreaseRate, Player.status));

        // Coins and box size aren't sent and stay. The five that fall back when absent are the
        // daily login count, both rates, the status and `gaybarReceiveTime`. A null name becomes
        // "", but a null colour and an empty verification code leave the old value.
        Update(new { playerMsg = new { name = (string?)null, pvpRedWhite = (int?)null, verificationCode = "" } });

        Assert.Equal((30, 0, 55, ""), (Player.coin, Player.loginBonusDailyCount, Player.unitGridNum, Player.name));
        Assert.Equal((EColourBattleType.WHITE, "SECRET"), (Player.colour, Player.verificationCode));
        Assert.Equal((1, 1, PlayerStatus.OFFLINE), (Player.expIncreaseRate, Player.goldIncreaseRate, Player.status));
        Assert.Equal((0, 10), (Player.gaybarReceiveTime, Player.raidBossEnLastRecoveryTime));
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(-1, false)]
    public void AutomaticBattlesLastUntilTheirEndByTheServersClock(int minutes, bool isAutomatic)
    {
        LogIn();
        var end = GlobalManager.GetInstance().NowDateTime.AddMinutes(minutes);
        // The end is stored in milliseconds since `GetTime(0)`, so the date has to be converted
        // the same way.
        Player.automaticBattleEnd = (long)(end - GlobalManager.GetTime(0)).TotalMilliseconds;
        Assert.Equal(isAutomatic, Player.IsAutomaticBattle());
    }

    [Fact]
    public void OnlyTheOwnRecordHasSideEffects()
    {
        LogIn();
        var heard = new List<string>();
        GlobalEvent.inst.AddEvent(GlobalEventType.OnRankUp, ranks => heard.Add($"{ranks[0]}>{ranks[1]}"));
        Listen(EngineEventType.PLAYER_UPDATE_ENERGY, stamina => heard.Add($"{stamina}"));

        // Id 8 isn't the player who logged in, so neither event is raised and the stored rank
        // stays at 1.
        new PlayerData().Decode(Json(new { playerId = 8, rank = 90, missionEn = 3 }));
        Assert.Equal((0, 1), (heard.Count, Preferences.GetInt("PlayerRank")));

        Update(new { playerMsg = new { rank = 2, missionEn = 60, experience = 180 } });
        // The rank is announced before the energy, whatever listens to both.
        Assert.Equal(["1>2", "60"], heard);
        Assert.Equal((2, true), (Preferences.GetInt("PlayerRank"), PresentBoxManager.GetInstance().isLevelUp));
        // Experience is a running total, and rank 1 ends at 100: 180 leaves 80 within rank 2,
        // which spans 250 - 100 = 150.
        Assert.Equal((80, 150), (Player.nowExp, Player.maxExp));
    }

    /// <summary>
    /// A condition is a chain of pairs, kind and value: 0 for a normal quest, 1 for a hard one, 2
    /// for a rank. An unknown kind such as 5 blocks nothing. In "0-110101-2-10" the quest is
    /// cleared, but rank 1 is below 10, so "10" is named.
    /// </summary>
    [Theory]
    [InlineData("", "")]
    [InlineData("0-0", "")]
    [InlineData("5-3", "")]
    [InlineData("0-110101-1-120101-2-1", "")]
    [InlineData("0-110101-2-10", "10")]
    [InlineData("0-110102", "normal")]
    [InlineData("1-120201", "hard")]
    public void AConditionNamesItsFirstUnmetRequirement(string condition, string missing)
    {
        Load<MChapter>(12, "0=1", "0=2");
        Load<MQuest>(59, "0=110102 1=1 4=normal 46=0|0|0");
        Load<MQuestHard>(59, "0=120101 1=1 46=0|0|0", "0=120201 1=2 4=hard 46=0|0|0");
        LogIn();
        object[] cleared = [new { type = 0, mQuestId = 110101 }, new { type = 1, mChapterId = 1, mQuestId = 120101 }];
        Update(new { npcBattleProcess = cleared });

        Assert.Equal(missing == "", PlayerData.IsOpen(condition, out string named, "Guild"));
        Assert.Equal((missing, missing == "" ? 0 : 1), (named, Boxes.Count));
        Assert.True(Player.isOpenAutomaticBattle);
    }

    [Fact]
    public void SystemParametersAreReadWholeOrNotAtAll()
    {
        var system = new SystemInfoData();
        var changes = new { gaybarRefreshTime = "05:00-21:30", fillRaidBossEnCost = "abc", arenaWaveInitSecond = 90 };
        system.ReadData(Parameters(changes));
        // The times are minutes since midnight: 5 × 60 = 300 and 21 × 60 + 30 = 1290.
        Assert.Equal([300, 1290], system.gaybarRefreshTimeS);
        // An unreadable number becomes 0, while absent optional values get their defaults.
        Assert.Equal((0, 9999, "0-0"), (system.fillRaidBossEnCost, system.maxFriendNum, system.societyCondition));

        var incomplete = Parameters();
        incomplete.Remove("raidBossEnRecoveryTimesPerPoint");
        Assert.Throws<KeyNotFoundException>(() => new SystemInfoData().ReadData(incomplete));
        // Still the 90 from the first reading: the one that failed has not passed anything on to
        // the arena.
        Assert.Equal(90, ArenaManager.GetInstance().nowTimer);
    }
}
