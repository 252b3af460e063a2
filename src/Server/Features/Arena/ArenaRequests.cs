/*
 * Runs an arena fight from start to end for the client, and writes the arena section of a player's
 * data. Start takes a ticket through Arena, marks the fight as open with an OpenArenaFight, and
 * sends an opponent. End closes that fight and either settles it or, in the closing hour, gives
 * the ticket back. CallOff ends an open fight without a result.
 */
namespace Yorunami.Server;

internal sealed class ArenaRequests(
    Arena arena, ArenaOpponents opponents, ArenaTables tables, Fights fights, Merits merits) : Feature, IFightKeeper
{
    /// <summary>
    /// Counts characters, not ids. With ids of four digits, 39 fit: 156 digits, 38 commas and 2
    /// brackets make 196.
    /// </summary>
    private const int LongestIdList = 200;

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.ARENA_START_BATTLE, Start);
        routes.Add(ApiPaths.ARENA_BATTLE_END, End);
        routes.Add(ApiPaths.ARENA_REFRESH_ENEMY_DATALIST, ListOpponents);
    }

    public override void AddSections(Sections sections) =>
        sections.Add("arenaLog", WriteRecord).WhenChanged<ArenaRecord>().WhenChanged<ArenaWeekRecord>();

    /// <summary>
    /// Returns null if no arena fight is open, so a ticket is given back only for a fight that was
    /// begun.
    /// </summary>
    public EndedFight? CallOff(Player player)
    {
        if (player.Find<OpenArenaFight>() is null) return null;

        player.Set<OpenArenaFight>(null);
        return new(EnergyKind.Arena, Energy: arena.Refund(player));
    }

    private void ListOpponents(Call call)
    {
        // Listing takes no ticket and so doesn't pass through Admit, which makes the same check
        // for a fight.
        Unlocks.Require(call.Player, Unlock.Arena);
        call.Answer["matchs"] = opponents.AllFor(call.Player).ToJsonArray(ArenaTeam.AsOpponent);
    }

    private void Start(Call call)
    {
        var fighter = call.Player;
        fights.Begin(call);
        arena.Admit(fighter);
        fighter.Set(new OpenArenaFight());
        var opponent = opponents.For(fighter, RecentOpponents(call));
        var team = opponent is null ? ArenaTeam.AsSparringPartner(fighter) : ArenaTeam.AsOpponent(opponent);

        // The client expects this opponent as a string that contains JSON, and not as an object like those in ListOpponents.
        call.Answer["battleData"] = new JsonObject { ["player"] = new JsonObject { ["playerMsg"] = team.ToJsonString() } };
    }

    private void End(Call call)
    {
        var fighter = call.Player;
        // Only Won counts as a victory. Every other result in the range, such as TimedOut, is
        // settled as a defeat.
        var isWon = call.Int("battleResult", ArenaVerdict.Won, ArenaVerdict.TimedOut) == ArenaVerdict.Won;
        Fights.End<OpenArenaFight>(call);

        // The closing hour is the first hour of a new arena week, so points settled now would
        // count for that week's ranking.
        if (ArenaWeek.IsClosingHour(call.Now))
        {
            arena.Refund(fighter);

            // A refusal would undo the refund.
            call.AnswerWith(ApiInfoCode.ArenaClosed);
            return;
        }

        merits.RecordUnionSkills(call);
        call.Answer["result"] = Settle(fighter, isWon);
    }

    private JsonObject Settle(Player fighter, bool isWon)
    {
        var leader = ArenaTeam.LeaderOf(fighter);
        // Settling trains this same leader, so the old values must be read first. The unit written
        // below then has the new ones.
        var levelBefore = leader?.Level;
        var experienceBefore = leader?.Experience;
        var outcome = arena.Settle(fighter, isWon);
        var record = fighter.State<ArenaRecord>();
        return new()
        {
            ["gainArenaExp"] = outcome.Points,
            ["currentExp"] = record.ClassPoints,
            ["nextNeedExp"] = tables.Classes[record.Class].Span - record.ClassPoints,
            ["arenaClass"] = record.Class,
            ["upgrade"] = outcome.HasRisen,
            ["reward"] = outcome.Prize is { } prize ? new JsonArray(prize.ToJson()) : null,
            ["mainUnitDto"] = leader is null ? null : new JsonObject
            {
                ["beforeLv"] = levelBefore, ["beforeExp"] = experienceBefore, ["unit"] = leader.ToJson(),
            },
        };
    }

    // The ids of the latest opponents. The client sends them from its own log, for example as "[3001,3017]". Whatever is no
    // number counts as 0, because a damaged log must not prevent the fight.
    private static List<int> RecentOpponents(Call call)
    {
        if (!call.Has("noMatchPids")) return [];

        // The brackets leave an empty text at each end, so "[3001,3017]" becomes 0, 3001, 3017, 0.
        var ids = call.Text("noMatchPids", LongestIdList).Split('[', ',', ']');
        return [.. ids.Select(id => int.TryParse(id, out var number) ? number : 0)];
    }

    private static JsonObject? WriteRecord(Player player)
    {
        // Until the player has an arena record there is no section. A missing record of the week
        // only gives zeros.
        if (player.Find<ArenaRecord>() is not { } record) return null;

        var week = player.Find<ArenaWeekRecord>();
        return new JsonObject
        {
            ["arenaClass"] = record.Class,
            ["classExp"] = record.ClassPoints,
            ["cycleWin"] = week?.Wins ?? 0,
            ["cycleDefeat"] = week?.Defeats ?? 0,
            ["fightVal"] = Card.Of(player).TeamLevel,
            ["maxGainPoint"] = record.BestGain,
        };
    }
}
