/*
 * Holds the request paths that client and server share, with marks on the fields that say how a
 * request travels. The other half of the class collects the marks by reflection once, when its
 * static fields are set up, and IsAnswered and ConnectionOf look paths up in those sets. A field
 * without marks is answered, and goes over the main connection unless its value begins with
 * "/PVP/". A wrong mark still compiles, and shows only when replies reach the wrong requests.
 * Marked fields must stay public, since GetFields finds no others. As constants, the values are
 * compiled into their users, so a changed path needs those rebuilt.
 */
namespace Yorunami.Protocol;

/// <summary>The paths of all requests. They are compared exactly, letter case included.</summary>
public static partial class ApiPaths
{
    public const string GET_SERVICE_IP = "/system/getServiceIp";

    // Tells that the player has returned to the home screen.
    public const string CHECK_SERVICE = "/system/getHomeReturn";

    // Asks for the ids of all notices.
    public const string MYPAGE_INFO_MSG = "/system/queryWebViewIds";

    public const string FRIENDINFO = "/player/friendPage";
    public const string FRIEND_SEARCHED_LIST = "/player/search";
    /// <summary>
    /// Goes over the main connection in spite of its name: routing looks at the mark and the path,
    /// not at the constant's name.
    /// </summary>
    public const string CHAT_CHECK_PLAYER = "/player/overview";
    public const string PLAYER_CHECK_USER_NAME = "/player/checkName";
    public const string PLAYER_REGISTER = "/player/register";
    public const string PLAYER_LOGIN = "/player/login";
    public const string SET_IOS_PUSH_TOKEN = "/player/setIosPushToken";
    public const string GREETING_SEEN = "/player/greetingSeen";
    public const string SET_PLAYER_AUTOGRAPH = "/player/updateMotto";
    /// <summary>
    /// The sender must not wait for a reply here. If this is sent and then "/player/search", the
    /// first reply on the main connection belongs to the search.
    /// </summary>
    [Unanswered]
    public const string CHANGE_PLAYER_STATUS = "/player/switchStatus";
    public const string CHANGE_PLAYER_HEAD = "/player/updateSnsIcon";
    public const string FILL_MISSION_EN = "/player/fillMissionEn";
    public const string BATTLE_RELIVE = "/player/revive4npc";

    public const string PLAYER_RECEIVE_GAYBAR = "/player/receiveGaybar";

    // Asks which gift the night stall has now, and which scene comes before the gift.
    public const string PLAYER_GET_GAYBAR_NOVRA = "/player/queryGaybar";

    public const string UNIT_SET_TOPUNIT = "/player/setTopUnit";
    public const string AGE_CHECK = "/player/setBirthday";
    public const string SNS_BAND = "/player/bindSNS";
    public const string SNS_CHECK = "/player/querySNS";
    /// <summary>
    /// The names pair with other words in the paths: "mail" is Message and "present" is Attention.
    /// The "all" variants below come in the opposite order, so match them by value and not by
    /// position.
    /// </summary>
    public const string BOX_MAIL_ITEM = "/player/receiveMessage";
    public const string BOX_PRESENT_ITEM = "/player/receiveAttention";
    public const string BOX_PRESENT_ITEM_ALL = "/player/receiveAllAttention";
    public const string BOX_MAIL_ITEM_ALL = "/player/receiveAllMessage";
    public const string BOX_REFRESH_LIST = "/player/refreshAttentionMsgBox";
    public const string GET_CHANGE_MOBILE_LEADCODE = "/player/getLeadCode";
    public const string CREATE_CHANGE_MOBILE_LEADCODE = "/player/createLeadCode";
    public const string DEVICE_CHANGE_VERIFY = "/player/deviceChangeVerify";

    public const string SET_TUTOTIAL_STEP_VALUE = "/player/updateTutorialStep";

    // Stores which explanations the player has seen.
    public const string SET_TUTORIAL_INFO_VALUE = "/player/updateTutorialInfo";

    public const string GET_TUTORIAL_JSON = "/player/queryBeginnerQuest";

    // Stores which guides to single features the player has finished.
    public const string SET_TUTORIAL_FRIENDLY_STEP = "/player/updateGuideStep";

    public const string RaidEnentBuyRaidEn = "/player/fillRaidBossEn";
    /// <summary>
    /// Answered, and on the main connection, because the path begins with "/player/" and not with
    /// "/PVP/".
    /// </summary>
    public const string PVP_CHOOSE_CAMP = "/player/choiceCamp";

