/*
 * Pairs C# identifiers with the texts that EngineEventManager uses as dictionary keys, each with a
 * reason why no listener is needed. While no callback is registered under such a text, Post
 * returns false before it makes an EngineEvent. The bus doesn't read the Unused attribute, so a
 * listener added for one of these names would be called like any other, and the attribute would
 * then have to go. Since the bus compares only texts, two constants with the same text are one
 * event to it, whichever half of this partial class declares them.
 */
namespace Yorunami.Client;

// Events to which nothing in the game listens. They are kept with their old names and values, even where the two differ.
public static partial class EngineEventType
{
    /// <summary>
    /// Attribute arguments must be compile-time constants, so the shared reasons are const strings.
    /// This one covers selections, clicks and similar actions that are dealt with where they
    /// happen, so nothing has to travel over the bus.
    /// </summary>
    private const string ActsItself = "The screen to which this event belongs does all that is needed itself";
    /// <summary>
    /// Used where an event would only announce changed data, as for friends, the arena and energy.
    /// The screens read the data, so posting such a name doesn't refresh them.
    /// </summary>
    private const string FollowsData = "Screens that show this follow the player's data instead";
    /// <summary>
    /// Shared by TIME_SCALE_CHANGE and BATTLE_PAUSE. The bus keeps no past events, so an object
    /// made during a pause couldn't learn of it from an event, whereas it can ask the battle at any
    /// time.
    /// </summary>
    private const string AsksWhetherPaused = "Objects ask the battle whether it is paused";

    [Unused("The game is restarted by a method call")]
    public const string SYSTEM_RESTART_APP = "system_restart_app";

    [Unused(AsksWhetherPaused)]
    public const string TIME_SCALE_CHANGE = "time_scale_change";

    /// <summary>
    /// The bus looks texts up with the dictionary's default comparer, which is case-sensitive:
    /// "ClientDataError" and "clientdataerror" would be two events.
    /// </summary>
    [Unused("Faulty data is logged with its place")]
    public const string CLIENT_DATA_ERROR = "ClientDataError";

    /// <summary>
    /// An event reaches all live listeners of its name, whichever request it is about. Handing the
    /// code to the sender keeps the answers of different requests apart.
    /// </summary>
    [Unused("Each request gives the code to whoever has sent it")]
    public const string RECEIVE_SERVER_CODE = "ReceiveServerCode";

    /// <summary>
    /// The identifier has CREARTE but the text has Create. Code that uses the constant isn't
    /// affected, but a literal or a search through logged event names has to use the text.
    /// </summary>
    [Unused("Messages wait by themselves until the connection is open")]
    public const string CREARTE_PVP_CONNECT = "CreatePvpConnect";

    [Unused("Messages wait by themselves until the connection is open")]
    public const string CREARTE_CHAT_CONNECT = "CreateChatConnect";

    [Unused("The icons follow the unit's buffs")]
    public const string BUFF_REFRESH_UI_SHOW = "buff_refresh_ui_show";

    /// <summary>
    /// Its counterpart BATTLE_SEL_SKILL is in the other half. Keys are matched whole, so a listener
    /// for "battle_sel_skill" isn't called for "battle_cancel_sel_skill".
    /// </summary>
    [Unused("A skill is cancelled by a method call")]
    public const string BATTLE_CANCEL_SEL_SKILL = "battle_cancel_sel_skill";

    [Unused("The stage itself says which unit was touched")]
    public const string BATTLE_SEL_HERO = "battle_sel_hero";

    [Unused("The HUD itself notices when a union skill is used or fails")]
    public const string BATTLE_CLEAR_COMBINEDSKILL_SEL = "battle_clear_combinedskill_sel";

    [Unused("The skill bar gets the skills when it is shown")]
    public const string BATTLE_SET_SKILLDATA = "battle_set_skilldata";

    [Unused("The result screen itself waits until the popup is closed")]
    public const string BATTLE_FIRST_CLEAR_REWARD_END = "battle_first_clear_reward_end";

