using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>A program that stands still, as on a slow disk or a busy machine, while a live match goes its way.</summary>
public sealed class StandstillJourneys
{
    /// <summary>The clients give up, and what they reported may never be read.</summary>
    [Fact]
    public void AMatchCountsThoughTheServerStoodStillAtItsEnd() => Journey.Play(game =>
    {
        game.StartAt("pvp-lobby");
        var partner = game.InviteAFriend();
        partner.Do(other => other.Tap("acceptBtn"));
        partner.Do(other => other.GetReady());
        game.GetReady();
        game.PlayAlong();
        partner.Do(other => other.PlayAlong());
        game.Wait(20);
        game.Server.IsStill = true;
        game.WaitUntil(() => BattleManage.GetInstance() is PVPBattleManage { Queue.isGameOver: true }, seconds: 110);
        game.Wait(20);
        game.Server.IsStill = false;
        game.Wait(20);
        game.Host.Errors.Clear();
        partner.Do(other => other.Host.Errors.Clear());

        Assert.Equal((7, 1), (Counted(game.Account), Counted(partner.Account)));

        int Counted(PreparedAccount account) => game.Server.Read(account.PlayerId, player =>
            player.Find<PvpRecord>() is { Ever: var ever } ? ever.Wins + ever.Defeats + ever.Draws : 0);
    });
}
