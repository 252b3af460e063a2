namespace Yorunami.Server;

/// <summary>Red against white, anew in each of the arena's weeks. A camp's points are those of its members' wins.</summary>
internal sealed class Camps(Database database, Scores scores, Economy economy, Updates updates, GameClock clock) : Feature
{
    public const string Section = "sysRedwhite";

    private const string Board = "camps";
    private const int MedalsOfWinners = 200, MedalsOtherwise = 100;

    public override IEnumerable<Migration> Migrations =>
        [new("camps-1", "CREATE TABLE camps (player INTEGER PRIMARY KEY, week INTEGER NOT NULL, camp INTEGER NOT NULL)")];

    public long Week => GameCalendar.NumberOf(Period.ArenaWeek, clock.Now);

    public Camp Of(int playerId) =>
        (Camp?)database.First<int?>("SELECT camp FROM camps WHERE player = $1 AND week = $2", playerId, Week) ?? Camp.None;

    /// <exception cref="Refusal">The player has chosen this week.</exception>
    public void Choose(Player player, Camp camp)
    {
        Unlocks.Require(player, Unlock.Pvp);
        Refusal.Unless(Of(player.Id) == Camp.None, ApiInfoCode.NotOpen);
        database.Execute("REPLACE INTO camps VALUES ($1, $2, $3)", player.Id, Week, (int)camp);
        updates.Send(player.Id, PlayerRecord.Key, Section);
    }

    /// <summary>Counts for nothing without a camp.</summary>
    public void FightFor(Player player, int points)
    {
        if (Of(player.Id) is not Camp.None and var camp)
        {
            scores.Add(Board, Week, (int)camp, points);
            if (!player.IsTownsperson) player.State<PvpRecord>().UnpaidWeeks[Week] = camp;
        }
    }

    public override void AddRoutes(Routes routes) => routes.Add(
        ApiPaths.PVP_CHOOSE_CAMP, call => Choose(call.Player, (Camp)call.Int("redWhite", (int)Camp.Red, (int)Camp.White)));

    public override void AddSections(Sections sections) =>
        sections.Add(Section, _ => new JsonObject { ["red"] = MembersOf(Camp.Red), ["white"] = MembersOf(Camp.White) });

    public override void Describe(Player player, JsonObject playerMsg) => playerMsg["pvpRedWhite"] = (int)Of(player.Id);

    /// <summary>Only a login's reply can show a week's end. Should two have passed in one sitting, both are paid.</summary>
    public override void OnLogin(Call call, bool isFirstOfDay)
    {
        var unpaid = call.Player.Find<PvpRecord>()?.UnpaidWeeks ?? [];
        foreach (var week in unpaid.Keys.Where(week => week != Week).Order().ToList())
        {
            unpaid.Remove(week, out var camp);
            call.Answer["redWhiteReward"] = Reward(call.Player, week, camp);
        }
    }

    private JsonObject Reward(Player player, long week, Camp camp)
    {
        var (red, white) = (PointsOf(Camp.Red, week), PointsOf(Camp.White, week));
        var medals = PointsOf(camp, week) == Math.Max(red, white) ? MedalsOfWinners : MedalsOtherwise;
        economy.Give(player, Gift.Medals(medals));
        return new() { ["red"] = red, ["white"] = white, ["redWhite"] = (int)camp, ["rewardCount"] = medals };
    }

    private long PointsOf(Camp camp, long week) => scores.Of(Board, week, (int)camp)?.Points ?? 0;

    private int MembersOf(Camp camp) =>
        database.First<int>("SELECT count(*) FROM camps WHERE week = $1 AND camp = $2", Week, (int)camp);
}
