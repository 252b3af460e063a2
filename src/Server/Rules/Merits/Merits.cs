namespace Yorunami.Server;

/// <summary>Counts what the server itself has settled, for all time and for the calendar day.</summary>
internal sealed class Merits(Features features) : Feature
{
    private const int MostUnionSkillsOfABattle = 20;

    private static readonly Merit[] Guide =
    [
        Merit.UnitTrained, Merit.PresentReceived, Merit.PointGachaDrawn, Merit.FriendUnitBorrowed, Merit.GuildJoined,
        Merit.SpecialStageWon, Merit.ArenaFought, Merit.UnitEvolved, Merit.RaidFought, Merit.TeamMatchFought, Merit.SongLiked,
        Merit.UnitAwakened,
    ];

    public static int Total(Player player, Merit merit) => merit == Merit.GuideSteps
        ? Guide.TakeWhile(step => Total(player, step) > 0).Count()
        : player.State<MeritCounts>().Ever.GetValueOrDefault((int)merit);

    public static int Today(Player player, Merit merit) => player.State<MeritsOfDay>().Counts.GetValueOrDefault((int)merit);

    public void Record(Player player, Merit merit, int times = 1)
    {
        if (times <= 0 || player.IsTownsperson) return;
        player.State<MeritCounts>().Ever[(int)merit] = Total(player, merit) + times;
        player.State<MeritsOfDay>().Counts[(int)merit] = Today(player, merit) + times;
        features.All.ForEach(feature => feature.OnMerit(player, merit));
    }

    /// <summary>For what is a level rather than a number of times. It never falls.</summary>
    public void Reach(Player player, Merit merit, int level) => Record(player, merit, level - Total(player, merit));

    /// <summary>Takes what the report of any battle says of them.</summary>
    public void RecordUnionSkills(Call report)
    {
        var reported = report.Has("fitSkillNum") ? report.Int("fitSkillNum") : 0;
        Record(report.Player, Merit.UnionSkillUsed, Math.Min(reported, MostUnionSkillsOfABattle));
    }

    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        Reach(call.Player, Merit.Rank, call.Player.Rank);
        Reach(call.Player, Merit.LoginDays, call.Player.LoginDays);
    }
}
