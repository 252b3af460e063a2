namespace Yorunami.Client;

/// <summary>The ticket of one quest in a district's list.</summary>
public sealed class QuestSelectItemScript : QuestTicketRow
{
    [Wired] public Text titleName = null!, story = null!, specailTitle = null!, apCoun = null!, battleCount = null!;
    [Wired] public SceneObject newImg = null!, clearImg = null!, newBg = null!, oldBg = null!;

    /// <summary>Puts the row's quest where the standby screen looks for it.</summary>
    private Action choose = () => { };

    private int cost;

    public QuestSelectItemStatus itemStatus { get; private set; }

    public void SetNPCQuestData(MQuest quest) =>
        Show(quest, () => (Navigation.selectQuest, Navigation.questType) = (quest, QuestType.NormalNPC));

    public void SetNPCHardQuestData(MQuestHard quest) =>
        Show(quest, () => (Navigation.selectHardQuest, Navigation.questType) = (quest, QuestType.HardNPC));

    public void SetSpecialQuestData(DungeonQuest quest, int limitClear, DungeonItemData dungeon)
    {
        Show(QuestCaption.Of(quest), quest.battle_num, quest.mission_en);
        choose = () =>
            (Navigation.specialQuest, Navigation.questType, Navigation.dungenonItemData) = (quest, QuestType.Special, dungeon);
        specailTitle.Value = $"あと <color=#F7F374FF>{limitClear}回</color>";
        specailTitle.Owner.SetActive(limitClear >= 1);
    }

    public void SetStatus(QuestSelectItemStatus status)
    {
        var isNew = (itemStatus = status) == QuestSelectItemStatus.ISNEW;
        newBg.SetActive(isNew);
        newImg.SetActive(isNew);
        oldBg.SetActive(!isNew);
        clearImg.SetActive(status == QuestSelectItemStatus.ISCLEAR);
        titleName.Style = titleName.Style with { Size = isNew ? TextSize.Title : TextSize.Large };
        if (isNew) words.OnCoral();
        else words.OnPaper();
    }

    public void ClickThis()
    {
        if (itemStatus == QuestSelectItemStatus.ISLOCK || !MayStart(cost)) return;
        choose();
        Navigation.nowQuestIsNew = itemStatus == QuestSelectItemStatus.ISNEW;
        EnterStartBattle();
    }

    /// <summary>Refills stamina without asking, or offers the shop when crystals are short.</summary>
    public void ResumeAPCallBack() => Offers.Spend(DataManage.Parameters.fillMissionEnCost, () =>
    {
        var request = Owner.RequestOf<FillMissionEnApi>();
        request.refreshMissionEn = RefreshMissionEn.WorldMapOrSpecial;
        request.FillMissionEnRequest();
    });

    protected override void OnStarted() => EngineEventManager.Post(EngineEventType.TutorialWaitSomeThing);

    private void Show(MChapterQuest quest, Action chooseIt)
    {
        Show(QuestCaption.Of(quest), quest.battleNum, quest.ap);
        choose = chooseIt;
    }

    private void Show(QuestCaption caption, int waves, int stamina)
    {
        (titleName.Value, story.Value, cost) = (caption.Name, caption.Story, stamina);
        foreach (var ticket in (SceneObject[])[newBg, oldBg]) ticket.Find("stub/number")!.Get<Text>()!.Value = caption.Number;
        ShowFacts(battleCount, waves, apCoun, stamina);
    }
}
