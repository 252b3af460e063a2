namespace Yorunami.Client;

/// <summary>The names of the events on the <see cref="EngineEventManager"/>.</summary>
public static partial class EngineEventType
{
    public const string SYSTEM_NETWORK_ERROR = "system_network_error";

    /// <summary>Says whether the connection to the main server could be opened.</summary>
    public const string CREARTE_MAIN_CONNECT = "CreateMainConnect";

    /// <summary>Says whether the connection could be opened on which the game asks for the main server's address.</summary>
    public const string CREARTE_SERVICE_IP_CONNECT = "CreateServiceIpConnect";

    public const string BATTLE_HIDE_SKILLBAR = "battle_hide_skillbar";
    public const string BATTLE_SHOW_SKILLBAR = "battle_show_skillbar";
    public const string BATTLE_SEL_SKILL = "battle_sel_skill";
    public const string BATTLE_GAME_OVER = "battle_game_over";
    public const string BATTLE_SET_COMBINEDSKILL_ENERGY = "battle_set_combinedskill_energy";

    /// <summary>Says that a popup with good news, such as a new rank, has gone.</summary>
    public const string BATTLE_RANK_UP_IMAGE_FILL_CALLBACK = "battle_rank_up_image_fill_callback";
    public const string BATTLE_UNIT_DIE = "battle_unit_die";
    public const string BATTLE_COMBINEDSKILL_USE_FAIL = "battle_combinedskill_use_fail";
    public const string BATTLE_COMBINEDSKILL_USE_SUCCESS = "battle_combinedskill_use_success";

    public const string SHOW_TIPS = "show_tips";
    public const string HIDE_TIPS = "hide_tips";
    public const string SHOW_MESSAGE_BOX = "show_message_box";
    public const string HIDE_MESSAGE_BOX = "hide_message_box";
    public const string CHAT_CLICK_HYPERLINK_TEXT = "chat_click_hyperlink_text";

    public const string LOGIN_COMPLETE_EVENT = "login_complete_event";
    public const string REGISTER_COMPLETE_EVENT = "register_complete_event";
    public const string PLAYERDATA_UPDATEED = "PLAYERDATA_UPDATEED";

    /// <summary>Says that the server has sent the player's data.</summary>
    public const string MYPAGE_PLAYERMSG_UPDATE = "mypage_playermsg_update";
    public const string MYPAGE_REFRESH_NEW_ICON_EVENT = "mypage_refresh_new_icon_event";
    public const string MYPAGE_REFRESH_MAIN_UNIT_EVENT = "mypage_refresh_main_unit_event";

    /// <summary>Says that the number of unread notices has changed.</summary>
    public const string MYPAGE_REFRESH_INFO_NUM_EVENT = "mypage_refresh_info_num_event";

    /// <summary>Says that the list of the players who apply to the player's guild has changed.</summary>
    public const string MYPAGE_GUILD_NEW_EVENT = "mypage_guild_new_event";
    public const string MYPAGE_REFRESH_HEAD_ICON = "mypage_refresh_head_icon";
    public const string MYPAGE_CHECK_PLAYER_RANK_UP = "mypage_check_player_rank_up";
    public const string MAP_QUEST_OPEN_QUESTPANEL_EVENT = "map_quest_open_questpanel_event";
    public const string MAP_SHOW_ARENA = "map_show_arena";
    public const string MAP_FADE = "map_fade";

    /// <summary>Lets a district that has just been unlocked show how it opens.</summary>
    public const string ArenaAmStart = "ArenaAmStart";
    public const string SPMAP_EXIT = "SPMAP_EXIT";
    public const string LOGIN_BONUS_COMPLETE_EVENT = "login_bonus_complete_event";
    public const string SERVER_CLOSE = "server_close";

    public const string UNIT_TEAM_CHANGE_PAGE_UPDATE_LIST = "unit_team_change_page_update_list";
    public const string UNIT_TEAM_API_REQUEST_COMPLETE = "unit_team_api_request_complete";
    public const string UNIT_UPDATE_UNITDATA = "unit_update_unitdata";
    public const string UNIT_DELETE_UNITDATA = "unit_delete_unitdata";
    public const string UNIT_LIST_REPLACED = "unit_list_replaced";
    public const string UNIT_COMBINED_REFRESH_LIST = "unit_combined_refresh_list";
    public const string UNIT_LIST_INIT_COMPLETE = "unit_list_init_complete";

