/*
 * Sends teams to the team update request as a client would and checks the reply's unitTeams or the
 * stored player afterwards. Sent writes one team as JSON text, and Save joins several of them into
 * one array, so a test can also slip in text that is no team. The tests build on what a new player
 * starts with: a default team numbered 0 for types 1, 2 and 3, holding A, B and C.
 */
namespace Yorunami.Server.Tests;

/// <summary>Saving teams, and what the server makes of those that are not sound.</summary>
public sealed class TeamRequestTests : ServerTest
{
    // The ids of the starting band's units, and of one that can only be used up in training.
    private const int A = 100001, B = 100002, C = 100003, Food = 100004;

    [Fact]
    public void TeamsAreStoredByKindAndNumberAndAllComeBackInOrder()
    {
        // Number 2 is sent before number 1 to show that the reply sorts them. Number 2 asks to be
        // the default, so the starting team (1, 0) gives that up, while types 2 and 3 keep theirs.
        var second = Save(Sent(1, 2, $"{B},,{A},", isDefault: 1, skills: $"7#{A},{B}|"), Sent(1, 1, $",{C},,", leader: A));

        var teams = second.Update["unitTeams"]!.AsArray();
        Assert.Equal([(1, 0), (1, 1), (1, 2), (2, 0), (3, 0)], teams.Select(team => ((int)team!["type"]!, (int)team["number"]!)));
        Assert.Equal([0, 0, 1, 1, 1], teams.Select(team => (int)team!["isDefault"]!));
        Assert.Equal([B, null, A, null], teams[2]!["details"]!.AsArray().Select(member => (int?)member?["unitId"]));
        // The leader sent for team (1, 1) is A, who is not in it, so its one member C leads
        // instead.
        Assert.Equal(($"7#{A},{B}|", C), ((string)teams[2]!["unionSkill"]!, (int)teams[1]!["leaderUnitId"]!));

        // Saving over a team must keep its teamId.
        var again = Save(Sent(1, 2, $"{A},,,", isDefault: 1)).Update["unitTeams"]!.AsArray();
        Assert.Equal(teams.Select(team => (int)team!["teamId"]!), again.Select(team => (int)team!["teamId"]!));
    }

    [Fact]
    public void AnEmptiedTeamGoesAndAnotherBecomesTheDefault()
    {
        // The quest default is emptied in the same save that brings number 3, which then takes its
        // place although it did not ask to. Type 3 has no other team, so it ends with no default.
        Save(Sent(1, 0, ",,,", isDefault: 1), Sent(1, 3, $"{A},,,"), Sent(3, 0, ",,,", isDefault: 1));

        Assert.Equal((3, null), Read(player => (player.DefaultTeam(TeamKind.Quest)!.Number, player.DefaultTeam(TeamKind.Arena))));
        Assert.NotNull(Save().Update["unitTeams"]);
    }

    [Fact]
    public void AUnitThatHasGoneMeanwhileLeavesItsPlaceAndItsUnionSkills()
    {
        Save(Sent(1, 1, $"999,{A},{B}", leader: 999, skills: $"7#999,{A}|8#{A},{B}|"));

        var team = Read(player => player.Teams.Find(team => team is { Kind: TeamKind.Quest, Number: 1 })!);
        Assert.Equal((A, $"8#{A},{B}|"), (team.LeaderId, team.UnionSkills));
        Assert.Equal([Team.Nobody, A, B], team.UnitIds);
    }

    /// <summary>
    /// The first rows have a type or number out of range. The row with B repeats type 1, number 1,
    /// which the test sends as well. Type 1 has room for four places and type 2 for three, so five
    /// and four are too many.
    /// </summary>
    public static TheoryData<string> Unsound =>
    [
        Sent(0, 0, $"{A}"), Sent(4, 0, $"{A}"), Sent(1, 4, $"{A}"), Sent(1, -1, $"{A}"), Sent(3, 1, $"{A}"),
        Sent(1, 1, $"{B}"),
        Sent(1, 0, $"{A},{A}"), Sent(1, 0, $"{A},x"), Sent(1, 0, $"{A},{Food}"),
        Sent(1, 0, $"{A},,,,"), Sent(2, 0, $"{A},,,"), Sent(1, 0, $"{A}", skills: "<b>"),
        Sent(1, 0, $"{A}", skills: new('1', 300)),
        "null", "{}", "{", """{"type":1,"number":0,"detailUnitIds":null}""",
    ];

    [Theory]
    [MemberData(nameof(Unsound))]
    public void OneUnsoundTeamRefusesTheWholeSave(string team)
    {
        // A sound team goes first, so it would be stored if teams were saved one by one.
        Assert.Equal(ApiInfoCode.BadRequest, Save(Sent(1, 1, $"{A}"), team).Code);
        Assert.Equal(3, Read(player => player.Teams.Count(stored => stored.Members.SequenceEqual([A, B, C]))));
        Assert.Equal(3, Read(player => player.Teams.Count));
    }

    [Fact]
    public void TheContestsOpenWithTheBandOfTheQuestsUnlessTheirTeamWasTouched()
    {
        var fourth = 0;
        Change(player => fourth = Server.Get<UnitBox>().AddUnit(player, 400711).Id);
        Save(Sent(1, 0, $"{C},{B},{A},{fourth}", isDefault: 1, skills: $"7#{C},{fourth}|"));
        Assert.Equal([A, B, C], TeamOf(TeamKind.Arena).Members);

        RankUp();
        // The arena takes all four units, but the Pvp team holds three. The fourth unit is left
        // out there, and the union skill that names it goes too.
        Assert.Equal(($"7#{C},{fourth}|", ""), (TeamOf(TeamKind.Arena).UnionSkills, TeamOf(TeamKind.Pvp).UnionSkills));
        Assert.Equal([C, B, A, fourth], TeamOf(TeamKind.Arena).Members);
        Assert.Equal([C, B, A], TeamOf(TeamKind.Pvp).Members);

        // From here on the arena team is the player's own, so a further rank must not copy the
        // quest team over it.
        Save(Sent(3, 0, $"{B},,,", isDefault: 1));
        RankUp();
        Assert.Equal([B], TeamOf(TeamKind.Arena).Members);

        Team TeamOf(TeamKind kind) => Read(player => player.DefaultTeam(kind)!);

        void RankUp() => Change(player =>
        {
            player.Rank = Math.Max(player.Rank + 1, Unlocks.RankFor(Unlock.Arena));
            Server.Get<Merits>().Reach(player, Merit.Rank, player.Rank);
        });
    }

    // A team as a client sends it.
    // units: The ids of the units, with a comma after each place.
    private static string Sent(int type, int number, string units, int isDefault = 0, int leader = 0, string skills = "") =>
        $$"""{"type":{{type}},"isDefault":{{isDefault}},"number":{{number}},"leaderUnitId":{{leader}},"""
        + $"\"unionSkill\":\"{skills}\",\"detailUnitIds\":\"{units}\"}}";

    private Reply Save(params string[] teams) =>
        Sora.Ask(ApiPaths.UNITY_TEAM_UPDATE, new { teams = $"[{string.Join(',', teams)}]" });
}
