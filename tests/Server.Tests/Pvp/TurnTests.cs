/*
 * Plays matches between persons and checks who gets the turn, whose commands are passed on and
 * when a player is put out. In the array from FindFour, Me comes first, then the partner, then the
 * two rivals. Heard hands out only what has come since its last call, so the order of these calls
 * decides what each assertion sees. The time limits are tested by waiting to just before or just
 * after them.
 */
namespace Yorunami.Server.Tests;

/// <summary>Who may act in a live match, and what happens when somebody is gone or stands still.</summary>
public sealed class TurnTests : PvpTest
{
    private const string AskForTurn = ApiPaths.PVP_BATTLE_ADD_BATTLE_QUEUE;

    [Fact]
    public void TurnsGoOneAtATimeInTheOrderAskedAndOnlyTheHolderIsHeard()
    {
        var four = Begin(FindFour());
        var partner = four[1];
        var rival = four[2];
        Array.ForEach([rival, Me, partner], each => each.Say(AskForTurn));
        // Me is only second in the queue. Neither the command nor the death status may reach
        // anybody or move the turn.
        Me.Command(Me.Id, Me.Leader);
        Me.Say(ApiPaths.PVP_SEND_DEATH_STATUS);
        Assert.Equal([[], [], ["Turn"], []], four.Select(each => each.Heard()));

        // A command goes to all but its sender and ends the turn, so Me is next. A death status
        // from the holder also hands the turn on, but is not passed to the others.
        var command = rival.Command(rival.Id, rival.Leader);
        Assert.Equal([[command, "Turn"], [command], [], [command]], four.Select(each => each.Heard()));
        Me.Say(ApiPaths.PVP_SEND_DEATH_STATUS);
        Assert.Equal([[], ["Turn"], [], []], four.Select(each => each.Heard()));
    }

    /// <param name="owner">In whose name the command is given.</param>
    /// <param name="units">Whose leaders are to attack.</param>
    [Theory]
    [InlineData("partner", "me partner", false, true)]
    [InlineData("partner", "partner", true, true)]
    [InlineData("partner", "partner", false, false)]
    [InlineData("me", "rival", false, false)]
    [InlineData("rival", "me", false, false)]
    [InlineData("me", "me rival", false, false)]
    [InlineData("me", "", false, false)]
    public void ACommandIsForOnesOwnUnitsOrTheSenderIsOut(
        string owner, string units, bool hasPartnerLeft, bool isPassedOn)
    {
        var four = Begin(FindFour());
        var by = new Dictionary<string, Contender> { ["me"] = Me, ["partner"] = four[1], ["rival"] = four[2] };
        // The partner's units may attack without the sender's only once the partner has left.
        // While both play, a joint attack in the partner's name is allowed if the sender's leader
        // is in it.
        if (hasPartnerLeft) four[1].Withdraw();
        // Takes away what the rival has heard so far, such as the partner's Escape, so that only
        // the outcome of the command is compared.
        four[2].Heard();
        Me.Say(AskForTurn);
        var attackers = units.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(name => by[name].Leader);
        var command = Me.Command(by[owner].Id, [.. attackers]);

        Assert.Equal([isPassedOn ? command : $"Escape {Me.Id}"], four[2].Heard());
        Assert.Equal(isPassedOn, Me.Pvp.IsOpen);
    }

