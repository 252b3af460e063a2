namespace Yorunami.Client;

/// <summary>
/// Keeps what the player has chosen on the way to a battle, and which screen opens after it. It also keeps the "new" marks of the
/// home screen.
/// </summary>
public sealed class MyPageManager : AbsSingleBase<MyPageManager>
{
    public const string SET_LAST_SELECT_CHATPER_VALUE = "set_last_select_chapter_value";
    public const string SET_LAST_SELECT_DIFFICULT_VALUE = "set_last_select_difficult_value";

    public MyPage? myPageUI { get; set; }

    /// <summary>The screen that opens above the home screen when the player comes home the next time.</summary>
    public UIShowType uiShowType { get; set; }

    /// <summary>The quest or raid boss that the player has chosen last, or null if there was no choice yet.</summary>
    public ChosenQuest? Chosen { get; set; }

    public QuestType questType => Chosen?.Type ?? QuestType.NormalNPC;
    public MQuest? selectQuest => (Chosen as ChosenStoryQuest)?.Quest as MQuest;
    public MQuestHard? selectHardQuest => (Chosen as ChosenStoryQuest)?.Quest as MQuestHard;
    public DungeonQuest? specialQuest => (Chosen as ChosenDungeonQuest)?.Quest;
    public DungeonItemData? dungenonItemData => (Chosen as ChosenDungeonQuest)?.Dungeon;

    /// <summary>The tab of the special map to which the chosen dungeon belongs, or 0 if no dungeon is chosen.</summary>
    public int specialQuestType => dungenonItemData?.m_dungeon_entrance_id ?? 0;

    public RaidEventData? selectRaidData => (Chosen as ChosenRaidBoss)?.Boss;

    /// <summary>Whether the player has not cleared the chosen quest yet. Then its story scenes play.</summary>
    public bool nowQuestIsNew => Chosen is ChosenMapQuest { IsNew: true };

    /// <summary>The tab of the special map that opens after the battle, or 0 for none.</summary>
    public int dungeonEntranceId { get; set; }

    /// <summary>The id of the chapter that is chosen on the map, or 0 for none.</summary>
    public int currentSelectChapterId { get; set; }

    /// <summary>Whether the map shows the list of the chosen chapter's quests.</summary>
    public bool isOpenQuestPanel { get; set; }

    /// <summary>Whether the home screen has to open the side menu.</summary>
    public bool isOpenMenuList { get; set; }

    // The figure on the home screen, and for which unit and look it was made. It is made anew only when one of them changes.
    public int mainUnitid { get; set; }
    public int oldUnitStructureListId { get; set; }
    public SceneObject? mainUnitModel { get; set; }

    // The "new" marks of the home screen. Setting one to false also notes that the player has looked at what was new.
    public bool discountShopIsNew
    {
        get;
        set
        {
            if (!value) NewIconManager.GetInstance().NoteDiscountsSeen();
            Mark(ref field, value);
        }
    }

    public bool gachaIsNew
    {
        get;
        set
        {
            if (!value) NewIconManager.GetInstance().NoteGachasSeen();
            Mark(ref field, value);
        }
    }

    public bool shopIsNew
    {
        get;
        set
        {
            if (!value) NewIconManager.GetInstance().NoteShopSeen();
            Mark(ref field, value);
        }
    }

    public bool taskIsNew { get; set => Mark(ref field, value); }

    /// <summary>
    /// The index of the chapter that the last battle has opened, or 0. It becomes 0 again when the map has shown the opening.
    /// </summary>
    public int OpenAreanId
    {
        get
        {
            if (field == 0) field = PlayerPrefsData.GetInt(PlayerPrefsData.MIntType.OpenAreanId, 0);
            return field;
        }
        set
        {
            field = value;
            PlayerPrefsData.SetInt(PlayerPrefsData.MIntType.OpenAreanId, value);
        }
    }

    /// <summary>
    /// The id of the chapter that was chosen last. Unlike <see cref="currentSelectChapterId"/>, it stays when the player leaves
    /// the chapter.
    /// </summary>
    public int lastSelectChatperId
    {
        get => Preferences.GetInt(SET_LAST_SELECT_CHATPER_VALUE);
        set => Preferences.SetInt(SET_LAST_SELECT_CHATPER_VALUE, value);
    }

    public QuestDifficult currentQuestDifficult
    {
        get => KnownOrDefault((QuestDifficult)Preferences.GetInt(SET_LAST_SELECT_DIFFICULT_VALUE));
        set => Preferences.SetInt(SET_LAST_SELECT_DIFFICULT_VALUE, (int)KnownOrDefault(value));
    }

    /// <summary>Lets a screen open after the battle, in place of the map from which the player has come.</summary>
    public void OpenAfterBattle(UIShowType screen)
    {
        currentSelectChapterId = 0;
        dungeonEntranceId = 0;
        uiShowType = screen;
    }

    public void LeaveRaid()
    {
        if (Chosen is ChosenRaidBoss raid) Chosen = raid.Before;
    }

    public override void Destroy()
    {
        mainUnitid = -1;
        mainUnitModel = null;
        base.Destroy();
    }

    private static QuestDifficult KnownOrDefault(QuestDifficult difficulty) =>
        Enum.IsDefined(difficulty) ? difficulty : QuestDifficult.Default;

    private static void Mark(ref bool flag, bool value)
    {
        if (flag == value) return;
        flag = value;
        EngineEventManager.Post(EngineEventType.MYPAGE_REFRESH_NEW_ICON_EVENT);
    }
}
