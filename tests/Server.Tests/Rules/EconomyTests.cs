/*
 * Gives rewards to a test player and takes prices away, then checks the stored player, the update
 * in the next reply or the code of a refusal. Expected values build on what a new player owns,
 * such as 300 free crystals, 10,000 gold and 6 units, so a change to that start changes many
 * numbers here. Later tests cover what hangs on the same state: energies, boosts, boxes, teams and
 * unlocks. The last ones turn to townspeople, the reward tables and the word filter.
 */
using static Yorunami.Protocol.ApiInfoCode;
using static Yorunami.Server.Tests.NumberedCodes;

namespace Yorunami.Server.Tests;

/// <summary>
/// Giving things to players and taking them. A reward is written as "type-id-amount", with "|" between several ones.
/// </summary>
public sealed class EconomyTests() : ServerTest
{
    private const long Hour = 3_600_000;

    private Economy Economy => Server.Get<Economy>();

    /// <summary>
    /// The first row would overflow an int and has to stop at its highest value. Types 79 and 82
    /// both add to the 300 free crystals, while 63 counts only in the total. An item 30007 adds 5
    /// places to the 100 for units: 41 of them would make 305, but 300 is the limit.
    /// </summary>
    [Theory]
    [InlineData("64-0-5|64-0-2147483647", "gold", int.MaxValue)]
    [InlineData("79-0-5|82-0-20|63-0-100", "freeCoin", 325)]
    [InlineData("79-0-5|82-0-20|63-0-100", "totalCoin", 425)]
    [InlineData("67-0-5", "gachaPt", 5)]
    [InlineData("68-0-5", "redwhiteCoin", 5)]
    [InlineData("61-0-5", "missionEn", 35)]
    [InlineData("62-0-5000", "arenaEn", 999)]
    [InlineData("30-30007-2", "unitGridNum", 110)]
    [InlineData("30-30007-41", "unitGridNum", 300)]
    public void ARewardReachesThePlayersRecord(string reward, string key, int expected)
    {
        Give(reward);
        var update = NextReply().Update;

        Assert.Equal(expected, (int)update["playerMsg"]![key]!);
        // Even the item 30007 is used up at once, so no list of items needs to be sent.
        Assert.Null(update["playerItems"]);
    }

    [Theory]
    [InlineData("10-200211-2", "playerUnits", "^200211^")]
    [InlineData("10-200211-2", "heldUnits", "200211")]
    [InlineData("20-20002-1", "playerDiscs", "^20002^")]
    [InlineData("30-30020-3|30-30020-4", "playerItems", "30020^7")]
    [InlineData("80-0-12", "dropEventShopCoin", "12")]
    public void ARewardBringsTheListThatItHasChanged(string reward, string key, string expected)
    {
        Give(reward);
        Assert.Contains(expected, NextReply().Update[key]!.ToJsonString());
    }

    [Theory]
    [InlineData("64-0-10005", TooLittleGold)]
    [InlineData("79-0-305", TooFewCrystals)]
    [InlineData("67-0-5", TooFew)]
    [InlineData("68-0-5", TooFew)]
    [InlineData("80-0-5", TooFew)]
    [InlineData("30-30001-5", TooFew)]
    [InlineData("30-30020-5", TooFewMaterials)]
    [InlineData("61-0-35", TooLittleStamina)]
    [InlineData("62-0-15", TooFew)]
    public void APriceIsRefusedWithItsOwnCodeUntilAllOfItIsThere(string text, string code)
    {
        var price = Gift.Parse(text)[0];
        // With 4 more the player is one short: 10,004 gold against a price of 10,005. The next one
        // makes it exact, and after paying not even 1 is left.
        Change(player => Economy.Give(player, price with { Amount = 4 }));
        Assert.Equal(code, CodeOf(player => Economy.Pay(player, price)));

        Change(player => Economy.Give(player, price with { Amount = 1 }));
        Assert.Equal(SUCCESS, CodeOf(player => Economy.Pay(player, price)));
        Assert.Equal(code, CodeOf(player => Economy.Pay(player, price with { Amount = 1 })));
    }

    [Fact]
    public void FreeCrystalsGoFirst()
    {
        Give("63-0-100");
        Change(player => Economy.Pay(player, Gift.Crystals(310)));
        // The 300 free crystals are used up first, and the remaining 10 come out of the 100 paid
        // ones.
        Assert.Equal((0, 90), Read(player => (player.FreeCrystals, player.PaidCrystals)));
    }

    [Fact]
    public void PenlightsComeBackUpToTheirCapAndAreRefilledOnlyBelowIt()
    {
        var energies = Server.Get<Energies>();
        Assert.Equal(TooFew, CodeOf(player => energies.Spend(player, EnergyKind.Raid, 6)));
        Server.Now += TimeSpan.FromMinutes(11);
        Change(player => energies.Spend(player, EnergyKind.Raid, 6));
        Server.Now += TimeSpan.FromMinutes(1);
        Assert.Equal(1, Read(player => energies.PointsOf(player, EnergyKind.Raid)));

        Change(player => Economy.Refill(player, EnergyKind.Raid));
        // A whole day adds nothing above the cap of 10, so the second refill is refused. The 250
        // crystals show that only one was charged.
        Server.Now += TimeSpan.FromDays(1);
        Assert.Equal(AlreadyFull, CodeOf(player => Economy.Refill(player, EnergyKind.Raid)));
        Assert.Equal((10, 250), Read(player => (energies.PointsOf(player, EnergyKind.Raid), player.Crystals)));
    }

