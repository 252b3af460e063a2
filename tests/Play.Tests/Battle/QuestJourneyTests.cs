/*
 * Takes a new player through the first quests by taps, from the home screen through battle and
 * result and back home, with pictures taken on the way. Gold and stamina are noted at the start
 * and compared later, so nothing else may change them in between.
 */
namespace Yorunami.Play.Tests;

/// <summary>Quests from the home screen to the result and back, against the server.</summary>
public sealed class QuestJourneyTests
{
    private static BattleManage Battle => BattleManage.GetInstance()!;

    [Fact]
    public void ANewPlayerWinsTheFirstQuestsAndComesHomeRicher() => Journey.Play(game =>
    {
        game.StartAsNewPlayer();
        var (gold, stamina) = (DataManage.Player.gold, DataManage.Player.missionEn);
        game.Tap("questBtn");
        game.WaitUntil(() => game.CanTap("1-1/startBtn"));
        game.Wait(0.3);
        game.Shot("quest-chooser");
        // The second quest stays shut until the first is won.
        Assert.False(game.CanTap("1-2/startBtn"));

        game.Tap("1-1/startBtn");
        game.WaitFor<WaveTitle>();
        game.Wait(0.8);
        game.Shot("battle-wave");
        game.WaitForControls();
        Assert.Equal(stamina - 5, DataManage.Player.missionEn);
        game.Tap("SpeedBtn");
        // In the very first quest the speed button changes nothing yet.
        Assert.Equal(1, Clock.Scale);

        game.FightUntil<FloatingText>();
        game.Wait(0.15);
        game.Shot("battle-first-blow");
        game.FightUntil<EndingBanner>();
        game.Wait(1.5);
        game.Shot("battle-victory");
        var sheet = game.FightToResult();
        game.Wait(3);
        game.Shot("battle-result");
        // The sheet must show just what the player's gold has grown by, with grouped digits.
        Assert.Equal($"+{DataManage.Player.gold - gold:N0}", sheet.gold.Value);
        Assert.NotEmpty(sheet.firstRewards.Children);

        game.Tap("nextBtn");
        game.WaitForControls();
        game.WaitForText("1-2");
        game.Tap("SpeedBtn");
        game.Tap("SpeedBtn");
        Assert.Equal(2, Clock.Scale);
        game.Tap("AutoBtn");
        Assert.Equal(EBattleOperationMode.AUTOMATIC_MODE, Battle.battleOperationMode);
        game.Wait(1);
        game.Shot("battle-auto");
        game.FightToResult();
        game.Tap("myPageBtn");
        game.WaitForHome();

        game.StartQuest("1-3");
        // The speed chosen in the quest before still holds in a new one.
        Assert.Equal(2, Clock.Scale);
    });
}
