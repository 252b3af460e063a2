namespace Yorunami.Client;

/// <summary>The texts that the screens of a battle show about its quest.</summary>
/// <param name="Number">Chapter and quest, as "2-7". Empty for a quest outside the story.</param>
public sealed record QuestCaption(string Place = "", string Number = "", string Name = "", string Story = "")
{
    public string Title => $"{Number} {Name}".Trim();

    /// <summary>The quest of the story that is being fought, or null in a dungeon, a raid or a match.</summary>
    public static MChapterQuest? FoughtQuest => (Fought as ChosenStoryQuest)?.Quest;

    // In an arena fight or a live match, Chosen may still be the quest of an earlier battle.
    private static ChosenQuest? Fought =>
        BattleData.GetInstance().questData is BattleNPCQuestData ? MyPageManager.GetInstance().Chosen : null;

    private static ArenaPlayerData ArenaOpponent => ArenaManager.GetInstance().nowWavePlayer(wave: 0);

    public static QuestCaption Of(MChapterQuest quest)
    {
        var chapter = MasterDataManage.Require<MChapter>(quest.mChapterId);
        return new QuestCaption(chapter.name, $"{chapter.chapterIndex}-{quest.questIndex}", quest.name, quest.description);
    }

    public static QuestCaption Of(DungeonQuest quest)
    {
        // Only the quests of a festival bring coins.
        var isOfFestival = quest.clear_coins > 0;
        var place = LanguageManager.Get(isOfFestival ? "specialEvent" : "specialTitle");
        return new QuestCaption(place, Name: quest.name, Story: quest.description);
    }

    public static QuestCaption OfBattle() => BattleData.GetInstance().questData switch
    {
        BattleArenaQuestData => new(LanguageManager.Get("hudArena"), Name: ArenaOpponent.name),
        _ when BattleData.GetInstance().isTutorial => new(Name: LanguageManager.Get("tutorialFirstBattle")),
        _ => Fought?.Caption ?? new(),
    };
}
