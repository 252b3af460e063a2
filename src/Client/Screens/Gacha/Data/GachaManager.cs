namespace Yorunami.Client;

/// <summary>
/// Leads every draw from the question to the results. This part knows which gacha is chosen, and whether the beginners'
/// gacha is still open.
/// </summary>
public sealed partial class GachaManager : AbsSingleBase<GachaManager>
{
    private readonly EventListeners listeners = new();

    // The gacha itself, not its place in the list: the list changes whenever one opens or closes.
    private MGacha? chosen;
    private GachaCurrencyType _costType;

    public GachaManager()
    {
        GlobalEvent.inst.AddEvent(GlobalEventType.OnPlayerDataUpdate, PlayerDataUpdated);
        GlobalEvent.inst.AddEvent(GlobalEventType.OnSystemDataUpdate, PlayerDataUpdated);
        InitEventListener();
    }

    public GachaUI? gachaUI { get; set; }

    public bool haveLimiteGacha { get; set; }

    /// <summary>The gacha that the player was last asked about.</summary>
    public MGacha? lastGachaData { get; private set; }

    public GachaCurrencyType GachaCostType { get => _costType; set => SetType(value, -1); }

    /// <summary>The beginners' draws that the account has left.</summary>
    public int surCount => DataManage.GetInstance().playerData?.beginnerGachaCount ?? 0;

    /// <summary>The chosen gacha, or the currency's first.</summary>
    public MGacha? gachaData
    {
        get
        {
            var open = OpenGachas(_costType);
            if (open.Count == 0) Log.Warning($"没有满足当前时段的 Gacha 数据 :{_costType}");
            return open.Find(gacha => gacha == chosen) ?? open.FirstOrDefault();
        }
    }

    /// <summary>The gachas of a currency that the player can draw from now.</summary>
    public List<MGacha> OpenGachas(GachaCurrencyType currency)
    {
        var now = GlobalManager.GetInstance().NowDateTime;
        return MasterDataManage.GetGachasOfPriceType((int)currency)
            .FindAll(gacha => gacha.finalEndTime > now && (!gacha.IsLimited || surCount > 0));
    }

    /// <param name="index">Among the <see cref="OpenGachas"/> of that currency; −1 keeps the choice.</param>
    public void SetType(GachaCurrencyType GachaType, int index)
    {
        _costType = GachaType;
        if (index != -1) chosen = OpenGachas(GachaType).ElementAtOrDefault(index);
        EngineEventManager.Post(EngineEventType.GACHA_RERESH, gachaData);
    }

    public void RefreshGachaNum() => Screen?.RefreshGachaNum();

    public void RefreshType2Gacha()
    {
        if (DataManage.GetInstance() is not { playerData: { } player, systemInfoData: { } parameters })
            return;
        var end = GlobalManager.GetTime(player.created).AddHours(parameters.DmcGachaHour);
        haveLimiteGacha = end > GlobalManager.GetInstance().NowDateTime && surCount >= 1;
        foreach (var gacha in MasterDataManage.All<MGacha>().Where(gacha => haveLimiteGacha && gacha.IsLimited))
        {
            gacha.surCount = surCount;
            gacha.finalEndTime = end;
            TimeDelay.inst.RestartAt(Type2TimeOut, GlobalManager.MillisecondsOf(end) + 1000);
        }

        EngineEventManager.Post(EngineEventType.MYPAGE_REFRESH_NEW_ICON_EVENT);
        EngineEventManager.Post(EngineEventType.GACHA_LIMITE_SHOP_REFRESH);
    }

    public void InitEventListener()
    {
        RemoveEventListener();
        listeners.Add(EngineEventType.GachaEffect_Finish, GachaEffectFinish);
        listeners.Add(EngineEventType.GACHA_MODEL_CHANGE_PAGE_END, RefreshGachaBannerEvent);
        listeners.Add(EngineEventType.GACHA_TICKET_CHANTE_TABLE_EVENT, RefreshTicketTableEvent);
    }

    public void RemoveEventListener() => listeners.RemoveAll();

    // The summon sits on the UI container, which outlives a soft restart.
    public override void Destroy()
    {
        DestroyGachaEffect();
        RemoveEventListener();
        GlobalEvent.inst.RemoveEvent(GlobalEventType.OnPlayerDataUpdate, PlayerDataUpdated);
        GlobalEvent.inst.RemoveEvent(GlobalEventType.OnSystemDataUpdate, PlayerDataUpdated);
        base.Destroy();
    }

    private GachaUI? Screen => gachaUI == null || gachaUI.IsClosed ? null : gachaUI;

    private void PlayerDataUpdated(object?[] arguments) => RefreshType2Gacha();

    private void Type2TimeOut() => RefreshType2Gacha();

    private void RefreshGachaBannerEvent(EngineEvent e) => Screen?.RefreshGachaBanner();

    private void RefreshTicketTableEvent(EngineEvent e) => Screen?.RefreshTicketTable();
}
