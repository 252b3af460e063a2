using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>Applies the sections of an update block about the player, their fights against others, and their friends.</summary>
internal static class PlayerUpdates
{
    private const int AllPlatforms = 0, MillisecondsPerSecond = 1000;

    private static DataManage Store => DataManage.GetInstance();

    public static void Player(JsonObject playerMsg)
    {
        // ReadData also puts a new player into the store.
        var player = Store.playerData ?? new PlayerData();
        player.ReadData(playerMsg);
        FriendManager.Instance.SetOwner(player.playerId);

        var raidEnergy = EnManager.GetInstance().GetEn(EnManager.EnType.raidEn);
        raidEnergy.lastRecoveryTime = player.raidBossEnLastRecoveryTime / MillisecondsPerSecond;

        // After a refill, the player can have more penlights than the maximum. Only "force" allows this.
        raidEnergy.Set(player.raidEn, force: true);

        // The recovery times are among the system parameters, which may not have arrived yet.
        if (Store.systemInfoData is not null) GameTimeManager.GetInstance().CheckRecovery();
        EngineEventManager.Post(EngineEventType.MYPAGE_PLAYERMSG_UPDATE);
    }

    public static void PvpRecord(JsonObject counts)
    {
        var record = new PVPRecordData();
        record.ReadData(counts);
        DataManage.Player.pvpRecordData = record;
    }

    public static void Camps(JsonObject totals)
    {
        var camps = new SysRedwhiteData();
        camps.ReadData(totals);
        Store.redWhiteData = camps;
    }

    /// <param name="log">What the player has done in the arena, or null if they have never fought there.</param>
    public static void Arena(JsonObject? log)
    {
        var record = new ArenaPlayerData();
        record.ReadDataMe(log ?? []);
        DataManage.Player.arenaData = record;
        if (log is null)
            Log.Warning("竞技场数据为null");
        else
            EngineEventManager.Post(EngineEventType.ARENA_REFRESH_ARENA_DATA);
    }

    public static void Friends(JsonArray list)
    {
        // If a friend can't be read, the earlier record of this friend stays.
        var earlier = new Held<FriendInfo>(Store.friendList, friend => friend.playerID);
        Store.friendList = FriendInfo.DecodeList(list, held: earlier);
        FriendManager.Instance.friendInfoList_myFriend = Store.friendList;
    }

    public static void Banners(JsonArray list) =>
        Store.advertServiceDataList = list.FromObjects<AdvertServiceData>((banner, json) => banner.ReadData(json), "id")
            .FindAll(banner => banner.platform is AllPlatforms or UpdateInfoManager.platForm);
}
