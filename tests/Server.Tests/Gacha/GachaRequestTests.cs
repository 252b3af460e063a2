/*
 * Sends draw requests as Sora and compares her belongings, the reply and the stored records before
 * and after. Fund sets what she can pay with, Draw sends the request, and Belongings takes a
 * snapshot that can be compared as a whole. Tests of limits in time move Server.Now, and those of
 * the tutorial's free draw reset its record first. The last test leaves requests aside and asks
 * the Lottery itself for many series, to measure its odds.
 */
namespace Yorunami.Server.Tests;

/// <summary>Drawing units in the gachas: what it costs, what comes, and who may.</summary>
public sealed class GachaRequestTests : ServerTest
{
    private const int Single = 1, Series = 2, Start = 3, Points = 4, Red = 5, RedPostcard = 30001;
    private const string One = ApiPaths.GACHA_REQUEST, Ten = ApiPaths.GACHA_REQUEST_Multiple;
    private const string Guided = ApiPaths.GACHA_REQUEST_FOR_TUTORIAL;

    /// <summary>
    /// A player without an entry for the postcard counts as having none.
    /// </summary>
    private (int Crystals, int Points, int Postcards, int Units) Belongings =>
        Read(player => (player.Crystals, player.GachaPoints, player.Items.GetValueOrDefault(RedPostcard), player.Units.Count));

    [Theory]
    [InlineData(One, Single, 300, 0, 0, 1)]
    [InlineData(Ten, Series, 3000, 0, 0, 10)]
    [InlineData(One, Start, 150, 0, 0, 1)]
    [InlineData(One, Points, 0, 100, 0, 1)]
    [InlineData(One, Red, 0, 0, 1, 1)]
    public void ADrawTakesExactlyItsPrice(string path, int gacha, int crystals, int points, int postcards, int units)
    {
        // Funds one less than the price, such as 299 crystals for 300; Max keeps the currencies
        // that are not asked for at 0 instead of -1. No postcards is already one too few.
        Fund(Math.Max(crystals - 1, 0), Math.Max(points - 1, 0), 0);
        var before = Belongings;
        Assert.Equal(crystals > 0 ? ApiInfoCode.TooFewCrystals : ApiInfoCode.TooFew, Draw(path, gacha).Code);
        Assert.Equal(before, Belongings);

        Fund(crystals, points, postcards);
        var reply = Draw(path, gacha);

        // The funds were set to the exact price, so a right payment leaves zero of each.
        Assert.Equal((0, 0, 0, before.Units + units), Belongings);
        // A single draw answers with one object and a series with an array, so anything but an
        // array counts as one unit.
        Assert.Equal(units, reply.Answer["gachaUnit"] is System.Text.Json.Nodes.JsonArray list ? list.Count : 1);
        // The update lists the whole box, old units included, and not just the new ones.
        Assert.Equal(before.Units + units, reply.Update["playerUnits"]!.AsArray().Count);
        // The total also shows that the refused draw before was not counted.
        Assert.Equal(units, Read(player => Merits.Total(player, Merit.UnitDrawn)));
    }

    [Theory]
    [InlineData(One, Single)]
    [InlineData(Ten, Series)]
    public void WhatADrawHasBroughtIsToldAtEachLoginUntilItHasBeenSeen(string path, int gacha)
    {
        Fund(9000, 0, 0);
        Draw(path, gacha);
        // The newest units stand at the end of the box, in the order in which they were drawn.
        var drawn = Read(player => player.Units.TakeLast(gacha == Series ? 10 : 1).Select(unit => unit.MasterId).ToList());

        // A second login tells the same again, so being told does not count as having seen it.
        for (var times = 0; times < 2; times++)
            Assert.Equal(drawn, LogInAgain().Answer["lastDraw"]!.AsArray().Select(id => (int)id!));
        // A resumed login leaves the draw out although it is still unseen, so this null does not
        // mean that it was marked as seen.
        using var resumed = new BareClient(Server) { Mark = Sora.Mark };
        Assert.Null(resumed.LogIn(Sora.PlayerId, Sora.AccountCode, isResumed: true).Answer["lastDraw"]);

        // The request names the time since which the greeting has been due, as the server holds
        // it.
        var since = Read(player => Greetings.DueSince(player, Greeting.LastDraw));
        resumed.Demand(ApiPaths.GREETING_SEEN, new { greeting = Greeting.LastDraw, since });
        Assert.Null(LogInAgain().Answer["lastDraw"]);
    }

    [Theory]
    [InlineData(Ten, Single, 10, ApiInfoCode.BadRequest)]
    [InlineData(One, Series, 10, ApiInfoCode.BadRequest)]
    [InlineData(One, 99, 10, ApiInfoCode.BadRequest)]
    [InlineData(One, Single, 0, ApiInfoCode.BoxFull)]
    [InlineData(Ten, Series, 9, ApiInfoCode.BoxFull)]
    public void ARefusedDrawChangesNothing(string path, int gacha, int freePlaces, string code)
    {
        Fund(9000, 0, 0);
        // The box is set relative to what it holds. With 9 free places a series of ten is refused
        // whole, and not cut down to nine.
        Change(player => player.UnitBoxSize = player.Units.Count + freePlaces);
        var before = Belongings;

        // The tuple is evaluated from left to right, so Belongings is read after the draw was
        // refused.
        Assert.Equal((code, before), (Draw(path, gacha).Code, Belongings));
    }

