namespace Yorunami.Client;

public sealed partial class PlayerData
{
    /// <summary>The features that open under conditions which the server sets.</summary>
    public enum IsOpenType
    {
        isOpenCreatGuild,
        isOpenJoinGuild,
        isOpenRaidEvent,
    }

    /// <summary>
    /// The kinds of requirements: a normal quest or a hard quest that has to be cleared, or a rank that has to be reached.
    /// </summary>
    public enum OpenLimiteType
    {
        nomal,
        hard,
        lv,
    }

    /// <summary>Has no effect: the PVP lobby is open.</summary>
    public static bool isHidePVP => true;

    public static bool isHideSNS => false;
    public static bool isHideOnlineMusic => false;
    public static bool isOpenSpeedSelected => true;
    public static bool isOpenShop => true;
    public static bool isOpenFriend => ServiceConfigUtil.Switches.IsOpenFriend;

    /// <summary>Whether the shop where medals are exchanged is open.</summary>
    public static bool isOpenPYJY => ServiceConfigUtil.Switches.IsOpenPYJY;

    public static bool isOpenGuild => true;
    public static bool isOpenArena => ServiceConfigUtil.Switches.IsOpenArena;

    public static bool isOpenDungeon => IsOpenDungeon(out _);

    public static bool IsOpen(IsOpenType type, string feature) => IsOpen(type, out _, feature);

    /// <inheritdoc cref="IsOpen(string?, out string, string)"/>
    public static bool IsOpen(IsOpenType type, out string msg, string feature)
    {
        string condition = type switch
        {
            IsOpenType.isOpenCreatGuild => DataManage.Parameters.societyCreateCondition,
            IsOpenType.isOpenJoinGuild => DataManage.Parameters.societyCondition,
            IsOpenType.isOpenRaidEvent => DataManage.Parameters.isOpenRaidEvent,
            _ => "",
        };
        return IsOpen(condition, out msg, feature);
    }

    /// <summary>
    /// Whether the player meets all requirements of a condition. If not, <paramref name="str"/> is the name of the quest that
    /// they still have to clear, or the rank that they still have to reach.
    /// </summary>
    /// <param name="condition">
    /// The condition, such as "0-110101-2-10": for each requirement its <see cref="OpenLimiteType"/> and a value.
    /// </param>
    /// <param name="feature">
    /// The name of the feature for a message box that tells the player why it isn't open. With "" there is no message box.
    /// </param>
    public static bool IsOpen(string? condition, out string str, string feature)
    {
        string[] parts = (condition ?? "").Split('-');
        for (int i = 0; i + 1 < parts.Length; i += 2)
        {
            int value = TypedValue.Integer(parts[i + 1]);
            var kind = (OpenLimiteType)TypedValue.Integer(parts[i]);
            if (IsMet(kind, value)) continue;
            str = kind == OpenLimiteType.lv ? $"{value}" : RequiredQuest(kind, value).name;
            if (!string.IsNullOrEmpty(feature))
                MessageBoxManage.ShowOneBtnPopup(Explanation(kind, value, feature), enterLabel: "ok");
            return false;
        }

        str = "";
        return true;
    }

    /// <summary>
    /// Whether the special stages are open. <paramref name="obj"/> is the quest that opens them. It is null if there is none, or
    /// if the player's progress hasn't arrived yet.
    /// </summary>
    public static bool IsOpenDungeon(out MChapterQuest? obj)
    {
        obj = null;
        if (Store.npcBattleProcess?.normalProcess is null) return false;
        var (kind, value) = DungeonRequirement();

        // The condition names the quest that opens the special stages, or has the value 0 if they are always open.
        if (kind is not (OpenLimiteType.nomal or OpenLimiteType.hard)) return value <= 0;
        obj = DungeonQuest();
        return IsMet(kind, value);
    }

    /// <summary>The quest that opens the special stages, or null if none is needed.</summary>
    public static MChapterQuest? DungeonQuest()
    {
        var (kind, id) = DungeonRequirement();

        // If no quest is needed, the id is 0. No quest has this id, so the result is null.
        return kind == OpenLimiteType.hard
            ? MasterDataManage.GetMasterData<MQuestHard>(id)
            : MasterDataManage.GetMasterData<MQuest>(id);
    }

    /// <summary>A text for the player that says which quest opens the special stages.</summary>
    public static string DungeonCondition() =>
        LanguageManager.Get("spmeikaifang", DungeonQuest() is { } quest ? WhereToFind(quest) : "");

    /// <summary>A text with a quest's name, its number and its chapter, so that the player finds it on the map.</summary>
    public static string WhereToFind(MChapterQuest quest)
    {
        var chapter = MasterDataManage.Require<MChapter>(quest.mChapterId);
        return LanguageManager.Get("questWhereabouts", chapter.name, chapter.chapterIndex, quest.questIndex, quest.name);
    }

    private static (OpenLimiteType Kind, int Value) DungeonRequirement()
    {
        var condition = new CompactText(DataManage.Parameters.specialDungeonCondition, '-');
        return ((OpenLimiteType)condition.Int(0), condition.Int(1));
    }

    // A quest counts as cleared if the furthest cleared quest has the same id or a higher one. On hard, each chapter has its own
    // furthest quest. The value 0 stands for no quest.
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
