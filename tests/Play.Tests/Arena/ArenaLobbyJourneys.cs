/*
 * Checks the arena's lobby against a server whose ranking, points and tickets are arranged
 * beforehand. Most tests come in through Enter, which sets the number of rivals and the player's
 * own points, and then turn tabs or pull the list past its end to change pages. The ranking comes
 * in pages of fifty, so the numbers of rivals are chosen around that limit. The tests of tickets
 * arrange the time of the last refill instead and let the game's clock run.
 */
namespace Yorunami.Play.Tests;

/// <summary>The arena's lobby: its ranking, rewards, team and tickets.</summary>
public sealed class ArenaLobbyJourneys
{
    // The time in which a ticket comes back, but for 100 seconds.
    private const int AlmostATicketInMilliseconds = 1_700_000;

    [Fact]
    public void PullingTheListTurnsToTheFiftyFirstPlaceAndBack() => Journey.Play(game =>
    {
        // Fifty rivals with more points put the player in 51st place, alone on the second page.
        var lobby = Enter(game, rivals: 50, points: 10);
        Assert.Equal(Enumerable.Range(1, 50), lobby.Ranking.Entries.Select(player => player.rank));
        // The first three rows carry no number as text, so the first to show is 4.
        Assert.Equal(["", "", "", "4"], Rows(lobby).Take(4).Select(row => row.rankTxt.Value));
        var first = lobby.podium.names[0].Value;

        Pull(game, lobby, toNext: true);
        var own = Assert.Single(Rows(lobby));
        // The podium keeps the leaders of the first page while the second is shown.
        Assert.Equal(("51", true, first), (own.rankTxt.Value, own.selfBg.ActiveSelf, lobby.podium.names[0].Value));

        // The second page is not full, so nothing can follow it and a further pull must not ask
        // the server.
        var asked = game.Line.Requests.Count;
        Pull(game, lobby, toNext: true);
        Assert.Equal(asked, game.Line.Requests.Count);

        Pull(game, lobby, toNext: false);
        Assert.Equal(50, lobby.Ranking.Entries.Count);

        // The tab of the own place goes straight to the second page. Pulling back from there must
        // load the first page, though it was not the way in.
        game.Tap("tabBtn02");
        game.WaitUntil(() => lobby.Ranking.Entries.Count == 1);
        Pull(game, lobby, toNext: false);
        Assert.Equal(first, Rows(lobby)[0].nameTxt.Value);
    });

    [Fact]
    public void WhoFoughtSinceTheLobbyWasOpenedStandsInTheRankingToo() => Journey.Play(game =>
    {
        var lobby = Enter(game, rivals: 0, points: 10);
        game.Arrange(draft => ArenaCareer.FillTheRanking(draft, 20));
        // Changing to another tab and back makes the lobby ask for the ranking again; twenty new
        // rivals push the player from first to 21st place.
        game.Tap("tabBtn04");
        game.Tap("tabBtn01");
        game.Wait(1);

        Assert.Equal(Enumerable.Range(1, 21), lobby.Ranking.Entries.Select(player => player.rank));
        Assert.StartsWith("今週 21位", lobby.ownPlaceTxt.Value);
    });

    [Fact]
    public void AfterTheWeeksSettlementTheOpenLobbyIsAboutTheNextOne() => Journey.Play(game =>
    {
        // 12:00 UTC is 21:00 at UTC+9. Two hours later the week has been settled, and the open
        // lobby must notice that without a tap.
        DateTimeOffset sundayAtNine = new(2026, 4, 5, 12, 0, 0, TimeSpan.Zero);
        game.Server.Now = sundayAtNine;
        game.Host.StartDate = sundayAtNine.UtcDateTime;
        var lobby = Enter(game, rivals: 20, points: 10);
        game.WaitForText("今週 21位");

        game.Host.StartDate += TimeSpan.FromHours(2);

        game.WaitForText(LanguageManager.Get("arenaNoPlace"));
        Assert.Empty(lobby.Ranking.Entries);
    });

