namespace Yorunami.Server;

/// <summary>Records the results of matches of two against two, and gives players what they have earned.</summary>
internal sealed class PvpRecords(
    Camps camps, WeekCounts weekCounts, Economy economy, Merits merits, PostOffice post, GameTables tables, CoreTables core)
    : Feature
{
    public const string Section = "pvpRecord";

    public const int PaidMatchesADay = 10, MedalsOfAWin = 30, MedalsOtherwise = 10;

    /// <summary>The player gets these points, and so does their camp.</summary>
    public const int PointsOfAWin = 10;

    // The ids of the rewards, by the number of wins in a week for which the player gets them. Most numbers have no reward.
    private ILookup<int, int> RewardsByWins =>
        field ??= tables.Grouped("Pvp/m_pvp_wins_reward", "wins", row => row.Int("m_reward_id"));

    public Award Record(Player player, Standing standing)
    {
        var award = AwardFor(player, standing);
        var record = player.State<PvpRecord>();
        weekCounts.Add(player.Id, standing);
        record.Ever = record.Ever.With(standing);
        if (camps.Of(player.Id) != Camp.None)
        {
            var campWeek = player.State<CampWeek>();
            campWeek.Matches = campWeek.Matches.With(standing);
        }

        if (standing != Standing.Left)
        {
            // A match that brings no points has to be noted too: everybody who has fought for a camp gets medals for the week.
            camps.FightFor(player, award.CampPoints);
            Reward(player, award);
        }

        return award;
    }

    public JsonObject Write(Player player, JsonObject into)
    {
        var record = player.Find<PvpRecord>() ?? new();
        record.Ever.Write("total", into);
        weekCounts.Of(player.Id).Write("cycle", into);
        (player.Find<CampWeek>()?.Matches ?? new()).Write("redwhite", into);
        into["redwhiteCoin"] = player.Medals;
        return into;
    }

    public override void AddSections(Sections sections) =>
        sections.Add(Section, player => Write(player, into: [])).WhenChanged<PvpRecord>().WhenChanged<CampWeek>();

    public override void Describe(Player player, JsonObject playerMsg) =>
        playerMsg["winPt"] = player.Find<PvpRecord>()?.WinPoints ?? 0;

    private static int PaidToday(Player player) => player.Find<PaidMatches>()?.Count ?? 0;

    private Award AwardFor(Player player, Standing standing)
    {
        var isWin = standing == Standing.Won;
        var isPaid = standing != Standing.Left && PaidToday(player) < PaidMatchesADay;
        var medals = isWin ? MedalsOfAWin : MedalsOtherwise;
        var countsForCamp = isWin && camps.Of(player.Id) != Camp.None;
        return new Award(standing, isPaid ? medals : 0, countsForCamp ? PointsOfAWin : 0);
    }

    private void Reward(Player player, Award award)
    {
        var record = player.State<PvpRecord>();
        merits.Record(player, Merit.TeamMatchFought);
        if (award.Medals > 0)
        {
            player.State<PaidMatches>().Count++;
            economy.Give(player, Gift.Medals(award.Medals));
        }

        if (award.Standing == Standing.Won)
        {
            // The week's victories, with this one. If there is no reward for this number, no letter is sent.
            var wins = weekCounts.Of(player.Id).Wins;
            record.WinPoints += PointsOfAWin;
            merits.Record(player, Merit.TeamMatchWon);
            post.Send(player, post.LetterOf("mail.wins", wins), RewardsByWins[wins].SelectMany(reward => core.Rewards[reward]));
        }
    }
}
