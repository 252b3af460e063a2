using System.Text.Json.Nodes;

namespace Yorunami.Server.Tests;

/// <summary>
/// A test of live matches. Townspeople play through scripted seats, and the player <see cref="Me"/> is in the lobby.
/// </summary>
public abstract class PvpTest : ServerTest
{
    protected PvpTest(Townspeople townspeople = Townspeople.Absent) : base(townspeople)
    {
        Server.Settings = Server.Settings with { Seats = Seats };
        Server.Restart();
        LogInAgain();
        Me = new Contender(Server, Sora, level: 40);
    }

    protected ScriptedSeats Seats { get; } = new();

    protected Contender Me { get; set; }

    protected Contender Another(string name = "うみ") => new(Server, Join(name));

    protected static bool IsInvitation(JsonNode push) => (int)push["type"]! == 12;

    protected void Wait(double seconds) => Server.Advance(TimeSpan.FromSeconds(seconds));

    /// <summary>
    /// Brings two pairs of persons together for a match, which has still to begin. The first of them is <see cref="Me"/>, and the
    /// second is the partner.
    /// </summary>
    protected Contender[] FindFour()
    {
        Contender[] four = [Me, Another("うみ"), Another("かぜ"), Another("ほし")];
        Array.ForEach(four, each => each.FindPartner());
        Array.ForEach(four, each => each.FindRivals());
        Wait(0.1);
        Assert.All(four, each => Assert.Equal(["RivalsFound"], each.Heard()));
        return four;
    }

    /// <summary>Begins a match of <see cref="Me"/> and three townspeople.</summary>
    protected void BeginWithTownspeople()
    {
        Me.FindPartner();
        Wait(3.1);
        Me.FindRivals();
        Wait(3.1);
        Assert.Equal(["RivalsFound"], Me.Heard());
        Begin(Me);
    }

    /// <summary>Begins a match of <see cref="Me"/> and another person against two townspeople.</summary>
    protected void BeginWithAPersonAndTownspeople()
    {
        Contender[] two = [Me, Another()];
        Array.ForEach(two, each => each.FindPartner());
        Array.ForEach(two, each => each.FindRivals());
        Wait(3.1);
        Array.ForEach(two, each => each.Heard());
        Begin(two);
    }

    /// <summary>Begins the match for which these persons have found each other.</summary>
    protected Contender[] Begin(params Contender[] persons)
    {
        Array.ForEach(persons, each => each.Say(ApiPaths.PVP_READY));
        Wait(0.1);
        Assert.All(persons, each => Assert.Equal(["AllReady"], each.Heard()));
        return persons;
    }

    protected (int Wins, int Defeats, int Draws) CountsOf(int playerId)
    {
        var ever = Server.Read(playerId, player => player.State<PvpRecord>().Ever);
        return (ever.Wins, ever.Defeats, ever.Draws);
    }

    protected int MedalsOf(Contender who) => Server.Read(who.Id, player => player.Medals);
}
