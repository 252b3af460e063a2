using static Yorunami.Client.EngineEventType;

namespace Yorunami.Client;

// A tap becomes an event that carries the unit; the screen that listens decides what it means.
public partial class UnitItem
{
    public Button? btn;

    /// <summary>Off, taps are ignored.</summary>
    public bool isCanSel = true;

    public void OnClickEvent()
    {
        if (data is not null) EngineLog.QuietWarning($"查看munitId : {data.mUnitId}");
        if (!isCanSel || showType is UnitItemType.NoOperation or UnitItemType.NoOperationAndNoShow) return;
        if (!isSel) UiSound.Select();
        switch (showType)
        {
            case UnitItemType.ClearSelf:
                if (data is not null) LeaveSlot();
                break;
            case UnitItemType.BeforeBattleTeam:
                if (data is null || MustStayInTeam()) break;
                LeaveSlot();
                Toggle();
                break;
            case UnitItemType.BeforeBattleList when isSel && MustStayInTeam():
                break;
            case UnitItemType.UnitIndexItem:
                Show(!isSel, isUseing);
                Post(UNIT_INDEX_SELECTED_ITEM);
                break;
            case UnitItemType.UnitIndexList:
                Post(UNIT_INDEX_SELECTED_LIST);
                break;
            case UnitItemType.UnitComposeMaterialItem:
                Post(UNIT_ITEM_CLEAR_SELF_EVENT);
                break;
            default:
                Toggle();
                break;
        }
    }

    private void Post(string eventType) => EngineEventManager.Post(eventType, data);

    private void LeaveSlot()
    {
        Post(UNIT_ITEM_CLEAR_SELF_EVENT);
        if (!IsGone) Clear();
    }

    private bool MustStayInTeam()
    {
        var stays = UnitTeamManager.GetInstance().IsExist(unitId, group: 0);
        if (stays) EngineLog.Info("这是原始编组数据，不能取消!");
        return stays;
    }

    private void Toggle()
    {
        isSel = !isSel;
        if (isSel) Select();
        else Deselect();

        // A listener may have rebuilt the list, and this icon with it.
        if (!IsGone)
        {
            if (showType is UnitItemType.UnitTeam or UnitItemType.UnitList or UnitItemType.BeforeBattleList
                or UnitItemType.FriendUnit) Show(isSel, isUseing);
            FollowSelection();
        }
        EngineEventManager.Post(HIDE_TIPS);
    }

    private void Select()
    {
        switch (showType)
        {
            case UnitItemType.UnitTeam: Post(UNIT_TEAM_SELECTED_ITEM); break;
            case UnitItemType.BeforeBattleList: Post(UNIT_BEFORE_BATTLE_SELECTED_ITEM); break;
            case UnitItemType.FriendUnit: Post(UNIT_FRIEND_LIST_SELECTED_ITEM); break;
            case UnitItemType.UnitList: Post(UNIT_LIST_SELECTED_ITEM); break;
            case UnitItemType.UnitEvolutionList: SelectAsMain(UNIT_EVOLUTION_SELECTED_ITEM); break;
            case UnitItemType.UnitComposeList: SelectForEnhancement(); break;
            case UnitItemType.UnitAwakeList:
                if (UnitAwakeManager.GetInstance().unitAwakeData_Main is null) SelectAsMain(UNIT_AWAKE_SELECTED_MAIN_ITEM);
                else SelectAsMaterial(UNIT_AWAKE_SELECTED_MATERIAL_ITEM);
                break;
            case UnitItemType.Single:
                isSel = false;
                Post(UNIT_SINGLE_SELECTED_ITEM);
                break;
        }
    }

    private void Deselect()
    {
        switch (showType)
        {
            case UnitItemType.UnitTeam: Post(UNIT_TEAM_CANCELSEL_ITEM); break;
            case UnitItemType.BeforeBattleList: Post(UNIT_BEFORE_BATTLE_CANCELSEL_ITEM); break;
            case UnitItemType.FriendUnit: Post(UNIT_FRIEND_LIST_CANCELSEL_ITEM); break;
            case UnitItemType.UnitList: isSel = true; break;
            case UnitItemType.UnitEvolutionList:
                MarkAsMain(false);
                Post(UNIT_EVOLUTION_CANCELSEL_ITEM);
                break;
            case UnitItemType.UnitAwakeList:
                GiveUpRole(UNIT_AWAKE_CANCELSEL_MAIN_ITEM, UNIT_AWAKE_CANCELSEL_MATERIAL_ITEM);
                break;
            case UnitItemType.UnitComposeList:
                GiveUpRole(UNIT_COMPOSE_CANCELSEL_MAIN_ITEM, UNIT_COMPOSE_CANCELSEL_MATERIAL_ITEM);
                break;
        }
    }

    private void SelectForEnhancement()
    {
        ShowClickEffect();
        var chosen = UnitComposeManager.GetInstance();
        if (chosen.unitComposeData_Main is null) SelectAsMain(UNIT_COMPOSE_SELECTED_MAIN_ITEM);
        else if (chosen.materialIsFull) isSel = false;
        else SelectAsMaterial(UNIT_COMPOSE_SELECTED_MATERIAL_ITEM);
    }

    private void SelectAsMain(string eventType)
    {
        MarkAsMain(true);
        Post(eventType);
    }

    private void SelectAsMaterial(string eventType)
    {
        Show(true, isSelAndAwake_Material);
        Post(eventType);
    }

    private void GiveUpRole(string mainEvent, string materialEvent)
    {
        if (isSelAndAwake_Main is { ActiveSelf: true })
        {
            MarkAsMain(false);
            Post(mainEvent);
        }
        else if (isSelAndAwake_Material is { ActiveSelf: true })
        {
            Show(false, isSelAndAwake_Material);
            Post(materialEvent);
        }
    }
}