    [Fact]
    public void TheFormerRowsStayUntilThoseAroundTheOwnPlaceAreThere() => Journey.Play(game =>
    {
        Enter(game, rivals: 40, points: 2410);
        game.Wait(1);
        // Keeps the lowest number of rows seen in any frame. It starts after the first list has
        // settled, so that only the change of tabs counts; a list that was emptied while the
        // answer was on its way would bring it to 0.
        var fewest = int.MaxValue;
        game.EveryFrame(() => fewest = Math.Min(fewest, game.All<ArenaRankListItem>().Count()));
        game.Tap("tabBtn02");
        game.WaitUntil(() => game.All<ArenaRankListItem>().Any(row => row.selfBg.ActiveSelf));
        Assert.InRange(fewest, 5, 50);
    });

    [Fact]
    public void AFullLastPageLeadsOnOnceSomebodyElseHasFought() => Journey.Play(game =>
    {
        // With 49 rivals the player is the 50th, so the page is full and doesn't tell whether
        // another follows. The pull that finds nothing must leave the list as it is.
        var lobby = Enter(game, rivals: 49, points: 10);
        Pull(game, lobby, toNext: true);
        Assert.Equal(50, lobby.Ranking.Entries.Count);

        // With one rival more the player is 51st, and the same list now has a second page that
        // holds only their row.
        game.Arrange(draft => ArenaCareer.FillTheRanking(draft, 50));
        Pull(game, lobby, toNext: true);
        Pull(game, lobby, toNext: true);
        Assert.Equal(51, Assert.Single(Rows(lobby)).data!.rank);
    });

    [Theory]
    [InlineData(99_999)]
    [InlineData(2410)]
    [InlineData(10)]
    public void TheOwnPlaceIsInSightAndTheListStaysThere(int points) => Journey.Play(game =>
    {
        var lobby = Enter(game, rivals: 49, points);
        game.Tap("tabBtn02");
        game.Wait(2);

        var own = Rows(lobby).Single(row => row.selfBg.ActiveSelf);
        var window = lobby.rankScrollPanel.Viewport!.ScreenRect;
        Assert.True(own.Owner.IsActive && window.Contains(own.Transform.ScreenRect.Centre));
        // Scrolling to a place at either end of the list could be taken for a pull. The last
        // request is still the one for the own place, so no page was turned.
        Assert.Equal(ApiPaths.ARENA_QUERY_SELF_RANK, game.Line.Requests.Last(request => request.Path.StartsWith("/arena")).Path);
    });

    /// <summary>
    /// Without rivals the player is first, yet 499 points reach only the lowest tier and 99 none: a
    /// tier asks for points as well as a place. With 60 rivals, 3000 points are enough for the
    /// first fifty.
    /// </summary>
    [Theory]
    [InlineData(0, 5000, "3位以内")]
    [InlineData(0, 499, "9,999位以内")]
    [InlineData(60, 3000, "50位以内")]
    [InlineData(0, 99, null)]
    public void OnlyTheBestTierThatIsReachedIsMarked(int rivals, int points, string? tier) => Journey.Play(game =>
    {
        Enter(game, rivals, points);
        game.Tap("tabBtn03");
        game.WaitFor<ArenaRewardListItem>();

        // SingleOrDefault throws if two rows are marked, and gives null if none is, as the last
        // case expects.
        Assert.Equal(tier, game.All<ArenaRewardListItem>().SingleOrDefault(row => row.isSelfTxt.ActiveSelf)?.rankTxt.Value);
    });

    [Fact]
    public void ATeamThatWasEmptiedIsAskedForAndItsNewMemberShows() => Journey.Play(game =>
    {
        game.StartAt("arena-team");
        for (var place = 3; place >= 0; place--) game.Tap($"place{place}");
        game.Tap("ArenaTeamUI/CloseBtn");
        game.Tap("StartBtn");
        game.Answer("meiyoubianduishifouyaosheding");
        game.Tap("UnitListAndHorizontal/item_5");
        var chosen = Assert.Single(game.Find<ArenaTeamUI>()!.nowUnitPanel.GetNowPageData());
        game.Tap("ArenaTeamUI/CloseBtn");
        game.WaitForControl("StartBtn");

        // An empty place is -1. The new member must be alone in the lobby's team and the leader on
        // the server.
        Assert.Equal([chosen.unitId, -1, -1, -1], game.Find<ArenaStandbyUI>()!.unitItemList.Select(icon => icon.unitId));
        Assert.Equal(chosen.unitId, game.Server.Read(game.Account.PlayerId, Server.ArenaTeam.LeaderOf)!.Id);
        // Starting with an empty team must ask for one and not send a fight to the server.
        Assert.DoesNotContain(game.Line.Requests, request => request.Path == ApiPaths.ARENA_START_BATTLE);
    });