    [Unused(ActsItself)]
    public const string BATTLE_MODE_SELECT_SEL_MODE_ITEM = "battle_mode_select_sel_mode_item";

    /// <summary>
    /// The text mixes lower and upper case, and both count in the lookup:
    /// "battle_mode_select_open_mode_ui" would not find a listener that was added through this
    /// constant.
    /// </summary>
    [Unused(ActsItself)]
    public const string BATTLE_MODE_SELECT_OPEN_MODE_UI = "battle_mode_select_OPEN_MODE_UI";

    /// <summary>
    /// In the four direction events the identifier has ITEN and the text has item.
    /// </summary>
    [Unused(ActsItself)]
    public const string BATTLE_MODE_SELECT_CHANGE_ITEN_LEFT = "battle_mode_select_change_item_left";

    [Unused(ActsItself)]
    public const string BATTLE_MODE_SELECT_CHANGE_ITEN_RIGHT = "battle_mode_select_change_item_right";

    [Unused(ActsItself)]
    public const string BATTLE_MODE_SELECT_CHANGE_ITEN_UP = "battle_mode_select_change_item_up";

    [Unused(ActsItself)]
    public const string BATTLE_MODE_SELECT_CHANGE_ITEN_DOWN = "battle_mode_select_change_item_down";

    [Unused("Every view reports its own closing")]
    public const string BATTLE_SPECIALMAP_CLOSE = "battle_specialmap_close";

    /// <summary>
    /// Belongs with PLAY_TIPS. A tooltip that has closed isn't in a paused state, so there is
    /// nothing that PLAY_TIPS could resume.
    /// </summary>
    [Unused("Tooltips close instead of pausing")]
    public const string PAUSE_TIPS = "pause_tips";

    [Unused("Tooltips close instead of pausing")]
    public const string PLAY_TIPS = "play_tips";

    /// <summary>
    /// The two events mean the same but have different texts, so posting this one doesn't call the
    /// listeners of REGISTER_COMPLETE_EVENT. Code that reports a finished registration has to post
    /// that one.
    /// </summary>
    [Unused("REGISTER_COMPLETE_EVENT says the same")]
    public const string MYPAGE_USER_REGISTER_COMPLETE = "mypage_user_register_complete";

    [Unused(ActsItself)]
    public const string MYPAGE_OPEN_EXP_PANEL_EVENT = "mypage_open_exp_panel_event";

    [Unused("The home screen itself notices when the reward is closed")]
    public const string PVP_END_REWARD_COMPLETE_EVENT = "pvp_end_reward_complete_event";

    [Unused(ActsItself)]
    public const string UNIT_SINGLE_SELECTED_ITEM = "unit_single_selected_item";

    [Unused(ActsItself)]
    public const string UNIT_SINGLE_CANCELSEL_ITEM = "unit_single_cancelsel_item";

    [Unused(ActsItself)]
    public const string UNIT_LIST_SELECTED_ITEM = "unit_list_selected_item";

    [Unused(ActsItself)]
    public const string UNIT_LIST_CANCELSEL_ITEM = "unit_list_cancelsel_item";

    [Unused(ActsItself)]
    public const string UNIT_TEAM_SELECTED_ITEM = "unit_team_selected_item";

    [Unused(ActsItself)]
    public const string UNIT_TEAM_CANCELSEL_ITEM = "unit_team_cancelsel_item";

    [Unused(ActsItself)]
    public const string UNIT_ITEM_CLEAR_SELF_EVENT = "unit_item_clear_self_event";

    [Unused("The standby screen has one page")]
    public const string UNIT_BEFORE_BATTLE_CHANGE_PAGE_EVENT = "unit_before_battle_change_page_event";

    [Unused(ActsItself)]
    public const string UNIT_BEFORE_BATTLE_SELECTED_ITEM = "unit_before_battle_selected_item";

