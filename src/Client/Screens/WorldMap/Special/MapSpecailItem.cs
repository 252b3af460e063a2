namespace Yorunami.Client;

/// <summary>A television on the special map. It is the entrance to one kind of dungeon, and shows a picture of it.</summary>
public sealed class MapSpecailItem : Component
{
    [Wired] public Button itemClick = null!;
    [Wired] public SceneObject newIcon = null!, clockIcon = null!, topGo = null!, OpenBg = null!;
    [Wired] public GameImage picture = null!;
    [Wired] public FigureStand star = null!;
    [Wired] public Text note = null!, offNote = null!;
    public DungeonType dungeonType;

    public bool isLocked { get; private set; } = true;

    // The quest that the player has still to clear before these dungeons open, or null if there is none.
    private MChapterQuest? Condition
    {
        get
        {
            var hasCondition = dungeonType is DungeonType.DungeonNormal or DungeonType.DungeonEvent;
            if (!hasCondition || PlayerData.isOpenDungeon) return null;
            return PlayerData.DungeonQuest();
        }
    }

    /// <param name="dungeon">Null switches the television off.</param>
    public void ShowProgramme(DungeonItemData? dungeon)
    {
        SetItemStatus(locked: dungeon is null, isNew: false);
        offNote.Value = WhyItIsOff();
        if (dungeon is null) return;

        UIIconFactory.GetSpecialQuestItemBG(dungeon.image_resource_name, picture);
        star.Show(dungeon.Star);

        // The other televisions keep the note of their template.
        if (dungeonType == DungeonType.DungeonEvent) note.Value = dungeon.ClosingText;
    }

    public void SetItemStatus(bool locked, bool isNew)
    {
        isLocked = locked;
        topGo.SetActive(!locked);
        OpenBg.SetActive(!locked);
        clockIcon.SetActive(locked);
        newIcon.SetActive(isNew);
    }

    public void ItemClickHandle()
    {
        if (isLocked)
        {
            var condition = Condition is null ? "" : "\n" + PlayerData.DungeonCondition();
            MessageBoxManage.ShowOneBtnPopup(LanguageManager.Get("xianzaihuodongshangweikaifang") + condition);
            return;
        }

        Owner.GetInParents<MapSpecialQuest>()!.OpenMapList(dungeonType);
        UiSound.Tap();
    }

    protected override void OnCreated() => itemClick.Clicked.Add(ItemClickHandle);

    private string WhyItIsOff()
    {
        if (Condition is not { } quest) return LanguageManager.Get("specialOffAir");

        var caption = QuestCaption.Of(quest);
        return LanguageManager.Get("specialOpensAfter", caption.Place, caption.Number);
    }
}
