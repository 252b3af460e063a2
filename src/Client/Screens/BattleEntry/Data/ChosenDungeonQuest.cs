namespace Yorunami.Client;

public sealed record ChosenDungeonQuest(DungeonQuest Quest, DungeonItemData Dungeon, bool IsNew) : ChosenMapQuest(IsNew)
{
    public override QuestType Type => QuestType.Special;

    public override QuestCaption Caption => QuestCaption.Of(Quest);

    public override IQuestStaging Staging => Quest;

    public override int Waves => Quest.battle_num;

    public override int Cost => Quest.mission_en;

    public override QuestBriefing Briefing
    {
        get
        {
            // The quests of an event are in no table. They come from the server, which doesn't tell their enemies.
            var row = MasterDataManage.All<MDungeonQuest>().FirstOrDefault(each => each.id == Quest.id);
            if (row is null) return new() { FestivalCoins = Quest.clear_coins };

            return new()
            {
                EnemyIds = [row.m_enemy_id_1, row.m_enemy_id_2, row.m_enemy_id_3],
                ChiefId = row.m_enemy_id_boss,
                FestivalCoins = Quest.clear_coins,
                FirstClearRewardId = QuestProgress.IsCleared(Quest) ? 0 : row.m_reward_id_first_clear,
            };
        }
    }

    public override EMTipsType Tips => EMTipsType.GAME_SP;

    public override UIShowType MapScreen => UIShowType.SpecialMap;

    // The standby screen opens in either case. Only the way back from there differs: SpecialQuest leads to the special map, and
    // the base class's value to the world map.
    public override UIShowType StandbyScreen =>
        Dungeon.dungeonType == DungeonType.DungeonNormal ? UIShowType.SpecialQuest : base.StandbyScreen;

    public override int? GetLimitClearTime()
    {
        var hasLimit = Dungeon is { dungeonType: DungeonType.DungeonEvent, limit_clear: >= 1 };
        if (!hasLimit) return null;

        var clears = EventProgress?.clearTimes ?? 0;
        return Dungeon.limit_clear - clears;
    }

    public override bool HasEnded
    {
        get
        {
            if (GetLimitClearTime() <= 0) return true;

            // A chain of challenges can still be finished when its dungeon has closed.
            return Dungeon.dungeonType != DungeonType.DungeonChallenge && CheckDungeonIsTimeOut();
        }
    }

    public override bool IsComplete => Dungeon.dungeonType switch
    {
        DungeonType.DungeonEvent => HasEnded,
        DungeonType.DungeonChallenge => !HasFurtherChallenge,
        _ => false,
    };

    public override bool ShowsDrops => !HasFurtherChallenge;

    private bool HasFurtherChallenge =>
        Dungeon.dungeonType == DungeonType.DungeonChallenge && GetNextChanllenge() is not null;

    private EventProcessItem? EventProgress => DataManage.GetInstance().dungeonEventProcess?.eventProcessList
        .Find(item => item.mDungeonEventQuestId == Quest.id);

    public override QuestStartAPI AskForBattle(Component asker, BattleTeam team) =>
        asker.Ask<StartSpecialBattleApi>(request => request.Request(Quest.id, Dungeon.m_dungeon_entrance_id, team));

    public override string ReportPath(bool isWin) => isWin ? ApiPaths.BATTLE_VICTORY_SPECIAL : ApiPaths.BATTLE_DEFEAT_SPECIAL;

    public override ChosenMapQuest Again(bool wasWon) => this with
    {
        // QuestProgress doesn't know the quests of events. A challenge is new until it is won.
        IsNew = Dungeon.dungeonType switch
        {
            DungeonType.DungeonEvent => EventProgress is null,
            DungeonType.DungeonChallenge => !wasWon,
            _ => !QuestProgress.IsCleared(Quest),
        },
    };

    // The next quest in the chain of challenges, or null after the last one, whose next_m_quest_id is 0. The dungeon lists its
    // quests in their order.
    private DungeonQuest? GetNextChanllenge()
    {
        var place = Dungeon.dungeonQuest.FindIndex(quest => quest.id == Quest.id && quest.next_m_quest_id != 0);
        return place < 0 ? null : Dungeon.dungeonQuest.ElementAtOrDefault(place + 1);
    }

    private bool CheckDungeonIsTimeOut()
    {
        if (MapSpecialQuest.CheckTimeOver(Dungeon)) return true;

        // A daily dungeon is open on one day of the week. Sunday would be 0, but that stands for any day. So a dungeon that is
        // open on Sundays never counts as closed.
        var openDay = Dungeon.daily_dungeon_open_day;
        return openDay != 0 && openDay != (int)GlobalManager.GetInstance().NowDateTime.DayOfWeek;
    }
}