    [Unused(ActsItself)]
    public const string UNIT_BEFORE_BATTLE_CANCELSEL_ITEM = "unit_before_battle_cancelsel_item";

    [Unused(ActsItself)]
    public const string UNIT_COMBINED_SKILL_SELECTED = "unit_combined_skill_selected";

    /// <summary>
    /// The text has "conbined" where the identifier has COMBINED. Only the text counts on the bus,
    /// so a literal must be spelled the same way to match.
    /// </summary>
    [Unused(ActsItself)]
    public const string UNIT_COMBINED_SKILL_CANCELSEL = "unit_conbined_skill_cancelsel";

    [Unused(ActsItself)]
    public const string UNIT_COMBINED_SKILL_PANEL_OPEN = "unit_combined_skill_panel_open";

    [Unused(ActsItself)]
    public const string UNIT_COMBINED_SKILL_SHOW_TIPS_EVENT = "unit_combined_skill_show_tips_event";

    [Unused(ActsItself)]
    public const string UNIT_FRIEND_LIST_SELECTED_ITEM = "unit_friend_list_selected_item";

    [Unused(ActsItself)]
    public const string UNIT_FRIEND_LIST_CANCELSEL_ITEM = "unit_friend_list_cancelsel_item";

    [Unused(ActsItself)]
    public const string UNIT_EVOLUTION_SELECTED_ITEM = "unit_evolution_selected_item";

    [Unused(ActsItself)]
    public const string UNIT_EVOLUTION_CANCELSEL_ITEM = "unit_evolution_cancelsel_item";

    [Unused(ActsItself)]
    public const string UNIT_AWAKE_SELECTED_MAIN_ITEM = "unit_awake_selected_main_item";

    [Unused(ActsItself)]
    public const string UNIT_AWAKE_CANCELSEL_MAIN_ITEM = "unit_awake_cancelsel_main_item";

    [Unused(ActsItself)]
    public const string UNIT_AWAKE_SELECTED_MATERIAL_ITEM = "unit_awake_selected_material_item";

    [Unused(ActsItself)]
    public const string UNIT_AWAKE_CANCELSEL_MATERIAL_ITEM = "unit_awake_cancelsel_material_item";

    [Unused(ActsItself)]
    public const string UNIT_COMPOSE_SELECTED_MAIN_ITEM = "unit_compose_selected_main_item";

    [Unused(ActsItself)]
    public const string UNIT_COMPOSE_CANCELSEL_MAIN_ITEM = "unit_compose_cancelsel_main_item";

    [Unused(ActsItself)]
    public const string UNIT_COMPOSE_SELECTED_MATERIAL_ITEM = "unit_compose_selected_material_item";

    [Unused(ActsItself)]
    public const string UNIT_COMPOSE_CANCELSEL_MATERIAL_ITEM = "unit_compose_cancelsel_material_item";

    [Unused(ActsItself)]
    public const string UNIT_INDEX_SELECTED_LIST = "unit_index_selected_list";

    [Unused(ActsItself)]
    public const string UNIT_INDEX_SELECTED_ITEM = "unit_index_selected_item";

    [Unused(FollowsData)]
    public const string FRIEND_DELETE_FRIEND = "friend_delete_friend";

    [Unused(FollowsData)]
    public const string FRIEND_DELETE_MY_APPLY = "friend_delete_my_apply";

    [Unused(FollowsData)]
    public const string FRIEND_DELETE_RECEIVED_APPLY = "friend_delete_received_apply";

    [Unused("Each search makes a new list")]
    public const string FRIEND_REFRESH_SEARCH = "friend_refresh_search";

    [Unused(FollowsData)]
    public const string FRIEND_REFUSE_FRIEND = "friend_refuse_friend";

    [Unused("The chat window is told directly")]
    public const string CHAT_JOIN_CHAT_ROOM = "chat_join_chat_room";

    [Unused("The summon turns its own pages")]
    public const string GACHA_RESULT_SUCCESS_MULTI_NEXT_EVENT = "gacha_result_success_multi_next_event";

