namespace Yorunami.Client;

/// <summary>
/// Checks before an action whether the player has all that it needs, such as stamina or room. A check returns whether the action
/// can go on. If it can't, the check also says what is missing and offers it, and the player has to start the action again.
/// </summary>
public static class ValidateManager
{
    /// <summary>The actions before which <see cref="DiscIsFullCheck"/> is called.</summary>
    public const int BuyingADisc = 1, StartingABattle = 2, TakingAPresent = 3, AnythingElse = -1;

    private static DataManage Data => DataManage.GetInstance();
    private static PlayerData Player => DataManage.Player;

    private static bool HasTooManyUnits => Data.unitList.Count > Player.unitGridNum;

    /// <summary>Whether the player has too little room for units.</summary>
    /// <param name="isMax">True asks whether there are more units than places, whatever the next parameter is.</param>
    /// <param name="multipleFlg">True asks about room for a multiple draw, and false about room for one unit.</param>
    public static bool UnitIsFull(bool isMax, bool multipleFlg)
    {
        if (isMax) return HasTooManyUnits;
        return multipleFlg ? Player.UnitIsFullMulti : Player.UnitIsFull;
    }

    public static bool UnitGridIsMax() => Player.unitGridNum >= DataManage.Parameters.maxUnitGridNum;

    /// <summary>Whether the player has this many crystals, which the old names call coins.</summary>
    public static bool CoinIsEnough(int value) => Player.coin >= value;

    /// <param name="isMax">Has no effect.</param>
    public static bool DiscIsFull(bool isMax = false) => Player.DiscIsFull;

    /// <summary>
    /// Whether the player has no room for more discs. If so, this also tells the player. Unlike with the other checks, true means
    /// that the action can't go on.
    /// </summary>
    /// <param name="type">The action: one of this class's constants, such as <see cref="StartingABattle"/>.</param>
    public static bool DiscIsFullCheck(int type)
    {
        if (!DiscIsFull()) return false;
        var box = type switch
        {
            BuyingADisc => Offers.Question("discgoumaishibai", OpenDiscs),
            StartingABattle => Offers.Question("discchaoguokechiyoushangxian", OpenDiscs),
            TakingAPresent => Offers.Question("discchaochushangxianbukeshouqu", OpenDiscs),
            _ => Offers.Notice(LanguageManager.Get("chaoguokechiyoushangxianlinqushibai")),
        };
        box.Show();
        return true;
    }

    public static bool GachaCheck(bool multipleFlg, Cost cost = default)
    {
        var hasRoom = !UnitIsFull(isMax: false, multipleFlg);
        var warning = UnitBoxOffer.WarningBefore(places: multipleFlg ? GachaLimits.SeriesLength : 1, cost);
        if (!multipleFlg) return OfferRoomUnless(hasRoom, "unitshuliangshangxianshifoukuozhan", warning: warning);

        var reason = LanguageManager.Get("gachaNeedsPlaces", GachaLimits.SeriesLength, Player.FreeUnitPlaces);
        return OfferRoomUnless(hasRoom, "unitshangxianshifoukuozhang", reason, warning);
    }

    public static bool PresentGetUnitCheck() => OfferRoomUnless(!Player.UnitIsFull, "shouquunitshuliangshangxianshifoukuozhan");

    public static bool ShopBuyUnitCheck(Cost cost = default) => OfferRoomUnless(
        !Player.UnitIsFull, "goumaiunitshuliangshangxianshifoukuozhan", warning: UnitBoxOffer.WarningBefore(places: 1, cost));

    public static bool CheckRoomForDrops() => StartBattleUnitCheck() && !DiscIsFullCheck(StartingABattle);

    /// <summary>A battle can begin when all places for units are taken, but not when there are more units than places.</summary>
    public static bool StartBattleUnitCheck() =>
        OfferRoomUnless(!HasTooManyUnits, "unitshuliangshangxianshifoukuozhan");

    public static bool CheckArenaHasTeam()
    {
        if (UnitTeamManager.GetInstance().GetArenaUnitDataList().Count > 0) return true;
        Offers.Question("meiyoubianduishifouyaosheding", OpenArenaTeam, cancelKey: "quxiao").Show();
        return false;
    }

    public static bool CheckArenaEnergy()
    {
        if (Player.arenaEn >= ArenaManager.ArenaEnergyExpend) return true;
        EnergyOffers.OfferArenaTickets();
        return false;
    }

    /// <param name="value">The quest's cost in stamina.</param>
    public static bool CheckQuestAp(int value)
    {
        if (Player.missionEn >= value) return true;
        if (Player.StaminaCap < value)
            Offers.Notice(LanguageManager.Get("xingdonglichaochushangxian")).Show();
        else
            EnergyOffers.OfferStamina();
        return false;
    }

    private static bool OfferRoomUnless(bool hasRoom, string offerKey, string? reason = null, string? warning = null)
    {
        if (!hasRoom) new UnitBoxOffer().Show(offerKey, reason, warning);
        return hasRoom;
    }

    private static void OpenArenaTeam() => InstantiateController.Open(PrefabPaths.ARENA_UNIT_TEAM_UI_PATH);

    private static void OpenDiscs()
    {
        if (InstantiateController.Open(PrefabPaths.UNIT_ATTRIBUTE_UI_PATE) is IUnitView view
            && Data.GetUserUnitData(Player.mainUnitId) is { } unit)
        {
            view.ShowDiscs(unit);
        }
    }
}
