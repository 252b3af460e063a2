namespace Yorunami.Client;

public sealed partial class PlayerData
{
    public enum IsOpenType
    {
        isOpenCreatGuild,
        isOpenJoinGuild,
        isOpenRaidEvent,
    }

    /// <summary>What a requirement asks for: a normal quest cleared, a hard quest cleared, a rank reached.</summary>
    public enum OpenLimiteType
    {
        nomal,
        hard,
        lv,
    }

    public static bool isHidePVP => true;
    public static bool isHideSNS => false;
    public static bool isHideOnlineMusic => false;
    public static bool isOpenSpeedSelected => true;
    public static bool isOpenShop => true;
    public static bool isOpenFriend => ServiceConfigUtil.Switches.IsOpenFriend;
    public static bool isOpenPYJY => ServiceConfigUtil.Switches.IsOpenPYJY;
    public static bool isOpenGuild => true;
    public static bool isOpenArena => ServiceConfigUtil.Switches.IsOpenArena;

    public static bool isOpenDungeon => IsOpenDungeon(out _);

    public static bool IsOpen(IsOpenType type, string autoMsg) => IsOpen(type, out _, autoMsg);

    public static bool IsOpen(IsOpenType type, out string msg, string autoMsg)
    {
        string condition = type switch
        {
            IsOpenType.isOpenCreatGuild => DataManage.Parameters.societyCreateCondition,
            IsOpenType.isOpenJoinGuild => DataManage.Parameters.societyCondition,
            IsOpenType.isOpenRaidEvent => DataManage.Parameters.isOpenRaidEvent,
            _ => "",
        };
        return IsOpen(condition, out msg, autoMsg);
    }

    /// <summary>Whether every requirement of a condition such as "0-110101-2-10" (kind, value, kind, value) is met.</summary>
    /// <param name="str">The name of the missing quest, or the missing rank.</param>
    /// <param name="autoMsg">The feature's name, for a box that says what is missing; empty for a silent check.</param>
    public static bool IsOpen(string? limitStr, out string str, string autoMsg)
    {
        string[] parts = (limitStr ?? "").Split('-');
        for (int i = 0; i + 1 < parts.Length; i += 2)
        {
            int value = TypedValue.Integer(parts[i + 1]);
            var kind = (OpenLimiteType)TypedValue.Integer(parts[i]);
            if (IsMet(kind, value)) continue;
            str = kind == OpenLimiteType.lv ? $"{value}" : RequiredQuest(kind, value).name;
            if (!string.IsNullOrEmpty(autoMsg))
                MessageBoxManage.ShowOneBtnPopup(Explanation(kind, value, autoMsg), null, "ok");
            return false;
        }

        str = "";
        return true;
    }

    /// <param name="obj">The quest that opens the special dungeon.</param>
    public static bool IsOpenDungeon(out MChapterQuest? obj)
    {
        obj = null;
        if (Store.npcBattleProcess?.normalProcess is null) return false;
        var (kind, quest) = DungeonLimit();
        if (kind is not (OpenLimiteType.nomal or OpenLimiteType.hard)) return quest <= 0;
        obj = DungeonQuest();
        return IsMet(kind, quest);
    }

    /// <summary>The quest that opens the special dungeon, also for a player who has cleared none yet.</summary>
    public static MChapterQuest? DungeonQuest() => DungeonLimit() switch
    {
        (OpenLimiteType.hard, var quest) => MasterDataManage.GetMasterData<MQuestHard>(quest),
        var (_, quest) => MasterDataManage.GetMasterData<MQuest>(quest),
    };

    /// <summary>Says which quest that is.</summary>
    public static string DungeonCondition() =>
        LanguageManager.Get("spmeikaifang", DungeonQuest() is { } quest ? WhereToFind(quest) : "");

    /// <summary>Place, number and name, with which a player finds the quest on the map.</summary>
    public static string WhereToFind(MChapterQuest quest)
    {
        var chapter = MasterDataManage.Require<MChapter>(quest.mChapterId);
        return LanguageManager.Get("questWhereabouts", chapter.name, chapter.chapterIndex, quest.questIndex, quest.name);
    }

    private static (OpenLimiteType Kind, int Quest) DungeonLimit()
    {
        var limit = new CompactText(DataManage.Parameters.specialDungeonCondition, '-');
        return ((OpenLimiteType)limit.Int(0), limit.Int(1));
    }

    private static bool IsMet(OpenLimiteType kind, int value) => kind switch
    {
        OpenLimiteType.nomal => (Store.npcBattleProcess?.normalProcess?.mQuestId ?? 0) >= value,
        OpenLimiteType.hard => value <= 0 || ClearedHardQuest(RequiredQuest(kind, value).mChapterId) >= value,
        OpenLimiteType.lv => DataManage.Player.rank >= value,
        _ => true,
    };

    private static int ClearedHardQuest(int chapterId) =>
        Store.npcBattleProcess?.hardPocessItems.GetValueOrDefault(chapterId)?.mQuestId ?? 0;

    private static MChapterQuest RequiredQuest(OpenLimiteType kind, int id) =>
        kind == OpenLimiteType.hard ? MasterDataManage.Require<MQuestHard>(id) : MasterDataManage.Require<MQuest>(id);

    private static string Explanation(OpenLimiteType kind, int value, string feature)
    {
        if (kind == OpenLimiteType.lv) return LanguageManager.Get("limit01", value, feature);
        var quest = RequiredQuest(kind, value);
        var chapter = MasterDataManage.Require<MChapter>(quest.mChapterId);
        return LanguageManager.Get("limit02", feature, chapter.chapterIndex, quest.questIndex, chapter.name);
    }
}
