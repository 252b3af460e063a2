namespace Yorunami.Client;

/// <summary>
/// Runs every gacha draw, from the question to the player until the results. It also knows which gacha is chosen, and whether
/// the beginners' gacha is still open.
/// </summary>
public sealed partial class GachaManager : AbsSingleBase<GachaManager>
{
    private readonly EventListeners listeners = new();

    private MGacha? chosen;

    private GachaCurrencyType _costType;

    public GachaManager()
    {
        GlobalEvent.inst.AddEvent(GlobalEventType.OnPlayerDataUpdate, PlayerDataUpdated);
        GlobalEvent.inst.AddEvent(GlobalEventType.OnSystemDataUpdate, PlayerDataUpdated);
        InitEventListener();
    }

    public GachaUI? gachaUI { get; set; }

    /// <summary>Whether the player can still draw from the beginners' gacha.</summary>
    public bool haveLimiteGacha { get; set; }

    /// <summary>The gacha that the player was last asked about.</summary>
    public MGacha? lastGachaData { get; private set; }

    /// <summary>The chosen currency. Setting it also changes the gacha that is shown.</summary>
    public GachaCurrencyType GachaCostType { get => _costType; set => SetType(value, index: -1); }

    /// <summary>How many draws from the beginners' gacha the player has left.</summary>
    public int surCount => DataManage.GetInstance().playerData?.beginnerGachaCount ?? 0;

    /// <summary>
    /// The gacha that is shown: the chosen one if it is open and has the chosen currency, and otherwise the first open gacha with
    /// this currency, or null.
    /// </summary>
    public MGacha? gachaData
    {
        get
        {
            var open = OpenGachas(_costType);
            if (open.Count == 0) Log.Warning($"没有满足当前时段的 Gacha 数据 :{_costType}");
            return open.Find(gacha => gacha == chosen) ?? open.FirstOrDefault();
        }
    }

    public List<MGacha> OpenGachas(GachaCurrencyType currency)
    {
        var now = GlobalManager.GetInstance().NowDateTime;
        return MasterDataManage.GetGachasOfPriceType((int)currency)
            .FindAll(gacha => gacha.finalEndTime > now && !IsUsedUp(gacha));
    }

    /// <summary>Whether this is the beginners' gacha, and the player has no draws from it left.</summary>
    public bool IsUsedUp(MGacha? gacha) => gacha is { IsForBeginners: true } && surCount < 1;

    /// <param name="index">The gacha's index in <see cref="OpenGachas"/>, or −1 to keep the one chosen before.</param>
    public void SetType(GachaCurrencyType GachaType, int index)
    {
        _costType = GachaType;
        if (index != -1) chosen = OpenGachas(GachaType).ElementAtOrDefault(index);
        EngineEventManager.Post(EngineEventType.GACHA_RERESH, gachaData);
    }

    public void RefreshGachaNum() => OpenUI?.RefreshGachaNum();

    /// <summary>
    /// Finds out whether the beginners' gacha, whose type is 2, is still open for the player, and until when. This is called
    /// again when the gacha's time has run out.
    /// </summary>
    public void RefreshType2Gacha()
    {
        if (DataManage.GetInstance() is not { playerData: { } player, systemInfoData: { } parameters })
            return;

        var end = GlobalManager.GetTime(player.created).AddHours(parameters.DmcGachaHour);
        haveLimiteGacha = end > GlobalManager.GetInstance().NowDateTime && surCount >= 1;
        if (haveLimiteGacha)
        {
            foreach (var gacha in MasterDataManage.All<MGacha>().Where(gacha => gacha.IsForBeginners))
            {
                gacha.surCount = surCount;
                gacha.finalEndTime = end;
            }

            // The timer waits a little longer, so that the gacha's time has surely run out.
            const int marginMilliseconds = 1000;
            TimeDelay.inst.RestartAt(Type2TimeOut, GlobalManager.MillisecondsOf(end) + marginMilliseconds);
        }

        EngineEventManager.Post(EngineEventType.MYPAGE_REFRESH_NEW_ICON_EVENT);
        EngineEventManager.Post(EngineEventType.GACHA_LIMITE_SHOP_REFRESH);
    }

    /// <summary>
    /// Begins to listen to the gacha's events. The gacha screen calls this when it opens, and <see cref="RemoveEventListener"/>
    /// when it closes.
    /// </summary>
    public void InitEventListener()
    {
        RemoveEventListener();
        listeners.Add(EngineEventType.GachaEffect_Finish, GachaEffectFinish);
        listeners.Add(EngineEventType.GACHA_MODEL_CHANGE_PAGE_END, RefreshGachaBannerEvent);
        listeners.Add(EngineEventType.GACHA_TICKET_CHANTE_TABLE_EVENT, RefreshTicketTableEvent);
    }

    public void RemoveEventListener() => listeners.RemoveAll();

    public override void Destroy()
    {
        // The summon belongs to the UI container. When the game restarts without ending the program, the container stays, so the
        // summon has to be removed here.
        DestroyGachaEffect();
        RemoveEventListener();
        GlobalEvent.inst.RemoveEvent(GlobalEventType.OnPlayerDataUpdate, PlayerDataUpdated);
        GlobalEvent.inst.RemoveEvent(GlobalEventType.OnSystemDataUpdate, PlayerDataUpdated);
        base.Destroy();
    }

    private GachaUI? OpenUI => gachaUI == null || gachaUI.IsClosed ? null : gachaUI;

    private void PlayerDataUpdated(object?[] arguments) => RefreshType2Gacha();

    private void Type2TimeOut() => RefreshType2Gacha();

    private void RefreshGachaBannerEvent(EngineEvent e) => OpenUI?.RefreshGachaBanner();

    private void RefreshTicketTableEvent(EngineEvent e) => OpenUI?.RefreshTicketTable();
}
