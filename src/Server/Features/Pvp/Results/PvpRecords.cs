namespace Yorunami.Server;

/// <summary>Records the results of matches of two against two, and gives players what they have earned.</summary>
internal sealed class PvpRecords(
    Camps camps, WeekCounts weekCounts, Economy economy, Merits merits, PostOffice post, GameTables tables, CoreTables core)
    : Feature
{
    public const string Section = "pvpRecord";

    public const int MatchesWithMedalsADay = 10, MedalsOfAWin = 30, MedalsOtherwise = 10;

    /// <summary>The player gets these points, and so does their camp.</summary>
    public const int PointsOfAWin = 10;

    // The ids of the rewards, by the number of wins in a week for which the player gets them. Most numbers have no reward.
    private ILookup<int, int> RewardsByWins =>
        field ??= tables.Grouped("Pvp/m_pvp_wins_reward", "wins", row => row.Int("m_reward_id"));

    public static int WinPointsOf(Player player) => player.Find<PvpRecord>()?.WinPoints ?? 0;

    public Award Record(Player player, MatchResult result)
    {
        var award = AwardFor(player, result);
        var record = player.State<PvpRecord>();
        weekCounts.Add(player.Id, result);
        record.Ever = record.Ever.With(result);
        if (camps.Of(player.Id) != Camp.None)
        {
            var campWeek = player.State<CampWeek>();
            campWeek.Matches = campWeek.Matches.With(result);

            // A match that brings no points has to be noted too: everybody who has fought for a camp gets medals for the week.
            if (result != MatchResult.Left) camps.FightFor(player, award.CampPoints);
        }

        if (result != MatchResult.Left) Reward(player, award);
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
        playerMsg["winPt"] = WinPointsOf(player);

    private static int MatchesWithMedalsToday(Player player) => player.Find<PaidMatches>()?.Count ?? 0;

    private Award AwardFor(Player player, MatchResult result)
    {
        var isWin = result == MatchResult.Won;
        var bringsMedals = result != MatchResult.Left && MatchesWithMedalsToday(player) < MatchesWithMedalsADay;
        var medals = isWin ? MedalsOfAWin : MedalsOtherwise;
        var countsForCamp = isWin && camps.Of(player.Id) != Camp.None;
        return new Award(result, bringsMedals ? medals : 0, countsForCamp ? PointsOfAWin : 0);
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

        if (award.Result == MatchResult.Won)
        {
            // The week's victories, with this one. If there is no reward for this number, no letter is sent.
            var wins = weekCounts.Of(player.Id).Wins;
            record.WinPoints += PointsOfAWin;
            merits.Record(player, Merit.TeamMatchWon);
            post.Send(player, post.LetterOf("mail.wins", wins), RewardsByWins[wins].SelectMany(reward => core.Rewards[reward]));
        }
    }
}
