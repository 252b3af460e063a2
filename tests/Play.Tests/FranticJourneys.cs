/*
 * Plays a quest start, a retry and a stamina refill with eight taps on a button, and checks that
 * each costs its price a single time. The theory's values set the line's delay, so the burst is
 * tried without and with a lag.
 */
namespace Yorunami.Play.Tests;

/// <summary>An impatient player who taps each button eight times.</summary>
public sealed class FranticJourneys
{
    [Theory]
    [InlineData(0)]
    [InlineData(0.4)]
    public void ABurstOfTapsPaysOnce(double delay) => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.Line.Delay = delay;
        var player = DataManage.Player;
        var cap = player.StaminaCap;
        game.OpenMap();
        game.OpenDistrict(1);
        game.Tap("QuestSelectItem", times: 8);
        game.Tap("StartBattleBtn", times: 8);
        game.WaitForControls();
        Assert.Equal(cap - 5, player.missionEn);

        game.FightToResult();
        game.Wait(8);
        var stamina = player.missionEn;
        var crystals = player.coin;
        game.Tap("restartBtn", times: 8);
        game.Tap("StartBattleBtn", times: 8);
        game.WaitForControls();
        Assert.Equal(stamina - 5, player.missionEn);

        // Asks for 5 more stamina than is left, which brings up the refill box.
        ValidateManager.CheckQuestAp(stamina);
        game.Tap("MessageBox/enterBtn", times: 8);
        game.Wait(3);
        Assert.Equal(crystals - DataManage.Parameters.fillMissionEnCost, player.coin);
    });
}