    [Fact]
    public void WithoutATicketTheStartOffersFive() => Journey.Play(game =>
    {
        game.StartAt("arena-empty", stop => stop.Arranged(draft => draft.Player.ArenaEnergy = new(0, draft.Now)));
        game.Tap("StartBtn");
        // Two questions in turn: whether to buy, and whether to pay the price. Only after the
        // second do the five tickets arrive.
        game.Answer("zhandounengliangbuzhushifougoumai");
        game.Answer("quedingyaoshiyongxgeshuijinlaihuifunengliangma");
        game.WaitForText("5/10");

        Assert.Equal(5, game.Find<ArenaStandbyUI>()!.tickets.Count(ticket => ticket.Alpha == 1));
    });

    [Fact]
    public void ATicketThatComesBackWhileTheLobbyIsOpenPaysForAFight() => Journey.Play(game =>
    {
        // No tickets, and the last refill 1,700 seconds ago. A ticket takes 1,800, so the next is
        // 100 seconds away, within the 120 that the test waits.
        game.StartAt("arena-empty", stop => stop.Arranged(
            draft => draft.Player.ArenaEnergy = new(0, draft.Now - AlmostATicketInMilliseconds)));
        game.WaitForText("0/10");
        game.Wait(1);
        var isHeldUp = false;
        // The ticket must come back without the waiting panel getting in the player's way.
        game.EveryFrame(() => isHeldUp |= SceneConstant.waitPanle.Owner.IsActive);
        game.WaitForText("1/10", seconds: 120);
        Assert.False(isHeldUp);
        game.Tap("StartBtn");
        // The request shows that the start accepts the new ticket and does not offer to sell any.
        game.WaitUntil(() => game.Line.Requests.Any(request => request.Path == ApiPaths.ARENA_START_BATTLE));
    });

    [Fact]
    public void ATicketThatComesBackShowsAtHomeToo() => Journey.Play(game =>
    {
        game.StartAs(Prepared.MidGame, draft => draft.Player.ArenaEnergy = new(9, draft.Now - AlmostATicketInMilliseconds));
        game.WaitForText("9/10");
        game.WaitForText("10/10", seconds: 120);
    });

    /// <summary>
    /// Opens the lobby with this many rivals and points for the player, and returns once the first
    /// row of the ranking is there. The data is arranged before the lobby opens, so its first
    /// answer already holds it.
    /// </summary>
    private static ArenaStandbyUI Enter(Journey game, int rivals, int points)
    {
        game.StartAt("arena-empty", stop => stop.Arranged(draft =>
        {
            ArenaCareer.FillTheRanking(draft, rivals);
            ArenaCareer.Score(draft, points);
        }));
        game.WaitFor<ArenaRankListItem>();
        return game.Find<ArenaStandbyUI>()!;
    }

    /// <summary>
    /// A list of the rows at the moment of the call; after a pull or a change of tabs it has to be
    /// asked for again.
    /// </summary>
    private static List<ArenaRankListItem> Rows(ArenaStandbyUI lobby) => [.. lobby.Ranking.Shown];

    /// <summary>
    /// Turns a page as a player would. The list is first brought to its end, 0 for the bottom and 1
    /// for the top, because only a drag beyond the end turns the page; the wait leaves time for the
    /// answer.
    /// </summary>
    private static void Pull(Journey game, ArenaStandbyUI lobby, bool toNext)
    {
        lobby.rankScrollPanel.ScrollTo(Axis.Vertical, toNext ? 0 : 1);
        game.Drag("rankScrollPanel", new Vector2(0, toNext ? 200 : -200));
        game.Wait(2);
    }
}