    [Unused("The summon turns its own pages")]
    public const string GACHA_MODEL_CHANGE_SHOW_EVENT = "gacha_model_change_show_event";

    [Unused(ActsItself)]
    public const string GACHA_REFRESH_MODEL_SHOW = "gacha_refresh_model_show";

    [Unused(ActsItself)]
    public const string GACHA_PLAY_TABLE_CHANGE_EVENT = "gacha_play_table_change_event";

    [Unused(ActsItself)]
    public const string GACHA_STOP_TABLE_CHANGE_EVENT = "gacha_stop_table_change_event";

    /// <summary>
    /// The text equals the identifier but is a literal of its own, not a nameof. Renaming the
    /// constant therefore leaves the event's key as it is.
    /// </summary>
    [Unused(ActsItself)]
    public const string GACHA_OnDag = "GACHA_OnDag";

    [Unused(ActsItself)]
    public const string SHOP_ITEM_CLICK_EVENT = "shop_item_click_event";

    [Unused(ActsItself)]
    public const string SHOP_COINBUY_CLICK_EVENT = "shop_coinbuy_click_event";

    [Unused(ActsItself)]
    public const string DISCONT_SHOP_ITEM_CLICK_EVENT = "discont_shop_item_click_event";

    [Unused("Each request reports its own end")]
    public const string SHOP_BUY_RESULT_RESPONSE = "shop_buy_result_response";

    [Unused(ActsItself)]
    public const string SHOP_ITEMBUY_CLICK_EVENT = "shop_itembuy_click_event";

    [Unused(ActsItself)]
    public const string SHOP_PACKAGE_COINBUY_CLICK_EVENT = "shop_package_coinbuy_click_event";

    [Unused(ActsItself)]
    public const string SHOP_PVPSHOP_OPEN_BUY_PANEL_EVENT = "shop_pvpshop_open_buy_panel_event";

    [Unused(ActsItself)]
    public const string SHOP_DROP_EVENT_SHOP_ITEM_CLICK_EVENT = "shop_drop_event_shop_item_click_event";

    [Unused(ActsItself)]
    public const string MISSION_RECEOVE_AWARD = "mission_receive_award";

    [Unused(ActsItself)]
    public const string MISSION_DAILY_RECEOVE_AWARD = "mission_daily_receive_award";

    [Unused(ActsItself)]
    public const string STORY_LOG_ITEM_CHAPTER_CLICK = "story_log_item_chapter_click";

    [Unused(ActsItself)]
    public const string STORY_LOG_ITEM_CHAPTER_BTN_CLICK = "story_log_item_chapter_btn_click";

    [Unused(ActsItself)]
    public const string STORY_LOG_ITEM_SECTION_CLICK = "story_log_item_section_click";

    [Unused(ActsItself)]
    public const string STORY_LOG_ITEM_ROLE_CLICK = "story_log_item_role_click";

    /// <summary>
    /// The text leaves out the ITEM of the identifier, so the key can't be worked out by putting
    /// the name in lower case.
    /// </summary>
    [Unused(ActsItself)]
    public const string DISC_ITEM_CLICK_EVENT = "disc_click_event";

    [Unused(ActsItself)]
    public const string GUILD_CREATE_SELECT_GUILDICON_CLICK = "guild_create_select_guildicon_click";

    /// <summary>Has the same text as <see cref="GUILE_UPDATE"/>, so whoever posts it raises that event.</summary>
    [Unused("GlobalEventType.OnExitGuild says the same")]
    public const string GUILE_EXIT = "GUILE_EXIT";

    [Unused(FollowsData)]
    public const string ARENA_REFRESH_ARENA_DATA = "arena_refresh_arena_data";

    [Unused("The server chooses the opponent at a fight's start")]
    public const string ARENA_REFRESH_STANDBY_UI_EVENT = "arena_refresh_standby_ui_event";

