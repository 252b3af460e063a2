namespace Yorunami.Server;

/// <summary>Counts what the server itself has settled, for all time and for the calendar day.</summary>
internal sealed class Feats(Features features) : Feature
{
    private const int MostUnionSkillsOfABattle = 20;

    private static readonly Feat[] Guide =
    [
        Feat.UnitTrained, Feat.PresentReceived, Feat.PointGachaDrawn, Feat.FriendUnitBorrowed, Feat.GuildJoined,
        Feat.SpecialStageWon, Feat.ArenaFought, Feat.UnitEvolved, Feat.RaidFought, Feat.TeamMatchFought, Feat.SongLiked,
        Feat.UnitAwakened,
    ];

    public static int Total(Player player, Feat feat) => feat == Feat.GuideSteps
        ? Guide.TakeWhile(step => Total(player, step) > 0).Count()
        : player.State<FeatCounts>().Ever.GetValueOrDefault((int)feat);

    public static int Today(Player player, Feat feat) => player.State<FeatsOfDay>().Counts.GetValueOrDefault((int)feat);

    public void Record(Player player, Feat feat, int times = 1)
    {
        if (times <= 0 || player.IsTownsperson) return;
        player.State<FeatCounts>().Ever[(int)feat] = Total(player, feat) + times;
        player.State<FeatsOfDay>().Counts[(int)feat] = Today(player, feat) + times;
        features.All.ForEach(feature => feature.OnFeat(player, feat));
    }

    /// <summary>For what is a level rather than a number of times. It never falls.</summary>
    public void Reach(Player player, Feat feat, int level) => Record(player, feat, level - Total(player, feat));

    /// <summary>Takes what the report of any battle says of them.</summary>
    public void RecordUnionSkills(Call report)
    {
        var reported = report.Has("fitSkillNum") ? report.Int("fitSkillNum") : 0;
        Record(report.Player, Feat.UnionSkillUsed, Math.Min(reported, MostUnionSkillsOfABattle));
    }

    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        Reach(call.Player, Feat.Rank, call.Player.Rank);
        Reach(call.Player, Feat.LoginDays, call.Player.LoginDays);
    }
}
