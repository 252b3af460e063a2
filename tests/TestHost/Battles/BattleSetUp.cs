using System.Text.Json.Nodes;
using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>
/// Prepares <see cref="BattleData"/> for a battle of any mode, as the screens before a battle do, from the game's own tables.
/// </summary>
public static class BattleSetUp
{
    public const int Minamo = 200711;
    public const int Hokuto = 101111;
    public const int Chirin = 301111;

    private const int UnitIdsPerPlayer = 10000;

    private static readonly string TableFolder = Path.Combine(ServedContent.Folder, "tables");
    private static readonly string[] BattleTables = ["Master", "Skill", "Unit", "Quest", "CameraWork", "RaidBoss"];
    private static readonly Lazy<QuestRehearsal> Rehearsal = new(() => new QuestRehearsal(ServedContent.Folder));

    /// <summary>Loads the tables that battles read. The sound table is not among them, so no cue looks for its file.</summary>
    public static void LoadTables()
    {
        foreach (var file in BattleTables.SelectMany(folder => Directory.EnumerateFiles(Path.Combine(TableFolder, folder))))
        {
            var name = Path.ChangeExtension(Path.GetRelativePath(TableFolder, file), null).Replace('\\', '/');
            MasterDataManage.AddMasterDAta("MasterCsvs/" + name, File.ReadAllText(file));
        }
    }

    /// <summary>Logs in a player who has finished the tutorial.</summary>
    public static void LogIn(int playerId = 1) => DataManage.GetInstance().playerData = new PlayerData
    {
        playerId = playerId,
        name = $"DJ {playerId}",
        rank = 1,
        tutorialStep = TutorialSteps.Finished,
    };

    /// <summary>Makes a team for the player who is logged in, with all units at the same level. The first one leads.</summary>
    public static List<UserUnitData> Team(int level, params IEnumerable<int> masterIds) =>
        TeamOf(DataManage.Player.playerId, level, masterIds);

    public static List<UserUnitData> TeamOf(int playerId, int level, IEnumerable<int> masterIds) =>
    [
        .. masterIds.Select((masterId, place) => UserUnitData.Create(new BattleUnitData
        {
            playerId = playerId,
            unitId = playerId * UnitIdsPerPlayer + place,
            unitMId = masterId,
            lv = level,
            unitPos = place + 1,
        })),
    ];

    /// <summary>The quest team that the server has stored for a player, with the discs that its units wear.</summary>
    internal static List<UserUnitData> BandOf(Player player)
    {
        return [.. player.DefaultTeam(TeamKind.Quest)!.Members.Select(player.Unit).Select(ForBattle)];

        UserUnitData ForBattle(OwnedUnit member, int place) => UserUnitData.Create(new BattleUnitData
        {
            playerId = DataManage.Player.playerId,
            unitId = member.Id,
            unitMId = member.MasterId,
            lv = member.Level,
            unitPos = place + 1,
            mDiscs = [.. player.Discs.Where(disc => disc.UnitId == member.Id).Select(Worn)],
        });

        DiscData Worn(OwnedDisc disc) => new()
        {
            discId = disc.Id,
            mDiscId = disc.MasterId,
            slotPosition = disc.Slot!.Value,
            equipedUnitId = disc.UnitId!.Value,
        };
    }

    /// <summary>Puts a disc into the unit's first slot. That slot is linked with the unit's own song or attack.</summary>
    public static void Wear(UserUnitData unit, int discId)
    {
        var disc = new DiscData();
        disc.setDiscMID(discId);
        disc.discId = unit.unitId;
        disc.equipedUnitId = unit.unitId;
        disc.slotPosition = 1;
        unit.discDatas = [disc];
    }

    public static List<UserUnitData> StartingTeam(int level = 1) => Team(level, Minamo, Hokuto, Chirin);

    /// <summary>The first three union skills that this team can fire.</summary>
    public static List<UnionSkillData> UnionSkillsOf(List<UserUnitData> team) => UnionAutomat.Choose(team);

    /// <summary>Prepares a normal, hard or dungeon quest, with the waves that the server composes from the seed.</summary>
    /// <returns>Whether the tables have a quest with this id.</returns>
    public static bool Quest(int questId, List<UserUnitData> team, int seed = 1)
    {
        if (Rehearsal.Value.Start(questId, seed) is not { } quest) return false;
        Quest(quest, team);
        return true;
    }

    /// <summary>Prepares the quest that the server has described in its reply to a start request.</summary>
    public static void Quest(JsonNode quest, List<UserUnitData> team)
    {
        MyPageManager.GetInstance().Chosen = ChoiceOf((int)quest["questId"]!);
        BattleData.GetInstance().NPCDecode(quest, team, UnionSkillsOf(team));
    }

    /// <summary>Prepares the tutorial's battle, whose team and union skill are part of the server's description.</summary>
    public static void FirstBattle()
    {
        var text = Rehearsal.Value.FirstBattle().ToJsonString();
        var description = FirstBattleDescription.Read(text);
        DataManage.Player.tutorialStep = (int)TutorialViewController.MType.battleTutorial;
        MyPageManager.GetInstance().Chosen = ChoiceOf(description.QuestRow.id);
        BattleData.GetInstance().NPCDecode(description.Quest, description.Units, [description.Union]);
        BattleData.GetInstance().isTutorial = true;
        TutorialConst.beforeBattleJSon = text;
    }

    public static RaidEventData Raid(int bossId, int hpLeft, List<UserUnitData> team)
    {
        var boss = new RaidEventData(bossId) { remainderBlood = hpLeft };
        MyPageManager.GetInstance().Chosen = new ChosenRaidBoss(boss, Before: null);
        BattleData.GetInstance().CreatRaidEvent(new BattleRaidEventQuestData(team, UnionSkillsOf(team), boss));
        return boss;
    }

    public static void Arena(List<UserUnitData> team, List<UserUnitData> opponents)
    {
        var stored = JsonNode.Parse(ArenaManager.CreateArenaPbm(opponents))!;
        stored["playerId"] = opponents[0].playerId;
        DataManage.GetInstance().systemInfoData ??= new SystemInfoData();
        BattleData.GetInstance().PVEDecode(new JsonObject { ["playerMsg"] = stored.ToJsonString() }, team, UnionSkillsOf(team));
    }

    /// <summary>The quest as if the player had just chosen it on the map, having cleared it before.</summary>
    public static ChosenMapQuest ChoiceOf(int questId)
    {
        var dungeonQuest = MasterDataManage.All<MDungeonQuest>().FirstOrDefault(row => row.id == questId);
        if (dungeonQuest is not null)
        {
            var stage = new DungeonQuest();
            stage.DecodeByCSV(dungeonQuest);
            return new ChosenDungeonQuest(stage, new DungeonItemData { id = dungeonQuest.m_dungeon_id }, IsNew: false);
        }

        MChapterQuest? quest = MasterDataManage.GetMasterData<MQuest>(questId);
        return new ChosenStoryQuest(quest ?? MasterDataManage.Require<MQuestHard>(questId), IsNew: false);
    }
}