    public const string FRIEND_DELETE_FRIEND = "/friend/delete";
    public const string FRIEND_DELETE_MY_APPLY = "/friend/cancel";
    public const string FRIEND_DELETE_RECEIVED_APPLY = "/friend/refuse";
    /// <summary>
    /// "attention" here is praise for a friend, while "/player/receiveAttention" belongs to the
    /// present box. Only the whole path tells them apart.
    /// </summary>
    public const string FRIEND_PRAISE = "/friend/attention";
    public const string FRIEND_PRAISE_ALL = "/friend/attentionAll";
    public const string FRIEND_AGREE_APPLY = "/friend/agree";
    public const string FRIEND_APPLY = "/friend/apply";

    public const string DISK_INSTALL = "/unit/installDisc";
    public const string DISK_UNINSTALL = "/unit/uninstallDisc";
    public const string UNIT_LOCKUNIT = "/unit/lockReverse";
    public const string UNIT_AWAKE_REQUEST = "/unit/awake";
    public const string UNIT_EVOLUTION_REQUEST = "/unit/evolution";
    public const string UNIT_COMPOSE_REQUEST = "/unit/training";

    public const string UNITY_TEAM_UPDATE = "/unitTeam/updateTeam";

    /// <summary>
    /// This path is also the beginning of the next one, as "/trading/refreshDiscount" is of
    /// "/trading/refreshDiscountNaturally". So a handler must be looked up by the whole path; a
    /// test with StartsWith could pick the wrong one.
    /// </summary>
    public const string DISK_SALE = "/trading/sellDisc";
    public const string DISK_MULTIPLE_SALE = "/trading/sellDiscs";
    public const string UNIT_SELL_REQUEST = "/trading/sellUnit";
    public const string SHOP_BUYING = "/trading/shopping";
    public const string DISCOUNT_SHOP_BUY = "/trading/discontShopping";
    public const string DISCOUNT_REFRESH_NATURALLY = "/trading/refreshDiscountNaturally";
    public const string DISCOUNT_REFRESH = "/trading/refreshDiscount";
    public const string PVP_SHOP_BUY_ITEM = "/trading/exchangeShopping";

    public const string SEND_IOS_PRODUCT_INFO = "/payment/buyProductsForIos";
    public const string SEND_ANDROID_PRODUCT_INFO = "/payment/buyProductsForAndroid";
    public const string ORDER_AHEAD = "/payment/orderAhead";

    /// <summary>
    /// Has four parts where its neighbours have two, so code that splits a path at its slashes
    /// can't count on a group and a name alone.
    /// </summary>
    public const string CHARGE_VERIFY = "/common/api/charge/verify";

    public const string GACHA_REQUEST = "/gacha/gachaUnit";
    public const string GACHA_REQUEST_Multiple = "/gacha/gachaMultiUnit";
    public const string GACHA_REQUEST_FOR_TUTORIAL = "/gacha/gachaUnitForBeginner";

    /// <summary>
    /// Story, dungeon and raid each have a "ready" path and separate ones for victory and defeat,
    /// while the arena has a single "battleEnd". The last part repeats between groups, so it does
    /// not identify a request.
    /// </summary>
    public const string BATTLE_START_NPC = "/story/ready";
    public const string BATTLE_VICTORY_NPC = "/story/victory";
    public const string BATTLE_DEFEAT_NPC = "/story/defeat";

    public const string BATTLE_START_SPECIAL = "/dungeon/ready";
    public const string BATTLE_VICTORY_SPECIAL = "/dungeon/victory";
    public const string BATTLE_DEFEAT_SPECIAL = "/dungeon/defeat";
    public const string SPECIAL_MAP_FIND_DUNGEONS = "/dungeon/findDungeons";

    public const string LOGIN_BONUS_DAILY = "/loginBonus/dailyBonus";
    public const string LOGIN_BONUS_SPECIAL = "/loginBonus/specialBonus";
    public const string LOGIN_BONUS_BEGIN = "/loginBonus/noviceBonus";

    // Tells that the player has written in the chat, which counts for missions.
    public const string CHAT_SEND_TO_MAIN_SEVER = "/mission/getChatMission";
    public const string MISSION_RECEIVE_AWARD = "/mission/receiveMission";
    public const string MISSION_RECEIVE_DAILY_AWARD = "/mission/receiveDailyMission";

