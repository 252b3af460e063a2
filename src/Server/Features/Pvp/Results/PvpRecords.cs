namespace Yorunami.Server;

/// <summary>What a match of two against two counts for, and what it pays.</summary>
internal sealed class PvpRecords(
    Camps camps, WeekCounts week, Economy economy, Merits merits, PostOffice post, GameTables tables, CoreTables core) : Feature
{
    public const string Section = "pvpRecord";

    public const int PaidMatchesADay = 10, MedalsOfAWin = 30, MedalsOtherwise = 10, PointsOfAWin = 10;

    private ILookup<int, int> RewardsByWins =>
        field ??= tables.Grouped("Pvp/m_pvp_wins_reward", "wins", row => row.Int("m_reward_id"));

    /// <summary>What <see cref="Book"/> would give.</summary>
    public Award AwardFor(Player player, Standing standing)
    {
        var isWin = standing == Standing.Won;
        var isPaid = standing != Standing.Left && PaidToday(player) < PaidMatchesADay;
        var medals = isWin ? MedalsOfAWin : MedalsOtherwise;
        return new(isWin, isPaid ? medals : 0, isWin && camps.Of(player.Id) != Camp.None ? PointsOfAWin : 0);
    }

    public Award Book(Player player, Standing standing)
    {
        var (award, record) = (AwardFor(player, standing), player.State<PvpRecord>());
        week.Add(player.Id, standing);
        record.Ever = record.Ever.With(standing);
        if (camps.Of(player.Id) != Camp.None) player.State<CampWeek>().Matches = player.State<CampWeek>().Matches.With(standing);
        if (standing != Standing.Left)
        {
            camps.FightFor(player, award.CampPoints);
            Pay(player, award);
        }

        return award;
    }

    /// <summary>Adds the counts to a record of the wire.</summary>
    public JsonObject Write(Player player, JsonObject into)
    {
        var record = player.Find<PvpRecord>() ?? new();
        record.Ever.Write("total", into);
        week.Of(player.Id).Write("cycle", into);
        (player.Find<CampWeek>()?.Matches ?? new()).Write("redwhite", into);
        into["redwhiteCoin"] = player.Medals;
        return into;
    }

    public override void AddSections(Sections sections) =>
        sections.Add(Section, player => Write(player, [])).When<PvpRecord>().When<CampWeek>();

    public override void Describe(Player player, JsonObject playerMsg) =>
        playerMsg["winPt"] = player.Find<PvpRecord>()?.WinPoints ?? 0;

    private static int PaidToday(Player player) => player.Find<PaidMatches>()?.Count ?? 0;

    private void Pay(Player player, Award award)
    {
        var record = player.State<PvpRecord>();
        merits.Record(player, Merit.TeamMatchFought);
        if (award.Medals > 0)
        {
            player.State<PaidMatches>().Count++;
            economy.Give(player, Gift.Medals(award.Medals));
        }

        if (award.IsWin)
        {
            var wins = week.Of(player.Id).Wins;
            record.WinPoints += PointsOfAWin;
            merits.Record(player, Merit.TeamMatchWon);
            post.Send(player, post.LetterOf("mail.wins", wins), RewardsByWins[wins].SelectMany(reward => core.Rewards[reward]));
        }
    }
}