    [Fact]
    public void TheStartGachaHasThreeDraws()
    {
        Fund(9000, 0, 0);

        // The replies give the draws that are left. Three cost 450 of the 9000 crystals, so the
        // fourth is not refused for want of money.
        Assert.Equal([2, 1, 0], Enumerable.Range(0, 3).Select(_ => (int)Draw(One, Start).Player["beginnerGachaCount"]!).ToList());
        Assert.Equal(ApiInfoCode.NotNow, Draw(One, Start).Code);
    }

    [Fact]
    public void TheStartGachaClosesAfterThreeDays()
    {
        Fund(9000, 0, 0);
        // One second before 72 hours the gacha is open, and at 72 hours exactly it is closed. Two
        // draws are left by then, so the time alone refuses the second request.
        Server.Now += TimeSpan.FromHours(72) - TimeSpan.FromSeconds(1);
        Assert.Equal(ApiInfoCode.SUCCESS, Draw(One, Start).Code);

        Server.Now += TimeSpan.FromSeconds(1);
        Assert.Equal(ApiInfoCode.NotNow, Draw(One, Start).Code);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheDrawOfTheTutorialIsATreatOnceAndWaitsForWhoeverWasRefusedIt(bool isFinished)
    {
        Fund(300, 0, 0);
        Change(player =>
        {
            // A full box makes the first request fail, which must not use up the free draw.
            player.UnitBoxSize = player.Units.Count;
            player.State<GachaRecord>().HadTreat = false;
            player.Set(new TutorialProgress());
        });
        Assert.Equal(ApiInfoCode.BoxFull, Draw(Guided, Start).Code);
        Change(player => player.UnitBoxSize = 100);
        // In one case the tutorial ends between the refusal and the next try, and the draw must
        // still be free.
        if (isFinished) Change(player => player.State<TutorialProgress>().Reach(TutorialSteps.Finished, Now));

        var first = Draw(Guided, Start);
        Assert.Equal(300, Belongings.Crystals);
        // The free draw costs no crystals and does not count against the three of the start gacha.
        Assert.Equal((3, 0), ((int)first.Player["beginnerGachaCount"]!, (int)first.Player["hasTreat"]!));

        // The same request is now an ordinary draw: it takes one of the three and 150 of the 300
        // crystals.
        Assert.Equal(2, (int)Draw(Guided, Start).Player["beginnerGachaCount"]!);
        Assert.Equal(150, Belongings.Crystals);
    }

    [Theory]
    [InlineData(Series, ApiInfoCode.TooFewCrystals)]
    [InlineData(Red, ApiInfoCode.TooFew)]
    public void TheTreatIsOneDrawForCrystalsAndNothingDearer(int gacha, string code)
    {
        Fund(0, 0, 0);
        Change(player => player.State<GachaRecord>().HadTreat = false);

        // The refused request must come first. If it used up the free draw, the single draw after
        // it would fail, as Sora has no crystals.
        Assert.Equal([code, ApiInfoCode.SUCCESS], [Draw(Guided, gacha).Code, Draw(Guided, Single).Code]);
    }

    [Fact]
    public void ASeriesWithoutFourStarsHasItsLastDrawnAgainAmongTheRare()
    {
        // A fixed seed gives the same draws on each run, so the narrow ranges below cannot fail by
        // chance.
        Server.Get<Dice>().Random = new Random(3);
        var lottery = Server.Get<Lottery>();
        var gacha = Server.Get<GachaTables>().Gachas[Series];

        var series = Enumerable.Range(0, 10_000).Select(_ => lottery.Draw(gacha).ConvertAll(StarsOf)).ToList();

        Assert.All(series, stars => Assert.InRange(stars.Max(), 4, 5));

        // The share of five stars among the first nine units, and where the last was drawn again.
        Assert.InRange(series.Average(stars => stars[..9].Count(each => each == 5)) / 9, 0.028, 0.032);
        // Takes the series whose first nine units all have three stars. The mean of ones and zeros
        // is the share of five stars in the tenth place, about 15 in 100 against 3 in 100 among
        // the first nine.
        var drawnAgain = series.FindAll(stars => stars[..9].Max() == 3);
        Assert.InRange(drawnAgain.Average(stars => stars[9] == 5 ? 1 : 0), 0.12, 0.18);

        int StarsOf(int masterId) => Server.Get<CoreTables>().Forms[masterId].Rarity.Stars;
    }

    private Reply Draw(string path, int gachaId) => Sora.Ask(path, new { playerId = $"{Sora.PlayerId}", gachaId });

    // Gives the player exactly so much to pay with.
    private void Fund(int crystals, int points, int postcards) => Change(player =>
    {
        // Sets the amounts instead of adding to them, and clears the paid crystals, so that
        // nothing from before can help to pay.
        player.FreeCrystals = crystals;
        player.PaidCrystals = 0;
        player.GachaPoints = points;
        player.Items[RedPostcard] = postcards;
    });
}