    /// <summary>
    /// From 3 points stamina rises to the cap, which is read after the new rank is reached; 500 are
    /// already above it and stay.
    /// </summary>
    [Theory]
    [InlineData(3)]
    [InlineData(500)]
    public void ANewRankFillsStaminaAndTakesNoSurplus(int before)
    {
        var energies = Server.Get<Energies>();
        Change(player => player.Stamina = new(before, Now));
        Give("66-0-999");
        Assert.Equal(
            Read(player => Math.Max(before, energies.CapOf(player, EnergyKind.Stamina))),
            Read(player => energies.PointsOf(player, EnergyKind.Stamina)));
    }

    [Fact]
    public void BoostsAddUpAndOneThatRunsAtAQuestsStartDoublesIt()
    {
        // GiveOnRequest starts the boosts at once, whereas a plain Give would leave them in the
        // mail. Two of the same kind add up, so 1 and 2 make three hours.
        Change(player => Gift.Parse("30-30008-1|30-30008-2|30-30009-1").ForEach(boost => Economy.GiveOnRequest(player, boost)));
        var record = NextReply().Player;
        Assert.Equal((Now + 3 * Hour, Now + Hour), ((long)record["expIncreaseEnd"]!, (long)record["goldIncreaseEnd"]!));

        // The gold boost ends at this moment, while the one for experience still has two hours to
        // run.
        Server.Now += TimeSpan.FromHours(1);
        var units = Read(player => $"{player.MainUnitId}");
        var start = Sora.Ask(ApiPaths.BATTLE_START_NPC, new { questId = 110101, difficulty = 0, units });
        var enemies = start.Answer["quest"]!["waves"]![0]!["enemys"]!.AsArray();
        // Now the experience boost is over too. It still doubles the reward, because what ran at
        // the quest's start decides; the gold stays single.
        Server.Now += TimeSpan.FromHours(2);
        var end = Sora.Ask(ApiPaths.BATTLE_VICTORY_NPC).Answer["battleEnd"]!;
        Assert.Equal(2 * enemies.Sum(enemy => (int)enemy!["killExp"]!), (int)end["unitExp"]!);
        Assert.Equal(enemies.Sum(enemy => (int)enemy!["dropGold"]!), (int)end["drop"]!["dropGold"]!);
    }

    /// <summary>
    /// With no places left to add, each item 30007 turns into 50 crystals. Energy stops at 999:
    /// stamina of 994 takes 5 of 30, and 25 wait; arena energy of 10 takes 989 of 1,000, and 11
    /// wait. A boost waits until the player asks for it.
    /// </summary>
    [Theory]
    [InlineData("30-30007-3", "79-0-150")]
    [InlineData("61-0-30", "61-0-25")]
    [InlineData("62-0-1000", "62-0-11")]
    [InlineData("30-30009-1", "30-30009-1")]
    public void WhatHasNoEffectOrNoneThatWasAskedForWaitsInTheMail(string reward, string kept)
    {
        Change(player =>
        {
            player.UnitBoxSize = UnitBox.MostUnitPlaces;
            player.Stamina = new(994, Now);
            Economy.Give(player, Gift.Parse(reward));
        });

        Assert.Equal(Gift.Parse(kept).Single(), Read(player => player.State<MailBox>().Mails[^1].Gift));
        Assert.True(Read(player => player.GoldBoostEnd < Now));
    }

    /// <param name="code">Whether there is room for the reward.</param>
    /// <param name="quest">Whether a quest can start.</param>
    [Theory]
    [InlineData("10-200211-92", "10-200211-1|10-200211-1", SUCCESS, SUCCESS)]
    [InlineData("10-200211-93", "10-200211-1|10-200211-1", BoxFull, SUCCESS)]
    [InlineData("10-200211-95", "20-20001-199|64-0-1", SUCCESS, BoxFull)]
    [InlineData("20-20001-199", "20-20001-1", BoxFull, SUCCESS)]
    [InlineData("20-20001-200", "64-0-1", SUCCESS, BoxFull)]
    public void RoomIsNeededForAllThatComesAndAQuestWaitsForOverfullBoxes(
        string before, string reward, string code, string quest)
    {
        // Give may overfill a box; only the checks below refuse. The player starts with 6 units
        // and 1 disc, and the limits are 100 and 200. So 92 more units leave room for two, and 93
        // do not. A box that is just full still lets a quest start, and one with too many units
        // does not stop discs from coming.
        Give(before);
        Assert.Equal(code, CodeOf(player => UnitBox.RequireRoom(player, Gift.Parse(reward))));
        Assert.Equal(quest, CodeOf(UnitBox.RequireWithinLimits));
    }

