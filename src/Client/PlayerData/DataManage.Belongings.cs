namespace Yorunami.Client;

public sealed partial class DataManage
{
    public List<UserUnitData> unitList { get; set => Replace(ref field, value, EngineEventType.UNIT_LIST_REPLACED); } = [];
    public List<DiscData> discList { get; set => Replace(ref field, value, EngineEventType.DISC_LIST_REPLACED); } = [];
    public List<PropData> propList { get; set; } = [];

    /// <summary>The base ids of all units that the player has ever owned.</summary>
    public List<string> heldUnitList { get; set; } = [];

    public int dropEventShopCoin { get; set; }

    /// <summary>What may still be spent; -9 for no limit, -1 until the player has given an age.</summary>
    public int paymentDegree { get; set; }

    public List<PVPShopBuyHistories> PVPShopBuyHistoriesList { get; set; } = [];
    public List<PlayerLimitShoppingHistories> LimitShoppingHistoryList { get; } = [];
    public DiscountShopData discountShopData { get; } = new();

    public UserUnitData? GetUserUnitData(int unitId) => unitList.Find(unit => unit.unitId == unitId);

    public bool HasHeld(MUnit? master) => heldUnitList.Contains($"{master?.mUnitBaseId}");

    public void UpDataUnitData(UserUnitData? value, bool isRefreshShow)
    {
        if (value is null) return;
        ReplaceFirst(unitList, unit => unit.unitId == value.unitId, value);
        if (isRefreshShow) EngineEventManager.Post(EngineEventType.UNIT_UPDATE_UNITDATA, value);
    }

    public void DeleteUnitData(int unitId)
    {
        if (GetUserUnitData(unitId) is { } unit) unitList.Remove(unit);
        Log.Warning($"删除魔灵:{unitId}");
        EngineEventManager.Post(EngineEventType.UNIT_DELETE_UNITDATA, unitId);
    }

    public void ClearUnitNewState(int unitId) => GetUserUnitData(unitId)?.isNew = false;

    /// <summary>Binds the units that arrived before their master records did.</summary>
    public void InitUnitMasterData() => unitList.ForEach(unit => unit.SetMUnitID(unit.mUnitId));

    /// <summary>The level that the unit reaches with this total of experience.</summary>
    public int GetUnitLevelUpNum(UserUnitData unit, int exp) =>
        Growth.Level(unit.lv, unit.maxLevel, exp, UserUnitData.ExpToLeave);

    public DiscData? getDiscData(int diskID) => discList.Find(disc => disc.discId == diskID);

    public List<DiscData> GetUnitDisc(int unitId) => discList.FindAll(disc => disc.equipedUnitId == unitId);

    public DiscData?[] GetUnitDiscArray(int unitId) =>
        unitId >= 1 && GetUserUnitData(unitId) is { } unit
            ? DiscLogic.GetUnitDiscArray(unit, discList)
            : new DiscData?[DiscLogic.SlotCount];

    public void UpdateDiscData(DiscData value) => ReplaceFirst(discList, disc => disc.discId == value.discId, value);

    /// <summary>
    /// Takes a disc as a reply describes it, which doesn't say when the disc was got. It goes to the end of the list.
    /// </summary>
    public void StoreMovedDisc(DiscData disc)
    {
        if (getDiscData(disc.discId) is { } old)
        {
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
        if (!ReplaceFirst(LimitShoppingHistoryList, bought => bought.mShopId == value.mShopId, value))
            LimitShoppingHistoryList.Add(value);
    }

    /// <summary>Within the running period. The server tells that one is over only with its next reply.</summary>
    public int GetPVPShopItemBuyNum(MPVPShop good) =>
        PVPShopBuyHistoriesList.Find(bought => bought.mExchangeShopId == good.id) is { } history
            ? good.Limits.Counted(history.amount, history.FirstTime, GlobalManager.GetInstance().NowDateTime)
            : 0;

    private static void Replace<T>(ref List<T> list, List<T> value, string eventType)
    {
        list = value;
        EngineEventManager.Post(eventType);
    }

    private static bool ReplaceFirst<T>(List<T> list, Predicate<T> matches, T value)
    {
        int index = list.FindIndex(matches);
        if (index >= 0) list[index] = value;
        return index >= 0;
    }
}