    public const string FRIEND_LIST_UPDATE = "friend_list_update";
    public const string FRIEND_SEARCHED_LIST_UPDATE = "friend_searched_list_update";
    public const string FRIEND_RECOMMEND_LIST_UPDATE = "friend_recommend_list_update";
    public const string FRIEND_MY_APPLY_LIST_UPDATE = "friend_my_apply_list_update";
    public const string FRIEND_RECEIVED_APPLY_LIST_UPDATE = "friend_received_apply_list_update";
    public const string FRIEND_APPLY_FRIEND = "friend_apply_friend";
    public const string CHAT_GET_NEW_MESSAGE = "chat_get_new_message";
    public const string CHAT_LISTS_CHANGED = "chat_lists_changed";
    public const string CHAT_LOCAL_LINE = "chat_local_line";

    public const string GACHA_MODEL_CHANGE_PAGE_END = "gacha_model_change_page_end";
    public const string GACHA_TICKET_CHANTE_TABLE_EVENT = "gacha_ticket_change_table_event";
    public const string GACHA_RERESH = "gacha_refresh";
    public const string GACHA_LIMITE_SHOP_REFRESH = "GACHA_LIMITE_SHOP_REFRESH";

    public const string SHOP_PACKAGE_ENTER_BUY_EVENT = "shop_package_enter_buy_event";
    public const string SHOP_PVPSHOP_BUY_COMPLETE_EVENT = "shop_pvpshop_buy_complete_event";
    public const string SHOP_NORMAL_COINBUY_BUYFINISH_EVENT = "shop_normal_coinbuy_buyfinish_event";

    public const string BOX_UPDATE_MSG_NUM = "box_update_msg_num";

    /// <summary>
    /// The panel for social networks listens to this, but the game has no login of this network, and so never raises it.
    /// </summary>
    public const string FACE_BOOK_LOGGED_IN = "faceBookLoggedIn";

    /// <summary>Says that the player has logged in to なみだより, the social network of this game.</summary>
    public const string TWITTER_LOGGED_IN = "twitterLoggedIn";
    public const string DISC_LIST_REPLACED = "disc_list_replaced";

    public const string GUILD_CHECK_APPLYING_GUILD_CALLBACK = "guild_check_applying_guild_callback";
    public const string GUILD_GET_SEARCH_OR_RECOMMEND_CALLBACK = "guild_get_search_or_recommend_callback";
    public const string GUILD_EDIT_GUILD_CALLBACK = "guild_edit_guild_callback";
    public const string GUILD_GUILDDETAIL_APPLY_CALLBACK = "guild_guilddetail_apply_callback";
    public const string GUILD_REFRESH_ALL_GUILD_INFO_CALLBACK = "guild_refresh_all_guild_info_callback";

    /// <summary>Says that the server has news of the player's guild membership, which can now be fetched.</summary>
    public const string GUILD_NEWS_WAITING = "guild_news_waiting";

    /// <summary>Says what has happened to the player's guild membership. The value is the server's list of this news.</summary>
    public const string GUILD_SEARCH_DYNAMIC_MESSAGE_CALLBACK = "guild_search_dynamic_message_callback";

    /// <summary>Tells the guild screen that the player is in no guild. The game never raises this.</summary>
    public const string GUILD_NOT_ENTER_GUILD_CALLBACK = "guild_not_enter_guild_callback";

    /// <summary>Says that the player has joined a guild.</summary>
    public const string GUILD_NEW_GUILD = "GUILD_NEW_GUILD";

    /// <summary>
    /// Says that the record of the player's guild has changed. Its text is misleading: when the player leaves the guild, the
    /// event is <see cref="GlobalEventType.OnExitGuild"/>.
    /// </summary>
    public const string GUILE_UPDATE = "GUILE_EXIT";

    /// <summary>Says that the server has refused a request of the guild's master.</summary>
    public const string GUILE_FAIL = "GUILE_FAIL";

