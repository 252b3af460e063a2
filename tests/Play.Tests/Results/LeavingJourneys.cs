/*
 * Leaves a result by one of its buttons and watches what covers the screen meanwhile. The first
 * test looks at the moment when the result goes, the second at each frame until the map is there.
 */
namespace Yorunami.Play.Tests;

/// <summary>The way from a fight's end back to the city.</summary>
public sealed class LeavingJourneys
{
    // If the result went earlier, the stage would flash up, where the fallen still lie.
    [Theory]
    [InlineData(typeof(BattleResultPanelScript), "result-next", "worldMapBtn")]
    [InlineData(typeof(ArenaResultUI), "arena-lost", "okBtn")]
    [InlineData(typeof(RaidBattleResult), "raid-result", "ok")]
    [InlineData(typeof(PVPUI2v2BattleResultUI), "pvp-duel-result", "endBtn")]
    [InlineData(typeof(PVPUI2v2BattleResultUI), "pvp-result", "rePlayBtn")]
    public void AResultStaysInSightUntilTheLoadingScreenCoversIt(Type view, string stop, string wayOut) => Journey.Play(game =>
    {
        game.StartAt(stop);
        // The type is known only at run time, so the view is picked from all views; Single fails
        // if there are two.
        var result = game.All<GameView>().Single(view.IsInstanceOfType);
        game.Tap(wayOut);

        game.WaitUntil(() => !result.Owner.IsActive);
        Assert.True(SceneConstant.changeSceneLoading.CoversAll);
    });

    [Fact]
    public void TheCurtainOfTheNextPageNeverHidesTheLoadingScreenForAMoment() => Journey.Play(game =>
    {
        game.StartAt("result-next");
        game.EveryFrame(() =>
        {
            var sightings = Sighting.All();
            var loading = LastOf(sightings, SceneConstant.changeSceneLoading);
            // A layer out of sight has index -1, so nothing is checked while the loading screen is
            // absent. With loading at 5, a curtain at 7 fails and one at 3 passes.
            Assert.False(loading >= 0 && LastOf(sightings, SceneConstant.changePageLoading) > loading);
        });
        game.Tap("worldMapBtn");
        game.WaitForMap();

        static int LastOf(List<Sighting> sightings, Component layer) =>
            sightings.FindLastIndex(each => each.Graphic.Owner.IsWithin(layer.Owner));
    });
}