    [Fact]
    public void LockedMainAndTeamUnitsStayAndAnotherLeavesItsDiscsBehind()
    {
        Change(player =>
        {
            player.Units[3].IsLocked = true;
            player.MainUnitId = player.Units[4].Id;
            player.Discs[0].UnitId = player.Units[5].Id;
            player.Discs[0].Slot = 1;
        });

        var box = Server.Get<UnitBox>();
        // Tries a team's unit, the locked one, the main one and a free one, in that order. The
        // refusals leave the list as it is, so the indexes stay right until the last removal.
        // ToList runs them all before the units are counted.
        var codes = Enumerable.Range(2, 4).Select(at => CodeOf(player => box.Remove(player, player.Units[at]))).ToList();
        Assert.Equal([UnitProtected, UnitProtected, UnitProtected, SUCCESS], codes);
        Assert.Equal((5, null, null), Read(player => (player.Units.Count, player.Discs[0].UnitId, player.Discs[0].Slot)));
    }

    [Fact]
    public void ATeamKeepsItsEmptyPlacesAndItsLeader()
    {
        List<int> places = [Team.Nobody, 100001, Team.Nobody, 100002];
        Change(player => player.Teams[0] = player.Teams[0] with { UnitIds = places, LeaderId = 100002 });
        var team = NextReply().Update["unitTeams"]![0]!;

        Assert.Equal(100002, (int)team["leaderUnitId"]!);
        // Positions count from 0 and empty places are sent as null, so nobody moves up. The leader
        // may stand in any place, here the last.
        Assert.Equal([null, 1, null, 3], team["details"]!.AsArray().Select(member => (int?)member?["position"]));
    }

    [Theory]
    [InlineData("JoiningGuild", 4, 0, "societyCondition", "2-4")]
    [InlineData("Arena", 6, 0, "arenaPvpRankCondition", "6")]
    [InlineData("FoundingGuild", 8, 0, "societyCreateCondition", "2-8")]
    [InlineData("NightStall", 1, 110410, "gaybarCondition", "0-110410")]
    public void AnUnlockOpensWhenItsParameterSays(string name, int rank, int quest, string key, string condition)
    {
        Assert.Equal(condition, $"{LogInAgain().Model["SYSTEM_INFO"]!["sysParameter"]![key]}");
        if (quest == 0)
        {
            // The refusal is tried first, because TryWith adds to the player's progress and does
            // not take anything out again.
            Assert.Equal(NotNow, TryWith(rank - 1, quest));
            Assert.Equal(SUCCESS, TryWith(rank, quest));
        }
        else
        {
            Assert.Equal(NotNow, TryWith(rank, quest - 1));
            Assert.Equal(SUCCESS, TryWith(rank, quest));
        }

        string TryWith(int playersRank, int lastQuest) => CodeOf(player =>
        {
            player.Rank = playersRank;
            player.Progress.Add(new QuestProgress { QuestId = lastQuest });
            Unlocks.Require(player, Enum.Parse<Unlock>(name));
        });
    }

    [Fact]
    public void ATownspersonPaysWithEnergyAloneAndKeepsNothing()
    {
        Server.Do(() =>
        {
            var mike = Server.Get<PlayerStore>().Add(50001, "ミケ");
            Economy.Give(mike, Gift.Parse("64-0-5|66-0-9999|10-200211-1"));
            Economy.Pay(mike, Gift.Gold(50_000));
            Economy.Pay(mike, new Gift(GiftKind.ArenaEnergy, 0, 1));
            // The gold, the experience and the unit leave no trace, and the price of 50,000 gold
            // is met without any. Only the arena energy goes down, from 10 to 9.
            Assert.Equal((0, 1, 0, 9), (mike.Gold, mike.Rank, mike.Units.Count, mike.ArenaEnergy.Points));
        });

        // Townspeople's names are taken for players as well.
        Assert.Equal(NameTaken, Sora.Ask(ApiPaths.PLAYER_CHECK_USER_NAME, new { name = "ミケ" }).Code);
    }

    /// <summary>
    /// Needs no assertion: a reward that Give cannot handle would fail the test by its exception.
    /// </summary>
    [Fact]
    public void EveryRewardOfTheTablesCanBeGiven() =>
        Change(player => Economy.Give(player, Server.Get<CoreTables>().Rewards.SelectMany(reward => reward)));

    /// <summary>
    /// Blanks within a forbidden word do not hide it, but the same characters pass when they only
    /// begin a longer word, as in the third row. The sign "^" is refused by itself; it also
    /// separates the fields in the lists sent to the client.
    /// </summary>
    [Theory]
    [InlineData("こんばんは", SUCCESS)]
    [InlineData("もう 死 ね", UnusableText)]
    [InlineData("夜は死ねない", SUCCESS)]
    [InlineData("公式の運営も、てんきもいいね", SUCCESS)]
    [InlineData("a^b", UnusableText)]
    public void TheWordFilterSeesThroughBlanks(string text, string code) =>
        Assert.Equal(code, CodeOf(_ => Server.Get<WordFilter>().RequireUsable(text)));

    private void Give(string reward) => Change(player => Economy.Give(player, Gift.Parse(reward)));
}
