namespace Yorunami.Client;

/// <summary>What the player chose on the way to a battle, where to return after it, and the home screen's "new" marks.</summary>
public sealed class MyPageManager : AbsSingleBase<MyPageManager>
{
    public const string SET_LAST_SELECT_CHATPER_VALUE = "set_last_select_chapter_value";
    public const string SET_LAST_SELECT_DIFFICULT_VALUE = "set_last_select_difficult_value";

    public MyPage? myPageUI { get; set; }
    public UIShowType uiShowType { get; set; }

    /// <summary>What is about to be fought; none before the first choice. The next eight read from it.</summary>
    public ChosenQuest? Chosen { get; set; }

    public QuestType questType => Chosen?.Type ?? QuestType.NormalNPC;
    public MQuest? selectQuest => (Chosen as ChosenStoryQuest)?.Quest as MQuest;
    public MQuestHard? selectHardQuest => (Chosen as ChosenStoryQuest)?.Quest as MQuestHard;
    public DungeonQuest? specialQuest => (Chosen as ChosenDungeonQuest)?.Quest;
    public DungeonItemData? dungenonItemData => (Chosen as ChosenDungeonQuest)?.Dungeon;
    public int specialQuestType => dungenonItemData?.m_dungeon_entrance_id ?? 0;
    public RaidEventData? selectRaidData => (Chosen as ChosenRaidBoss)?.Boss;

    /// <summary>The chosen quest has not been cleared yet, so its story scenes play.</summary>
    public bool nowQuestIsNew => Chosen is ChosenMapQuest { IsNew: true };

    /// <summary>The tab of the special map to reopen; 0 for none.</summary>
    public int dungeonEntranceId { get; set; }

    public int currentSelectChapterId { get; set; }
    public bool isOpenQuestPanel { get; set; }
    public bool isOpenMenuList { get; set; }
    public int mainUnitid { get; set; }
    public int oldUnitStructureListId { get; set; }
    public SceneObject? mainUnitModel { get; set; }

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

    /// <summary>The chapter index of an area that the last battle opened, until the map has shown its opening.</summary>
    public int OpenAreanId
    {
        get => field != 0 ? field : field = PlayerPrefsData.GetInt(PlayerPrefsData.MIntType.OpenAreanId, 0);
        set => PlayerPrefsData.SetInt(PlayerPrefsData.MIntType.OpenAreanId, field = value);
    }

    public int lastSelectChatperId
    {
        get => Preferences.GetInt(SET_LAST_SELECT_CHATPER_VALUE);
        set => Preferences.SetInt(SET_LAST_SELECT_CHATPER_VALUE, value);
    }

    public QuestDifficult currentQuestDifficult
    {
        get => Known((QuestDifficult)Preferences.GetInt(SET_LAST_SELECT_DIFFICULT_VALUE));
        set => Preferences.SetInt(SET_LAST_SELECT_DIFFICULT_VALUE, (int)Known(value));
    }

    /// <summary>After the battle this screen opens, and the maps no longer remember where the player set out.</summary>
    public void ForgetWayBack(UIShowType screen) => (currentSelectChapterId, dungeonEntranceId, uiShowType) = (0, 0, screen);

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

    private static QuestDifficult Known(QuestDifficult tab) => Enum.IsDefined(tab) ? tab : QuestDifficult.Default;

    private static void Mark(ref bool flag, bool value)
    {
        if (flag == value) return;
        flag = value;
        EngineEventManager.Post(EngineEventType.MYPAGE_REFRESH_NEW_ICON_EVENT);
    }
}
