namespace Yorunami.Server;

/// <summary>What a match of two against two counts for, and what it pays.</summary>
internal sealed class PvpRecords(
    Camps camps, WeekCounts week, Economy economy, Feats feats, PostOffice post, GameTables tables, CoreTables core,
    Updates updates, GameClock clock) : Feature
{
    public const string Section = "pvpRecord";

    public const int PaidMatchesADay = 10, MedalsOfAWin = 30, MedalsOtherwise = 10, PointsOfAWin = 10;

    private ILookup<int, int> RewardsByWins =>
        field ??= tables.Grouped("Pvp/m_pvp_wins_reward", "wins", row => row.Int("m_reward_id"));

    private long Today => GameCalendar.NumberOf(Period.GameDay, clock.Now);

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
        var forCamp = ForCamp(record);
        week.Add(player.Id, standing);
        (record.Ever, record.Week) = (record.Ever.With(standing), camps.Week);
        record.ForCamp = camps.Of(player.Id) == Camp.None ? forCamp : forCamp.With(standing);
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
        ForCamp(record).Write("redwhite", into);
        into["redwhiteCoin"] = player.Medals;
        return into;
    }

    public override void AddSections(Sections sections) => sections.Add(Section, player => Write(player, [])).When<PvpRecord>();

    public override void Describe(Player player, JsonObject playerMsg) =>
        playerMsg["winPt"] = player.Find<PvpRecord>()?.WinPoints ?? 0;

    public override void OnTurn(Player player, Period period)
    {
        if (period == Period.ArenaWeek)
        {
            updates.Send(player.Id, Section, Camps.Section);
        }
    }

    private MatchCounts ForCamp(PvpRecord record) => record.Week == camps.Week ? record.ForCamp : new();

    private int PaidToday(Player player) =>
        player.Find<PvpRecord>() is { } record && record.PaidDay == Today ? record.PaidOnDay : 0;

    private void Pay(Player player, Award award)
    {
        var record = player.State<PvpRecord>();
        feats.Record(player, Feat.TeamMatchFought);
        if (award.Medals > 0)
        {
            (record.PaidOnDay, record.PaidDay) = (PaidToday(player) + 1, Today);
            economy.Give(player, Gift.Medals(award.Medals));
        }

        if (award.IsWin)
        {
            var wins = week.Of(player.Id).Wins;
            record.WinPoints += PointsOfAWin;
            feats.Record(player, Feat.TeamMatchWon);
            post.Send(player, post.LetterOf("mail.wins", wins), RewardsByWins[wins].SelectMany(reward => core.Rewards[reward]));
        }
    }
}
