namespace Yorunami.Client;

/// <summary>What the screens of a battle say about its quest.</summary>
/// <param name="Number">"2-7" for a quest of the story; empty for any other.</param>
public sealed record QuestCaption(string Place = "", string Number = "", string Name = "", string Story = "")
{
    public string Title => $"{Number} {Name}".Trim();

    /// <summary>The quest of the story map that is being fought; none in a dungeon, a raid or a match.</summary>
    public static MChapterQuest? FoughtQuest => BattleData.GetInstance().questData is BattleNPCQuestData { questId: > 0 } npc
        ? MyPageManager.GetInstance().questType switch
        {
            QuestType.NormalNPC => MasterDataManage.GetMasterData<MQuest>(npc.questId),
            QuestType.HardNPC => MasterDataManage.GetMasterData<MQuestHard>(npc.questId),
            _ => null,
        }
        : null;

    public static QuestCaption Of(MChapterQuest quest)
    {
        var chapter = MasterDataManage.Require<MChapter>(quest.mChapterId);
        return new QuestCaption(chapter.name, $"{chapter.chapterIndex}-{quest.questIndex}", quest.name, quest.description);
    }

    public static QuestCaption Of(DungeonQuest quest) => new(
        LanguageManager.Get(quest.clear_coins > 0 ? "specialEvent" : "specialTitle"),
        Name: quest.name, Story: quest.description);

    public static QuestCaption OfBattle() => BattleData.GetInstance().questData switch
    {
        BattleRaidEventQuestData raid => new(LanguageManager.Get("hudRaid"), Name: raid.data.baseData?.name ?? ""),
        BattleArenaQuestData => new(LanguageManager.Get("hudArena"), Name: ArenaManager.GetInstance().nowWavePlayer(0).name),
        _ when BattleData.GetInstance().isTutorial => new(Name: LanguageManager.Get("tutorialFirstBattle")),
        _ when FoughtQuest is { } quest => Of(quest),
        _ when MyPageManager.GetInstance().specialQuest is { } special => Of(special),
        _ => new(),
    };
}