    /// <summary>
    /// The mark is needed because ConnectionOf has no rule for "/message/": without it, this would
    /// go over the main connection. The three room requests are answered, so their replies count in
    /// the order of the chat connection.
    /// </summary>
    [OnChat]
    public const string CHAT_CHANGE_ROOM = "/message/changeChatRoom";
    [OnChat]
    public const string CHAT_JOIN_ROOM = "/message/joinChatRoom";
    [OnChat]
    public const string CHAT_JOIN_WITH_ROOM_ID = "/message/joinWithRoomId";
    /// <summary>
    /// Both marks matter. Without Unanswered, the client would expect a reply that never comes, and
    /// would take the reply to a later "/message/joinChatRoom" for this one's.
    /// </summary>
    [Unanswered, OnChat]
    public const string CHAT_SEND_MESSAGE = "/message/sendChatRoomMessages";
    /// <summary>
    /// Has no mark although its path begins with "/message/" like the room requests, so it is
    /// answered and goes over the main connection. The same holds for CHAT_OFFICIAL_LIST below.
    /// </summary>
    public const string CHAT_SEND_OFFOICIAL_MESSAGE = "/message/recordChatNotificationMsg";
    [Unanswered, OnChat]
    public const string CHAT_SEND_ARTIST_LOGINED = "/message/sendArtistMessages";
    [Unanswered, OnChat]
    public const string CHAT_SEND_PRIVATE_MESSAGE = "/message/sendMessagesToSB";
    public const string CHAT_OFFICIAL_LIST = "/message/getEffectChatNotificationMsg";
    [Unanswered, OnChat]
    public const string CHAT_SEND_SYSTEM_MESSAGE = "/message/sendSystemMessages";

    /// <summary>
    /// "/chat/" has no rule in ConnectionOf either: reading the private list goes over the main
    /// connection, although private messages are sent over the chat connection.
    /// </summary>
    public const string CHAT_PRIVATE_LIST = "/chat/queryChatPrivateList";
    [Unanswered]
    public const string CHAT_PRIVATE_READ = "/chat/readChatPrivateList";

    /// <summary>
    /// Unlike a room message, a guild message goes over the main connection. It is unanswered
    /// there, so it must not take a place in the queue of expected replies.
    /// </summary>
    [Unanswered]
    public const string CHAT_SEND_GUILD_MESSAGE = "/society/senderMessage";
    public const string GUILD_APPLY_GUILD = "/society/apply";
    public const string GUILD_CANCLE_APPLY_GUILD = "/society/cancel";
    public const string GUILD_CREATE_GUILD = "/society/create";
    public const string GUILD_DISBAND_GUILD = "/society/disband";
    public const string GUILD_EDIT_GUILD_INFO = "/society/edit";
    public const string GUILD_DETAIL = "/society/detail";
    public const string GUILD_NAME_ISEXIST = "/society/isExist";
    public const string GUILD_MASTER_AGREE = "/society/agree";
    public const string GUILD_APPOINT_OTHER_MASTER = "/society/appoint";
    public const string GUILD_MASTER_EXCLUDE_MEMBER = "/society/exclude";
    public const string GUILD_MASTER_REFUSE = "/society/refuse";
    public const string GUILD_RECOMMEND_GUILD = "/society/recommend";
    /// <summary>
    /// Easily confused with "/society/applyedmemeber" below, which is another request. Both ends
    /// compare the exact spelling, so a path changed on one side alone is no longer recognised.
    /// </summary>
    public const string GUILD_SEARCH_APPLYING_MEMBER_GUILD = "/society/applyingMember";
    public const string GUILD_SEARCH_GUILD = "/society/search";
    public const string GUILD_SEARCH_GUILD_MEMBER = "/society/applyedmemeber";
    public const string GUILD_UPDATE_GUILD_MSESSAGE = "/society/updateMessage";
    public const string GUILD_GET_APPLYING_GUILD = "/society/isApplyingSociety";
    public const string GUILD_EXIT_GUILD = "/society/withdraw";
    public const string GUILD_GET_MEMBER_INFO = "/society/getPlayerAndMainUnit";
    public const string GUILD_SEARCH_DYNAMIC_MESSAGE = "/society/searchDynamicMessage";
    public const string GUILD_DELETE_DYNAMIC_MESSAGE = "/society/deleteDynamicMessage";
    public const string GUILD_SIMPLE_INFO = "/society/searchSimpleInfo";

    public const string ARENA_QUERY_RANK = "/arena/queryRanking";
    /// <summary>
    /// Begins the next path too: "/arena/queryOwnRanking" and "/arena/queryOwnRankingIndex" are two
    /// requests.
    /// </summary>
    public const string ARENA_QUERY_SELF_RANK = "/arena/queryOwnRanking";
    public const string ARENA_CHECK_SELF_RANK = "/arena/queryOwnRankingIndex";
    public const string ARENA_OPEN_STANDBY_UI = "/arena/match";
    public const string ARENA_REFRESH_ENEMY_DATALIST = "/arena/refresh";
    public const string ARENA_START_BATTLE = "/arena/ready";
    public const string ARENA_BATTLE_END = "/arena/battleEnd";

