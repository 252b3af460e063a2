namespace Yorunami.Client;

public sealed partial class DataManage
{
    public List<UserUnitData> unitList { get; set => Replace(ref field, value, EngineEventType.UNIT_LIST_REPLACED); } = [];
    public List<DiscData> discList { get; set => Replace(ref field, value, EngineEventType.DISC_LIST_REPLACED); } = [];
    public List<PropData> propList { get; set; } = [];

    /// <summary>The ids, in the table of basic units, of all units that the player has ever had.</summary>
    public List<string> heldUnitList { get; set; } = [];

    /// <summary>The number of coins for the festival's shop.</summary>
    public int dropEventShopCoin { get; set; }

    /// <summary>
    /// How much money the player can still spend this month. -9 means that there is no limit, -1 that the age isn't known yet.
    /// </summary>
    public int paymentDegree { get; set; }

    public List<PVPShopBuyHistories> PVPShopBuyHistoriesList { get; set; } = [];
    public List<PlayerLimitShoppingHistories> LimitShoppingHistoryList { get; } = [];
    public DiscountShopData discountShopData { get; } = new();

    public UserUnitData? GetUserUnitData(int unitId) => unitList.Find(unit => unit.unitId == unitId);

    /// <summary>Whether the player has ever had a unit with the same basic data as this form.</summary>
    public bool HasHeld(MUnit? master) => heldUnitList.Contains($"{master?.mUnitBaseId}");

    public void UpDataUnitData(UserUnitData? value, bool isRefreshShow)
    {
        if (value is null) return;
        TryReplaceFirst(unitList, unit => unit.unitId == value.unitId, value);
        if (isRefreshShow) EngineEventManager.Post(EngineEventType.UNIT_UPDATE_UNITDATA, value);
    }

    public void DeleteUnitData(int unitId)
    {
        if (GetUserUnitData(unitId) is { } unit) unitList.Remove(unit);
        Log.Warning($"删除魔灵:{unitId}");
        EngineEventManager.Post(EngineEventType.UNIT_DELETE_UNITDATA, unitId);
    }

    public void ClearUnitNewState(int unitId) => GetUserUnitData(unitId)?.isNew = false;

    /// <summary>Called when the tables are loaded: connects the player's units with their records there.</summary>
    public void InitUnitMasterData() => unitList.ForEach(unit => unit.SetMUnitID(unit.mUnitId));

    /// <summary>The level that the unit reaches with a higher total of experience.</summary>
    /// <param name="exp">The total: the unit's present experience, and the experience that it would gain.</param>
    public int GetUnitLevelUpNum(UserUnitData unit, int exp) =>
        Growth.Level(unit.lv, unit.maxLevel, exp, UserUnitData.TotalExpToLeave);

    public DiscData? getDiscData(int diskID) => discList.Find(disc => disc.discId == diskID);

    public List<DiscData> GetUnitDisc(int unitId) => discList.FindAll(disc => disc.equipedUnitId == unitId);

    /// <summary>The discs that one of the player's units wears, in the order of the slots. An empty slot has null.</summary>
    public DiscData?[] GetUnitDiscArray(int unitId) =>
        unitId >= 1 && GetUserUnitData(unitId) is { } unit
            ? DiscLogic.GetUnitDiscArray(unit, discList)
            : new DiscData?[DiscLogic.SlotCount];

    public void UpdateDiscData(DiscData value) => TryReplaceFirst(discList, disc => disc.discId == value.discId, value);

    /// <summary>Stores a disc that was put on or taken off. It moves to the end of the list.</summary>
    public void StoreMovedDisc(DiscData disc)
    {
        if (getDiscData(disc.discId) is { } old)
        {
            // The reply doesn't say when the player got the disc.
            disc.createTime = old.createTime;
            discList.Remove(old);
        }

        discList.Add(disc);
    }

    public void DeleteDiscData(int discId) => discList.RemoveAll(disc => disc.discId == discId);

    public int GetItemNum(int mItemId) => propList.Find(item => item.mItemId == mItemId)?.num ?? 0;

    public PlayerLimitShoppingHistories? getShopLimitItem(int key) =>
        LimitShoppingHistoryList.Find(bought => bought.mShopId == key);

    public void UpdateShopLimit(PlayerLimitShoppingHistories value)
    {
        var isReplaced = TryReplaceFirst(LimitShoppingHistoryList, bought => bought.mShopId == value.mShopId, value);
        if (!isReplaced) LimitShoppingHistoryList.Add(value);
    }

    /// <summary>How many of the good the player has bought in the present period, such as this week.</summary>
    public int GetPVPShopItemBuyNum(MPVPShop good)
    {
        var history = PVPShopBuyHistoriesList.Find(bought => bought.mExchangeShopId == good.id);
        if (history is null) return 0;

        // When a period has ended, the history still has its purchases until the server's next reply.
        // StillCounted then returns 0.
        return good.Limits.StillCounted(history.amount, history.FirstTime, GlobalManager.GetInstance().NowDateTime);
    }

    private static void Replace<T>(ref List<T> list, List<T> value, string eventType)
    {
        list = value;
        EngineEventManager.Post(eventType);
    }

    private static bool TryReplaceFirst<T>(List<T> list, Predicate<T> matches, T value)
    {
        int index = list.FindIndex(matches);
        if (index >= 0) list[index] = value;
        return index >= 0;
    }
}