    public const string PVP_BATTLE_COMMAND = "pvp_battle_command";
    public const string PVP_BATTLE_FIND = "pvp_battle_find";
    public const string PVP_BATTLE_IS_READY = "pvp_battle_is_ready";
    public const string PVP_BATTLE_TURN = "pvp_battle_turn";
    public const string PVP_BATTLE_FIND_FRIEND = "pvp_battle_find_friend";
    public const string PVP_BATTLE_FIND_RIVAL_TEAM = "pvp_battle_find_team";
    public const string PVP_BATTLE_DISSOLUTION_TEAM = "pvp_battle_dissolution_team";
    public const string PVP_BATTLE_ESCAPE = "pvp_battle_escape";
    public const string PVP_BATTLE_2V2_END = "pvp_battle_2v2_end";

    /// <summary>Says that an invitation to a team has come or has ended.</summary>
    public const string PVP_ENTER_INVITER_EVENT = "pvp_enter_inviter_event";
    public const string PVP_INVITER_TEAM_MEMBER_COMPLETE = "pvp_inviter_team_member_complete";
    public const string PVP_SHOW_FRIEND_TEAM_DATA = "pvp_show_friend_team_data";
    public const string PVP_ADD_FRIEND_EVENT = "pvp_add_friend_event";

    /// <summary>Says that the player has tapped the button to send an invitation.</summary>
    public const string PVP_ON_INVITER_EVENT = "pvp_on_inviter_event";
    public const string PVP_CANCEL_INVITER_EVENT = "pvp_cancel_inviter_event";

    public const string ARENA_REFRESH_ENERGY_EVENT = "arena_refresh_energy_event";
    public const string ARENA_BATTLE_END_EVENT = "arena_battle_end_event";
    public const string PLAYER_INFO_ITEM_CANCELSEL_EVENT = "player_info_item_cancelsel_event";
    public const string PLAYER_UPDATE_ARENA_ENERGY = "PLAYER_UPDATE_ARENA_ENERGY";

    public const string RAID_FEVER_START = "RAID_FEVER_START";
    public const string RAID_END = "RAID_END";
    public const string RAID_NEW_KILLBOSS = "RAID_NEW_KILLBOSS";
    public const string RAID_BOSS_CALLED = "RAID_BOSS_CALLED";
    public const string RAID_NEW_STANDING = "RAID_NEW_STANDING";
    public const string RAID_CANNT_FIGHT = "RAID_CANNT_FIGHT";

    /// <summary>Says that a boss's time is over. The value is the boss's data.</summary>
    public const string RAID_ITEM_TIME_OUT = "RAID_ITEM_TIME_OUT";
    public const string RAID_REFRESH_PERSONAL_AWARD = "RAID_REFRESH_PERSONAL_AWARD";

    /// <summary>Says that the player has collected the rewards for a beaten boss.</summary>
    public const string RAID_ITEM_DES = "RAID_ITEM_DES";

    /// <summary>Says which track the radio begins. The value is the track and its list.</summary>
    public const string MUSIC_PLAY = "music_play";

    /// <summary>Raised together with <see cref="MUSIC_PLAY"/>, but without a value.</summary>
    public const string MUSIC_PLAY_EVENT = "music_play_event";

    /// <summary>Says that the player has chosen the game's own music instead of the radio.</summary>
    public const string MUSIC_GAME_PLAY = "MUSIC_GAME_PLAY";
    public const string MUSIC_PAUSE_EVENT = "music_pause_event";

    /// <summary>Has the value true when a story scene begins, and false when it ends.</summary>
    public const string YAN_ON = "YAN_ON";
    public const string BattleTitleShowEnd = "BattleTitleShowEnd";
    public const string UnitLogicActionStatusChange = "UnitLogicActionStatusChange";
    public const string OnExecuteAttack = "OnExecuteAttack";
    public const string OnEnterCombinedSkillUse = "OnEnterCombinedSkillUse";
    public const string OnBattleResultPanelONclick = "OnBattleResultPanelONclick";
    public const string OnBattleEnd = "OnBattleEnd";
    public const string OnViewShow = "OnViewShow";
    public const string OnChangeViewEnd = "OnChangeViewEnd";
    public const string GachaEffect_Finish = "GachaEffect_Finish";
    public const string OnGaChaEnd = "OnGaChaEnd";

    /// <summary>
    /// Says that a running guide can go on. <see cref="GlobalEventType.TutorialWaitSomething"/>, which is on the other bus, can
    /// also start a guide.
    /// </summary>
    public const string TutorialWaitSomeThing = "TutorialWaitSomeThing";
    public const string TUTORIAL_END = "TutorialEnd";
}
