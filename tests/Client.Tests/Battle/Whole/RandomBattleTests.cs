/*
 * Plays seeded battles to game over with random taps on the way, then compares the state of the
 * units with their views. A battle that ends at the defeat panel is revived once and played on
 * before the checks. BarCanvas collects the views whose bar was shown at zero, so that dead units
 * missing from it can be counted.
 */
using Yorunami.ServerRig;

namespace Yorunami.Client.Tests;

/// <summary>Tests that every battle ends, with random teams, random quests and a player who taps at anything.</summary>
public sealed class RandomBattleTests : BattleTest
{
    private static readonly int Battles = LongRun.IsOn ? 3000 : 60;

    [Fact]
    public void WhateverThePlayerTapsTheBattleEndsAndWhatIsShownIsTrue()
    {
        var quests = MasterDataManage.All<MQuest>().Select(quest => quest.id).ToList();
        var unseen = 0;
        for (var seed = 0; seed < Battles; seed++)
        {
            Chance.Seed(seed);
            BattleSetUp.Quest(Chance.Pick(quests), RandomPlayer.PickTeam(level: Chance.Range(1, 70)), seed);
            var emptied = new HashSet<BattleHero>();
            Open(scene => scene.Add<BarCanvas>().Emptied = emptied);

            PlayToTheEnd();
            if (Ending?.Kind == BattleEndingKind.DefeatPanel)
            {
                Manager.ResurrectionAllFriends();
                PlayToTheEnd();
            }

            Assert.All(Battle.IsWon == true ? Enemies : Heroes, unit => Assert.True(unit.IsDead, $"Battle {seed}: {unit}"));
            Assert.All(Heroes.Concat(Enemies), unit => Assert.Equal(unit.IsDead, ViewOf(unit).HasFallen));
            unseen += Heroes.Concat(Enemies).Count(unit => unit.IsDead && !emptied.Contains(ViewOf(unit)));
            Battle.Dispose();
        }

        Assert.Equal(0, unseen);
    }

    private void PlayToTheEnd()
    {
        // The condition does more than test: whenever Until evaluates it, it may change the mode
        // and tap before it reports the end.
        Battle.Until(() =>
        {
            if (Chance.Range(0, 300) == 0)
            {
                Manager.SetAutomatic((EBattleOperationMode)Chance.Range(1, 4));
                HeadlessBattle.Touch(Chance.Pick(Heroes));
            }

            RandomPlayer.Tap(Battle);
            return Manager.isGameOver;
        });
        // Gives falls and HP bars time to finish, since the checks compare them with the units'
        // final state.
        Host.Run(4);
    }

    // A canvas that notes the units whose HP bar was seen to become empty.
    private sealed class BarCanvas : SilentCanvas
    {
        public HashSet<BattleHero> Emptied { get; set; } = [];

        public override void ShowHpChange(BattleHero unit, HpChange change)
        {
            if (unit.ShownHp == 0) Emptied.Add(unit);
        }
    }
}
