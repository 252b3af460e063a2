namespace Yorunami.Server;

/// <summary>
/// Counts what players do, in total and on each calendar day. Missions ask for these numbers. The server counts only what it has
/// carried out itself, except for union skills, which the client reports.
/// </summary>
internal sealed class Merits(Features features) : Feature
{
    private const int MostUnionSkillsOfABattle = 20;

    // A step counts only once all steps before it are done.
    private static readonly Merit[] BeginnersGuide =
    [
        Merit.UnitTrained, Merit.MailReceived, Merit.PointGachaDrawn, Merit.FriendUnitBorrowed, Merit.GuildJoined,
        Merit.SpecialStageWon, Merit.ArenaFought, Merit.UnitEvolved, Merit.RaidFought, Merit.TeamMatchFought, Merit.TrackLiked,
        Merit.UnitAwakened,
    ];

    /// <summary>How often a player has done something since their beginning, or the level that they have reached in it.</summary>
    public static int Total(Player player, Merit merit) => merit == Merit.GuideSteps
        ? BeginnersGuide.TakeWhile(step => Total(player, step) > 0).Count()
        : player.State<MeritCounts>().Ever.GetValueOrDefault((int)merit);

    public static int Today(Player player, Merit merit) => player.State<MeritsOfDay>().Counts.GetValueOrDefault((int)merit);

    public void Record(Player player, Merit merit, int times = 1)
    {
        if (times <= 0 || player.IsTownsperson) return;

        player.State<MeritCounts>().Ever[(int)merit] = Total(player, merit) + times;
        player.State<MeritsOfDay>().Counts[(int)merit] = Today(player, merit) + times;
        features.All.ForEach(feature => feature.OnMerit(player, merit));
    }

    /// <summary>Raises a count to a level that a player has reached, such as their rank. The count never falls.</summary>
    public void Reach(Player player, Merit merit, int level) => Record(player, merit, level - Total(player, merit));

    public void RecordUnionSkills(Call report)
    {
        var reported = report.Has("fitSkillNum") ? report.Int("fitSkillNum") : 0;
        Record(report.Player, Merit.UnionSkillUsed, Math.Min(reported, MostUnionSkillsOfABattle));
    }

    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        // Later ranks are reported as soon as they are reached, but the first one only here.
        Reach(call.Player, Merit.Rank, call.Player.Rank);
        Reach(call.Player, Merit.LoginDays, call.Player.LoginDays);
    }
}