    public const string RaidEventHelp = "/raidBoss/sendHelp";
    public const string RaidEventFight = "/raidBoss/ready";
    public const string RaidEventGetData = "/raidBoss/queryList";
    public const string RaidEventRank = "/raidBoss/queryRanking";
    public const string RaidEventOwnRank = "/raidBoss/queryOwnRanking";
    public const string RaidEventGetAward = "/raidBoss/receiveKillReward";
    public const string RaidEventGetPtRankFeverInfo = "/raidBoss/queryPtFeverTime";
    public const string RaidEventGetOpenStatus = "/raidBoss/queryOpenStatus";
    public const string RaidVictory = "/raidBoss/victory";
    public const string RaidDefeat = "/raidBoss/defeat";
    public const string RaidPersonalPtReward = "/raidBoss/receivePersonalPtReward";
    public const string RaidCheckFirstFight = "/raidBoss/queryFirstHelp";

    // Requests with "/PVP/" go over the PVP connection, and those with "/pvp/" or "/Pvp/" over the main one.
    public const string PVP_FIND_RIVAL = "/PVP/findPlayerTo1vs1";
    /// <summary>
    /// Unanswered requests can stand between answered ones on the PVP connection. If
    /// "ready2Battle", "sendBattleInstruct" and "SendDeathStatus" are sent in this order, one reply
    /// comes, and it belongs to "sendBattleInstruct".
    /// </summary>
    [Unanswered]
    public const string PVP_READY = "/PVP/ready2Battle";
    public const string PVP_BATTLE_COMMAND = "/PVP/sendBattleInstruct";

    // Tells the match that this client has fought to the end. PVP_BATTLE_END reports the result.
    [Unanswered]
    public const string PVP_BATTLE_FINISH = "/PVP/battleCancel";
    [Unanswered]
    public const string PVP_BATTLE_ADD_BATTLE_QUEUE = "/PVP/addBattleQueue";
    [Unanswered]
    public const string PVP_SEND_DEATH_STATUS = "/PVP/SendDeathStatus";
    /// <summary>
    /// Unanswered, while the similar "findPartnerTo2vs2Free" below is answered. Swapping the two
    /// constants would shift the replies on the PVP connection by one.
    /// </summary>
    [Unanswered]
    public const string PVP_FIND_TEAM_MEMBER_FREE = "/PVP/findTeamTo2vs2Free";
    public const string PVP_FIND_FRIEND = "/PVP/findPartnerTo2vs2Free";
    [Unanswered]
    public const string PVP_BATTLE_CANCEL_FIND_PARTNER = "/PVP/cancelFindPartner";
    /// <summary>
    /// Travels over another connection than PVP_BATTLE_FINISH, and separate connections keep no
    /// order between them. So the server can't count on "/PVP/battleCancel" arriving before this.
    /// </summary>
    public const string PVP_BATTLE_END = "/pvp/end";
    public const string PVP_FIND_FRIEND_LIST = "/pvp/playerList";
    /// <summary>
    /// Inviting has two requests: this one is answered on the main connection, and the next is
    /// unanswered on the PVP connection. Changing "/Pvp/" to "/PVP/" here would move the request
    /// and its reply to the other connection.
    /// </summary>
    public const string PVP_INVITER_FRIEND = "/Pvp/invitePlayerToPVP";
    [Unanswered]
    public const string PVP_INVITER_FRIEND_PVPSERVICE = "/PVP/invitePartnerTo2vs2";
    /// <summary>
    /// Answered, as is the refusal in PVP_CANCEL_INVITER, although the invitation over the same
    /// connection is not.
    /// </summary>
    public const string PVP_RESPONSE_INVITE_PVPSERVICE = "/PVP/responseInviteTo2vs2";
    public const string PVP_REQUEST_FRIEND_TEAM_MSG = "/pvp/playerDetail";
    public const string PVP_CANCEL_INVITER = "/PVP/refuseTheInvitationTo2vs2";

    public const string MUSIC_PRAISE = "/music/clickLike";
    public const string MUSIC_PRAISE_CANAEL = "/music/cancelClickLike";
    public const string MUSIC_PRAISE_LIST = "/music/queryMylistStreams";
    public const string MUSIC_RECOMMEND_LIST = "/music/queryGameMusics";
    public const string MUSIC_ALL_LIST = "/music/queryAllStreams";

    // Operations without a path, which are never sent
    public const string FRIEND_INVITED_COUNT = "";
    public const string USERINFO_LOGIN = "";
    public const string CHECK_CHARGE_LIMIT = "";
}
