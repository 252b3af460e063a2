using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// Applies the update block of a reply, in which the server tells what has changed for the player. Each section of the block
/// has a key and replaces a part of the client's copy.
/// </summary>
public sealed class UpdateInfoManager : AbsSingleBase<UpdateInfoManager>
{
    /// <summary>The number of this client's platform. Shop entries and banners can be meant for one platform only.</summary>
    public const int platForm = 2;

    // The sections are applied in this order, whatever their order in the block is. Some sections need what an earlier one has
    // stored: units, for example, look up their discs. Screens hear of a change at once, and may rely on the order too.
    //
    // Object, List and Number make entries that ignore a section that is null. Where null says something, such as that nobody was
    // found, the entry is written without them. An entry without a key is applied for every block.
    private static readonly (string? Key, Action<JsonNode?> Apply)[] Sections =
    [
        Object("playerMsg", PlayerUpdates.Player),
        Object("greetings", dueTimes => Store.greetings.Decode(dueTimes)),
        Object("lastFight", fight => Store.lastFight = new LastFight(fight)),
        Number("dropEventShopCoin", coins => Store.dropEventShopCoin = Math.Max(0, coins)),
        Object("pvpRecord", PlayerUpdates.PvpRecord),
        Object("sysRedwhite", PlayerUpdates.Camps),
        List("sentApplications", list => Friends.friendInfoList_MyApply = FriendInfo.DecodeList(list)),
        List("receivedApplications", list => Friends.friendInfoList_ReceivedApply = FriendInfo.DecodeList(list)),
        List("recommendPlayers", list => Friends.friendInfoList_Recommend = FriendInfo.DecodeList(list)),
        ("searchPlayers", value => Friends.friendInfoList_Searched = FriendInfo.DecodeList(value as JsonArray ?? [])),
        Object("achieveCountData", counts => Store.missionData.readAchieveCountData(counts)),
        Object("achieveCompleteList", received => Store.missionData.readAchieveCompleteList(received)),
        ("achieveDailyCountData", value => Store.missionData.readDailyAchieveList(value?.AsArray())),
        List("playerMessageBox", MailUpdates.PlayerMails),
        List("sysMessagesBox", MailUpdates.SystemMails),
        (null, _ => Store.InitMailList()), // Joins the two lists of mails, and sorts them by the present time.
        Number("playmentDegree", allowance => Store.paymentDegree = allowance),
        List("playerExchangeShopLimitHistories", BelongingUpdates.ExchangeHistories),
        List("playerAttentionMessageBox", MailUpdates.Presents),
        List("playerDiscs", BelongingUpdates.Discs),
        List("playerFriends", PlayerUpdates.Friends),
        List("playerLimitShoppingHistories", BelongingUpdates.ShopHistories),
        List("playerUnits", BelongingUpdates.Units),

        // When they have been read, these four records store themselves.
        List("npcBattleProcess", list => new NpcBattleProcess().ReadData(list)),
        List("dungeonEventProcess", list => new DungeonEventProcess().Decode(list)),
        List("dungeonChallengeProcess", list => new DungeonChallengerManager().Decode(list)),
        List("dungeonProcess", list => new DungeonNormalProcess().Decode(list)),

        List("unitTeams", BelongingUpdates.Teams),
        ("arenaLog", value => PlayerUpdates.Arena(value?.AsObject())),
        List("playerItems", BelongingUpdates.Items),
        List("heldUnits", list => Store.heldUnitList = [.. list.Select(id => id.AsText())]),
        Object("discountShop", lineUp => Store.discountShopData.readData(lineUp)),
        Object("society", guild => Store.UpdateGuild(guild)),
        List("societyApplicants", list => GuildManager.instance.applyingGuildMemberList = GuildApplyingInfo.DecodeList(list)),
        Number("societyNews", count => Store.HearOfGuildNews(count)),
        Object("raidStanding", standing => RaidEventManager.GetInstance().FollowStanding(standing)),
        List("advertisementList", PlayerUpdates.Banners),
        List("gameMusics", list => Store.musicData.readRecommendMusics(list)),
        List("streamMusics", list => Store.musicData.readPraisedMusics(list)),
        List("allStreamMusics", list => Store.musicData.readAllMusicPraiseList(list)),
    ];

    private static DataManage Store => DataManage.GetInstance();
    private static FriendManager Friends => FriendManager.Instance;

    /// <summary>Sections that can't be read are skipped.</summary>
    public void ReadData(JsonObject? value)
    {
        if (value is null)
        {
            Log.Warning("UpdateInfo is null!");
            return;
        }

        if (value.ContainsKey("code") && value["code"].AsText() != ApiInfoCode.SUCCESS)
        {
            MessageBoxManage.ShowOneBtnPopup("UpdateInfo api code!=‘000’", enterLabel: "");
            return;
        }

        foreach (var (key, apply) in Sections)
        {
            try
            {
                if (key is null) apply(null);
                else if (value.ContainsKey(key)) apply(value[key]);
            }
            catch (Exception error) when (ReplyReading.IsMalformed(error))
            {
                Log.Err($"skipped \"{key}\" of an update: {error.Message}");
            }
        }
    }

    private static (string, Action<JsonNode?>) Object(string key, Action<JsonObject> apply) =>
        Section(key, value => apply(value.AsObject()));

    private static (string, Action<JsonNode?>) List(string key, Action<JsonArray> apply) =>
        Section(key, value => apply(value.AsArray()));

    private static (string, Action<JsonNode?>) Number(string key, Action<int> apply) =>
        Section(key, value => apply(value.AsInt()));

    private static (string, Action<JsonNode?>) Section(string key, Action<JsonNode> apply)
    {
        return (key, UnlessNull);

        void UnlessNull(JsonNode? value)
        {
            if (value is not null) apply(value);
        }
    }
}
