/*
 * Starts, settles and revives quest battles. A start request is checked, charged and stored on the
 * player as a RunningBattle, whose waves and rates are fixed from then on. The later victory or
 * defeat request fetches that battle through End and hands it to a Settlement, which gives the
 * yield and writes the reply. A revival in between only charges crystals and notes them in the
 * same battle.
 */
namespace Yorunami.Server;

internal sealed class QuestRequests(
    QuestTables tables, CoreTables core, QuestPath path, Fights fights, Economy economy, Boosts boosts, Merits merits, Dice dice,
    Loans loans, Features features) : Feature
{
    /// <summary>
    /// A helper takes one of these places, so a request with a friend may name at most three of the
    /// player's own units.
    /// </summary>
    private const int TeamSize = 4;

    public override void AddRoutes(Routes routes)
    {
        routes.Add(ApiPaths.BATTLE_START_NPC, StartStory);
        routes.Add(ApiPaths.BATTLE_START_SPECIAL, StartDungeon);
        // End runs first, and the Settlement it creates notes the player's rank and experience at
        // once, before Win adds to them.
        routes.Add(ApiPaths.BATTLE_VICTORY_NPC, call => End(call).Win(path, features.With<IQuestWatcher>()));
        routes.Add(ApiPaths.BATTLE_VICTORY_SPECIAL, call => End(call).Win(path, features.With<IQuestWatcher>()));
        routes.Add(ApiPaths.BATTLE_DEFEAT_NPC, call => End(call).Lose());
        routes.Add(ApiPaths.BATTLE_DEFEAT_SPECIAL, call => End(call).Lose());
        routes.Add(ApiPaths.BATTLE_RELIVE, Revive);
        routes.Add(ApiPaths.FILL_MISSION_EN, call => economy.Refill(call.Player, EnergyKind.Stamina));
        // The description is sent as a string of JSON text, not as a nested object.
        routes.Add(ApiPaths.GET_TUTORIAL_JSON,
            call => call.Answer["beginnerQuest"] = FirstBattle.Describe(tables).ToJsonString());
    }

    private void StartStory(Call call)
    {
        // The numbers are those of the enum, 0 for Normal and 1 for Hard, so reordering QuestKind
        // would change what requests mean.
        var kind = (QuestKind)call.Int("difficulty", (int)QuestKind.Normal, (int)QuestKind.Hard);
        Start(call, quest => quest.Kind == kind);
    }

    /// <summary>
    /// The kind is tested first because Group is a dungeon's id only for dungeon quests. For a
    /// story quest it is a chapter's id, which must not be looked up among the dungeons.
    /// </summary>
    private void StartDungeon(Call call) =>
        Start(call, quest => quest.Kind == QuestKind.Dungeon && tables.Dungeons[quest.Group].Kind == call.Int("dungeonType"));

    private void Start(Call call, Func<Quest, bool> fitsRequest)
    {
        var player = call.Player;
        var quest = tables.Quests.GetValueOrDefault(call.Int("questId"));
        Refusal.Unless(quest is not null && fitsRequest(quest), ApiInfoCode.BadRequest);
        Refusal.Unless(path.IsOpen(player, quest, call.Now), ApiInfoCode.QuestClosed);
        UnitBox.RequireWithinLimits(player);
        fights.Begin(call);
        economy.Pay(player, new Gift(GiftKind.Stamina, MasterId: 0, quest.Stamina));

        int? helperId = call.Has("friendId") ? call.Int("friendId") : null;
        // The rates are read now and kept with the battle, so a boost that begins or ends during
        // the fight doesn't change its yield.
        var battle = new RunningBattle(quest.Id, TeamOf(call), TakeWaves(player, quest))
        {
            ExperienceRate = boosts.ExperienceRate(player),
            GoldRate = boosts.GoldRate(player),
            HelperId = helperId,
        };
        player.Set(battle);
        var helperUnit = helperId is { } id ? loans.Borrow(player, id) : null;
        call.Answer["quest"] = battle.ToJson(quest, helperUnit);
    }

    // If the last battle for the quest was called off, its waves come again.
    private List<Wave> TakeWaves(Player player, Quest quest)
    {
        // Removing the promised waves makes them count for one start only. Without a promise the
        // result is null, and new waves are drawn.
        player.State<PromisedWaves>().OfQuests.Remove(quest.Id, out var promised);
        return promised ?? new WaveComposer(tables, dice.Random).Compose(quest);
    }

    private static List<int> TeamOf(Call call)
    {
        var ids = call.Ids("units");
        // This counts the player's units, not the ids, so an id that is foreign or named twice
        // leaves the count short. The ids 7, 7 and 9 match two units but are three, and are
        // refused.
        var owned = call.Player.Units.Count(unit => ids.Contains(unit.Id));
        var places = ids.Count + (call.Has("friendId") ? 1 : 0);
        var isTeamSize = places is > 0 and <= TeamSize;
        var ownsAll = owned == ids.Count;
        Refusal.Unless(isTeamSize && ownsAll, ApiInfoCode.BadRequest);
        return ids;
    }

    private Settlement End(Call call)
    {
        var battle = Fights.End<RunningBattle>(call);

        // If the game was updated since the battle's start, the quest may no longer exist. Such a battle can't be settled, and
        // this refusal leaves it open.
        var quest = tables.Quests.GetValueOrDefault(battle.QuestId) ?? throw new Refusal(ApiInfoCode.NoBattle);
        return new Settlement(call, quest, battle, core, economy, merits);
    }

    private void Revive(Call call)
    {
        var player = call.Player;
        var battle = Fights.RequireOpen<RunningBattle>(call);

        // If the battle is called off, free and paid crystals are given back as they were spent.
        var free = player.FreeCrystals;
        var paid = player.PaidCrystals;
        economy.Pay(player, Gift.Crystals(SystemParameters.ReviveCost));
        // The difference in each balance shows how the cost was split. If free crystals fall from
        // 3 to 0 and paid ones from 10 to 8, then 3 and 2 are noted.
        battle.Revivals.Add(Gift.Crystals(free - player.FreeCrystals));
        battle.Revivals.Add(new Gift(GiftKind.PaidCrystals, MasterId: 0, paid - player.PaidCrystals));
    }
}
