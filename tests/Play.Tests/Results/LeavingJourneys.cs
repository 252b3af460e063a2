namespace Yorunami.Play.Tests;

/// <summary>The way from a fight's end back to the city.</summary>
public sealed class LeavingJourneys
{
    /// <summary>Else the stage flashes up, where the fallen still lie.</summary>
    [Theory]
    [InlineData(typeof(BattleResultPanelScript), "result-next", "worldMapBtn")]
    [InlineData(typeof(ArenaResultUI), "arena-lost", "okBtn")]
    [InlineData(typeof(RaidBattleResult), "raid-result", "ok")]
    [InlineData(typeof(PVPUI2v2BattleResultUI), "pvp-duel-result", "endBtn")]
    [InlineData(typeof(PVPUI2v2BattleResultUI), "pvp-result", "rePlayBtn")]
    public void AResultStaysInSightUntilTheLoadingScreenCoversIt(Type view, string stop, string wayOut) => Journey.Play(game =>
    {
        game.StartAt(stop);
        var result = game.All<GameView>().Single(view.IsInstanceOfType);
        game.Tap(wayOut);

        game.WaitUntil(() => !result.Owner.IsActive);
        Assert.True(SceneConstant.changeSceneLoading.CoversAll);
    });
}
