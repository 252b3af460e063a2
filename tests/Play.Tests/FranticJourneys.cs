namespace Yorunami.Play.Tests;

public sealed class FranticJourneys
{
    [Theory]
    [InlineData(0)]
    [InlineData(0.4)]
    public void ABurstOfTapsPaysOnce(double delay) => Journey.Play(game =>
    {
        game.StartAs(Prepared.PastTutorial);
        game.Line.Delay = delay;
        var (player, cap) = (DataManage.Player, DataManage.Player.StaminaCap);
        game.OpenMap();
        game.OpenDistrict(1);
        game.Tap("QuestSelectItem", times: 8);
        game.Tap("StartBattleBtn", times: 8);
        game.WaitForControls();
        Assert.Equal(cap - 5, player.missionEn);

        game.FightToResult();
        game.Wait(8);
        var (stamina, crystals) = (player.missionEn, player.coin);
        game.Tap("restartBtn", times: 8);
        game.Tap("StartBattleBtn", times: 8);
        game.WaitForControls();
        Assert.Equal(stamina - 5, player.missionEn);

        ValidateManager.CheckQuestAp(stamina);
        game.Tap("MessageBox/enterBtn", times: 8);
        game.Wait(3);
        Assert.Equal(crystals - DataManage.Parameters.fillMissionEnCost, player.coin);
    });
}