    [Theory]
    [InlineData("says goodbye", 0.1)]
    [InlineData("closes", 0.1)]
    [InlineData("opens another connection", 0.1)]
    [InlineData("stalls", 20.1)]
    public void OneWhoIsGoneWithTheTurnFreesItAndIsBookedADefeatWithoutPay(string deed, double seconds)
    {
        var four = Begin(FindFour());
        // Me asks twice, so a second request is still waiting when Me goes. It must go too, or the
        // rival would not get the turn.
        Array.ForEach([Me, Me, four[2]], each => each.Say(AskForTurn));
        if (deed == "says goodbye") Me.Withdraw();
        // After a goodbye the connection closes as well, yet the rival may hear only one Escape.
        if (deed != "stalls") Me.Pvp.Dispose();
        // A new connection with the right key does not win the place back.
        if (deed == "opens another connection") Me.Main.Beside().Tell(AskForTurn, new { playerId = Me.Id, redisKey = Me.Key });
        Wait(seconds);

        Assert.Equal([$"Escape {Me.Id}", "Turn"], four[2].Heard());
        Assert.False(Me.Pvp.IsOpen);
        four[2].Command(four[2].Id, four[2].Leader);
        Assert.Equal(ApiInfoCode.MatchForfeited, Me.End(isWin: true).Code);
        Assert.Equal(((0, 1, 0), 0), (CountsOf(Me.Id), MedalsOf(Me)));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void OneWhoNeverGetsReadyHoldsNobodyUpAndTheOthersHearOfItWhenTheyListen(bool closes)
    {
        var four = FindFour();
        if (closes) Me.Pvp.Dispose();
        Array.ForEach(four[1..3], each => each.Say(ApiPaths.PVP_READY));
        // The partner names the last player in its own message. This must not count as that
        // player's being ready.
        four[1].Pvp.Tell(ApiPaths.PVP_READY, new { playerId = four[3].Id, redisKey = four[1].Key });
        Wait(29);
        // Pushes are held back for one who is not ready yet, even Me's Escape. They come in order,
        // before AllReady.
        Assert.Empty(four[3].Heard());
        four[3].Say(ApiPaths.PVP_READY);
        Wait(1.1);

        Assert.All(four[1..], each => Assert.Equal([$"Escape {Me.Id}", "AllReady"], each.Heard()));
    }

    [Fact]
    public void AgainstASideThatHasLeftOneWinsWithoutABattle()
    {
        var four = FindFour();
        Array.ForEach(four[2..], each => each.Withdraw());
        Array.ForEach(four[..2], each => each.Say(ApiPaths.PVP_READY));

        Assert.Equal([$"Escape {four[2].Id}", $"Escape {four[3].Id}"], Me.Heard());
        Assert.Equal(30, (int)Me.End(isWin: true).Answer["pvpResult"]!["pvpCoin"]!);
    }

    [Fact]
    public void OneWhoseProgramStandsStillInTheBattleIsOutAfterTenSeconds()
    {
        var four = Begin(FindFour());
        // The connection stays open but no longer answers. Me does not hold the turn, so the 20 s
        // for a turn play no part: the limit lies between 9 and 11 s.
        Me.Pvp.End.AnswersProbes = false;
        Wait(9);
        Assert.True(Me.Pvp.IsOpen);
        Wait(2);
        Assert.Equal((false, $"Escape {Me.Id}"), (Me.Pvp.IsOpen, four[2].Heard().Single()));
    }

    [Fact]
    public void ASleepOfTheMachineCostsNobodyTheMatch()
    {
        var four = Begin(FindFour());
        Me.Say(AskForTurn);
        Server.Sleep(TimeSpan.FromMinutes(15));
        Wait(1);
        Assert.Equal([["Turn"], [], [], []], four.Select(each => each.Heard()));
    }

    [Fact]
    public void AServerThatStoodStillItselfPutsNobodyOut()
    {
        var four = Begin(FindFour());
        Me.Say(AskForTurn);
        // The clock jumps by 25 s at once, past the limits for a turn and for a silent connection,
        // and still Me keeps the turn.
        Server.Now += TimeSpan.FromSeconds(25);
        Wait(1);
        Assert.Equal([["Turn"], [], [], []], four.Select(each => each.Heard()));
    }

    [Fact]
    public void OneWhoHasFinishedMayCloseAndOneWhoNeverFinishesIsLetGo()
    {
        var umi = Another();
        Array.ForEach([Me, umi], each => each.FindRival());
        Array.ForEach([Me, umi], each => each.Heard());
        Begin(Me, umi);
        Me.Say(AskForTurn);
        umi.Say(AskForTurn);
        Me.Say(ApiPaths.PVP_BATTLE_FINISH);
        Me.Pvp.Dispose();
        // No Escape comes before the turn, because Me had finished before closing.
        Assert.Equal(["Turn"], umi.Heard());

        // Hands the turn on, so that the limit for a turn is not what closes the connection.
        umi.Say(ApiPaths.PVP_SEND_DEATH_STATUS);
        Wait(151);
        Assert.False(umi.Pvp.IsOpen);

        // A match of one against one is practice, and is not counted.
        Assert.Equal(((0, 0, 0), ApiInfoCode.NoBattle), (CountsOf(umi.Id), Me.End(isWin: true).Code));
    }
}