    [Unused("Every view reports its own closing")]
    public const string ARENA_CLOSE_UI_EVENT = "arena_close_ui_event";

    /// <summary>
    /// Only the selection is unheard. PLAYER_INFO_ITEM_CANCELSEL_EVENT is in the other half, so the
    /// two can't be treated or removed as a pair.
    /// </summary>
    [Unused(ActsItself)]
    public const string PLAYER_INFO_ITEM_SELECTED_EVENT = "player_info_item_selected_event";

    [Unused("The lobby opens its panel itself")]
    public const string PLAYER_SHOW_INFO_PANEL_EVENT = "player_show_info_panel_event";

    /// <summary>
    /// Not to be confused with PLAYER_UPDATE_ARENA_ENERGY in the other half, which has its own text
    /// and its own listeners.
    /// </summary>
    [Unused(FollowsData)]
    public const string PLAYER_UPDATE_ENERGY = "PLAYER_UPDATE_ENERGY";

    [Unused("A timer shows the banner when the raid starts")]
    public const string RAID_START = "RAID_START";

    /// <summary>
    /// The banner learns of the end from its own countdown, so posting this doesn't end the fever
    /// display. RAID_FEVER_START is a separate event in the other half.
    /// </summary>
    [Unused("The banner counts the fever down")]
    public const string RAID_FEVER_END = "RAID_FEVER_END";

    [Unused("Rare bosses are shown on the raid's wall")]
    public const string RAID_NEWRARE = "RAID_NEWRARE";

    [Unused("Rare bosses are shown on the raid's wall")]
    public const string RAID_RAREALLKILL = "RAID_RAREALLKILL";

    /// <summary>
    /// Here the name and the text differ by a whole word: posting BATTLE_PAUSE makes an event whose
    /// eventType is "RAID_PAUSE", and only callbacks stored under that text are called.
    /// </summary>
    [Unused(AsksWhetherPaused)]
    public const string BATTLE_PAUSE = "RAID_PAUSE";

    /// <summary>
    /// As the texts differ, posting this doesn't reach the listeners of
    /// SHOP_NORMAL_COINBUY_BUYFINISH_EVENT, which is the event to post when a purchase has
    /// succeeded.
    /// </summary>
    [Unused("SHOP_NORMAL_COINBUY_BUYFINISH_EVENT says the same")]
    public const string PAYMENT_SUCCESS = "payment_success";

    [Unused("A message box tells the player")]
    public const string PAYMENT_FAILED = "payment_failed";

    [Unused("The radio shows its channel itself")]
    public const string MUSIC_CHANNEL_CHANGED_UI = "music_channel_changed_ui";

    [Unused("The music players follow the track that is playing")]
    public const string MUSIC_NEXT_EVENT = "music_next_event";

    /// <summary>
    /// Asking also works for code that starts after the guide has begun, which an event would have
    /// missed. The end does have an event in the other half, TUTORIAL_END, whose text is
    /// "TutorialEnd".
    /// </summary>
    [Unused("Code that needs to know this asks whether a guide is running")]
    public const string TUTORIAL_ON = "TUTORIAL_ON";

    [Unused("The stage itself says which unit was touched")]
    public const string OnSelectDefender = "OnSelectDefender";

    /// <summary>
    /// OnViewShow, in the other half, has no working opposite here: a guide sees that a view has
    /// gone by looking at the view stack, not by this event.
    /// </summary>
    [Unused("Guides watch the view stack")]
    public const string OnViewHide = "OnViewHide";

    [Unused("Guides watch the view stack")]
    public const string TutorialOnViewShowEnd = "TutorialOnViewShowEnd";

    [Unused(ActsItself)]
    public const string UI_DROPDOWN_LIST_SELECTED_EVENT = "ui_dropdown_list_selected_event";

    [Unused(ActsItself)]
    public const string ROLE_HEAD_SELECTED_EVENT = "role_head_selected_event";
}
