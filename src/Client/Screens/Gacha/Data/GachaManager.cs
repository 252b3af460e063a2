namespace Yorunami.Client;

/// <summary>Knows which gacha is chosen, whether a draw is pending, and whether the beginners' gacha is still open.</summary>
public sealed class GachaManager : AbsSingleBase<GachaManager>
{
    public GachaManager()
    {
        GlobalEvent.inst.AddEvent(GlobalEventType.OnPlayerDataUpdate, PlayerDataUpdated);
        GlobalEvent.inst.AddEvent(GlobalEventType.OnSystemDataUpdate, PlayerDataUpdated);
    }

    /// <summary>No draw is pending.</summary>
    public bool isRequestGacha { get; set; } = true;

    public bool haveLimiteGacha { get; set; }
    public GachaCurrencyType GachaCostType { get; set; }

    /// <summary>The chosen one among the running gachas of the currency.</summary>
    public int gachaIndex { get; set; }

    /// <summary>The beginners' draws that the account has left.</summary>
    public int surCount => DataManage.GetInstance().playerData?.beginnerGachaCount ?? 0;

    public MGacha? gachaData
    {
        get
        {
            var running = MasterDataManage.GetGachasOfPriceType((int)GachaCostType);
            if (running.Count == 0)
                Log.Err($"没有满足当前时段的 Gacha 数据 :{GachaCostType}");
            return running.ElementAtOrDefault(Math.Min(gachaIndex, running.Count - 1));
        }
    }

    public int GetGachaId() => gachaData?.id ?? 0;

    public void RefreshType2Gacha()
    {
        if (DataManage.GetInstance() is not { playerData: { } player, systemInfoData: { } parameters })
            return;
        var end = FriendManager.GetDateTimeBySeconds(player.created).AddHours(parameters.DmcGachaHour);
        var left = end - GlobalManager.GetInstance().NowDateTime;
        haveLimiteGacha = left > TimeSpan.Zero && surCount >= 1;
        foreach (var gacha in MasterDataManage.All<MGacha>().Where(gacha => haveLimiteGacha && gacha.IsLimited))
        {
            gacha.surCount = surCount;
            gacha.finalEndTime = end;
            TimeDelay.inst.Restart(RefreshType2Gacha, (float)left.TotalSeconds + 1);
        }

        EngineEventManager.Post(EngineEventType.MYPAGE_REFRESH_NEW_ICON_EVENT);
        EngineEventManager.Post(EngineEventType.GACHA_LIMITE_SHOP_REFRESH);
    }

    public override void Destroy()
    {
        GlobalEvent.inst.RemoveEvent(GlobalEventType.OnPlayerDataUpdate, PlayerDataUpdated);
        GlobalEvent.inst.RemoveEvent(GlobalEventType.OnSystemDataUpdate, PlayerDataUpdated);
        base.Destroy();
    }

    private void PlayerDataUpdated(object?[] arguments) => RefreshType2Gacha();
}
