/*
 * Gives callers named constants for the paths of templates, so that a path's text is written here
 * and not at its uses. Blank lines group the constants roughly by screen: battle, message boxes,
 * login, home, settings, units, discs, quests, shops, guild and so on. There is no state and no
 * order of calls; a caller takes a constant, adds a name if it is only a prefix, and hands the
 * result to a loader. The literals use forward slashes, with no slash in front and no file
 * extension. The class's other part holds the paths that are marked Unused.
 */
namespace Yorunami.Client;

/// <summary>
/// The paths of templates. To a path that ends in "/", a name has to be added. Some folders differ only by letter case, such as
/// "Game/MyPage" and "Game/Mypage".
/// </summary>
public static partial class PrefabPaths
{
    /// <summary>
    /// This equals BATTLE_ENEMY_FORMATION with "Battleground" added. The ground and the formations
    /// share one folder, so a formation can't have that name.
    /// </summary>
    public const string BATTLE_GROUND = "Game/Battle/Prefab/Battleground";

    /// <summary>The folder with the enemies' formations. Those of the player's side are there too.</summary>
    public const string BATTLE_ENEMY_FORMATION = "Game/Battle/Prefab/";
    /// <summary>
    /// The text is the same as for the enemies, so only the added name tells the two sides apart.
    /// If the folder moves, both constants have to change.
    /// </summary>
    public const string BATTLE_FRIEND_FORMATION = "Game/Battle/Prefab/";

    /// <summary>
    /// The path starts with Maps/ instead of Game/. The kind of resource matters for its lifetime:
    /// AssetPool.ChangeSceneDisposeAll closes bundles of ResourceType.Maps, but leaves those of
    /// ResourceType.Game open.
    /// </summary>
    public const string BATTLE_ARENA_SCENE = "Maps/A01/A01_Map";
    public const string BATTLE_UI_PATH = "Game/Battle/UIPrefab/BattleUI";
    /// <summary>
    /// The template is BattleResultWin. Without "Win" the text would be BATTLE_RESULT_OLD_PATH,
    /// which is marked Unused.
    /// </summary>
    public const string BATTLE_RESULT_PATH = "Game/Battle/UIPrefab/BattleResultWin";
    public const string BATTLE_RESULT_RANK_UP_ANIMA_PATH = "Game/Battle/UIPrefab/RankUpAnima";
    public const string BATTLE_RESULT_FIRST_CLEAR_ANIMA_PATH = "Game/Battle/UIPrefab/FirstClearRewardAnima";

    /// <summary>
    /// This box and the simple one lie in the battle's folder, although their names don't mention
    /// battles. Check their users too before moving or closing what belongs to the battle.
    /// </summary>
    public const string MESSAGEBOX_PATH = "Game/Battle/UIPrefab/MessageBox";
    public const string SIMPLE_MESSAGEBOX_PATH = "Game/Battle/UIPrefab/SimpleMessageBox";
    public const string TIPS_PATH = "Game/Tips/UIPrefab/Tips";
    public const string NOTICE_SCROLL_PATH = "Game/UIControls/UIPrefab/NoticeScroll";
    public const string COMMON_WEB_VIEW_PATH = "Game/CommonWebView/CommonWebView";
    /// <summary>
    /// The template lies beside CommonWebView and not below it: the first CommonWebView in both
    /// paths is the folder.
    /// </summary>
    public const string EMBEDDED_WEB_VIEW_PATH = "Game/CommonWebView/EmbeddedWebView";
    /// <summary>
    /// The item lies in the folder of MISSION, although its own name doesn't say so.
    /// </summary>
    public const string NORMAL_ITEM_PATH = "Game/Mission/UIPrefab/ItemNormal";

    public const string LOGIN_UI_PATH = "Game/Login/UIPrefab/LoginUI";
    public const string TREAT_PATH = "Game/Login/UIPrefab/Treaty";
    /// <summary>
    /// The ending _new belongs to the template's name. Without it, the text is
    /// START_UP_SELECT_PATH, which is marked Unused.
    /// </summary>
    public const string START_UP_SELECT_NEW_PATH = "Game/Login/UIPrefab/StartUpSelect_new";
    public const string MAINTAIN_MESSAGE_POPUP = "Game/Login/UIPrefab/MaintainMessageBox";
    /// <summary>
    /// The constant says LOADLEVEL and the template AbPreLoadPopup, so search for both when looking
    /// for uses.
    /// </summary>
    public const string AB_LOADLEVEL_POPUP = "Game/Login/UIPrefab/AbPreLoadPopup";
    public const string START_UP_DATA_MIGRATION = "Game/Login/UIPrefab/DataMigration";

    /// <summary>
    /// If a template moves to another bundle, the rows of its views in the MemoryOptimize table
    /// have to follow. RemoveGameView closes just the bundles that the table lists for a view, and
    /// nothing there is derived from these constants.
    /// </summary>
    public const string MYPAGE_UI_PATH = "Game/MyPage/UIPrefab/MyPagePanel";
    public const string MYPAGE_ADVERT_ITEM_PATH = "Game/MyPage/UIPrefab/AdvertItem";
    public const string MYPAGE_TOGGLE_BTN_PATH = "Game/MyPage/UIPrefab/ToggleBtn";
    public const string MYPAGEBOX_PRESENT_MAILITEM = "Game/MyPage/UIPrefab/MailListItem";
    public const string MYPAGEBOX_PRESENT_PRESENTITEM = "Game/MyPage/UIPrefab/PresentListItem";
    public const string MYPAGE_REWARDBOX_ITEM = "Game/MyPage/UIPrefab/PropRewardItem";
    public const string MYPAGE_PRESENT_BOX_PATH = "Game/MyPage/UIPrefab/PresentBox";
    /// <summary>
    /// The folder is written Mypage here, but MyPage in the paths around it. Keep the case as it
    /// stands: the dictionaries of AssetPool and MemoryOptimize compare strings exactly, so keys
    /// that differ only by case are different entries.
    /// </summary>
    public const string MYPAGE_PROPREWARD_BOX_PATH = "Game/Mypage/UIPrefab/PropRewardBox";
    public const string MYPAGE_SINGLE_REWARD_BOX_PATH = "Game/MyPage/UIPrefab/SinglePropRewardBox";
    public const string MISSION = "Game/Mission/UIPrefab/Mission";
    /// <summary>
    /// This path and the next start with Game/mission, while MISSION and NORMAL_ITEM_PATH start
    /// with Game/Mission. Don't derive one from the other.
    /// </summary>
    public const string MISSION_ITEM = "Game/mission/UIPrefab/MissionItem";
    public const string MISSION_DIALOGUE = "Game/mission/UIPrefab/MissionDialogue";
    public const string LOGIN_BONUS = "Game/LoginBonus/UIPrefab/LoginBonus";
    public const string LOGIN_BONUS_ITEM_SMALL = "Game/LoginBonus/UIPrefab/bonusItem";
    public const string LOGIN_BONUS_SPECAIL = "Game/LoginBonus/UIPrefab/LoginBonusSpecial";
    /// <summary>
    /// The path ends in Specail, but that of LOGIN_BONUS_SPECAIL ends in Special. The text has to
    /// match the template's name, so a change of spelling here needs a renamed template.
    /// </summary>
    public const string LOGIN_BONUS_ITEM_SPECAIL = "Game/LoginBonus/UIPrefab/bonusItemSpecail";

    public const string SETTING_PANEL_PATH = "Game/Setting/UIPrefab/SettingPanel";
    /// <summary>
    /// The added name picks one part of the help: "x" gives Game/Setting/UIPrefab/Help/x. With an
    /// empty name, only the folder is left, and no template.
    /// </summary>
    public const string SETTING_HELP_PARTS = "Game/Setting/UIPrefab/Help/";
    public const string SETTING_SOUND_PANEL = "Game/Setting/UIPrefab/SoundPanel";
    public const string SETTING_CONSULTATION = "Game/Setting/UIPrefab/SettingConsultation";
    public const string SETTING_CHANGE_MOBILE = "Game/Setting/UIPrefab/SettingChangeMobile";
    /// <summary>
    /// The case of SNS changes from path to path: SNSpanel, SnsLogin, SNSsetting, SNSCheckPanel.
    /// Copy these names instead of building them by a pattern.
    /// </summary>
    public const string SETTING_SNS_PANEL = "Game/Setting/UIPrefab/SNSpanel";
    public const string SETTING_SNS_LOGIN = "Game/Setting/UIPrefab/SnsLogin";
    public const string SETTING_SNS_UNBUNDING = "Game/Setting/UIPrefab/SNSsetting";
    public const string SETTING_SNS_CHECK_PANEL = "Game/Setting/UIPrefab/SNSCheckPanel";
    public const string SETTING_CLEAR_ALL_RESOURCE = "Game/Setting/UIPrefab/ClearResourcePanel";
    public const string SETTING_SUCCESSDLG_PATH = "Game/Setting/UIPrefab/SuccessDlg";
    /// <summary>
    /// The panel's template says Player where its constant says ROLE, while the item below says
    /// Role in both.
    /// </summary>
    public const string SETTING_ROLE_HEAD_SETTING_PANEL_PATH = "Game/Setting/UIPrefab/PlayerHeadSettingPanel";
    public const string SETTING_ROLE_HEAD_ITEM_PATH = "Game/Setting/UIPrefab/RoleHeadItem";

    public const string UNIT_COMBINED_SKILL_PANEL_PATH = "Game/Unit/UIPrefab/UnitCombinedSkillPanel";
    public const string UNIT_COMBINED_SKILL_ITEM_PATH = "Game/Unit/UIPrefab/UnitCombinedSkillItem";
    public const string UNIT_UNITITEM_PATH = "Game/Unit/UIPrefab/UnitItem";
    public const string UNIT_UNITNULLBOX_PATH = "Game/Unit/UIPrefab/UnitNullItem";
    public const string UNIT_UNITADDBTN_PATH = "Game/Unit/UIPrefab/UnitAddBtn";
    public const string UNIT_UI_PATH = "Game/Unit/UIPrefab/UnitUI";
    /// <summary>
    /// Despite NEW in this name, UNIT_UI_PATH isn't marked Unused, so this path hasn't simply
    /// replaced it. Both templates have to stay.
    /// </summary>
    public const string UNIT_UI_NEW_PATH = "Game/Unit/UIPrefab/UnitTeam/UnitTeamUI";
    public const string UNIT_UNION_FACE_PATH = "Game/Unit/UIPrefab/UnitTeam/UnionFace";
    public const string UNIT_ATTRIBUTE_UI_PATE = "Game/Unit/UIPrefab/UnitAttributeUI";
    public const string UNIT_ATTRIBUTE_MINIUI_PATH = "Game/Unit/UIPrefab/UnitAttributeMiniUI";
    public const string UNIT_SALE_PATH = "Game/Unit/UIPrefab/UnitSale";
    /// <summary>
    /// This has taken the place of UNIT_BEFORE_BATTLE_UI_PATH and
    /// UNIT_BEFORE_BATTLE_GROUP_ITEM_PATH, so one template now does the work of two.
    /// </summary>
    public const string UNIT_STANDBY_UI_PATH = "Game/Unit/UIPrefab/Standby/StandbyUI";
    public const string UNIT_EVOLUTION_UI_PATH = "Game/Unit/UIPrefab/UnitEvolutionUI";
    public const string UNIT_AWAKE_UI_PATH = "Game/Unit/UIPrefab/UnitAwakeUI";
    public const string UNIT_COMPOSE_UI_PATH = "Game/Unit/UIPrefab/UnitComposeUI";
    public const string UNIT_INDEX_PANEL_PATH = "Game/Unit/UIPrefab/UnitIndexPanel";

    /// <summary>The path of the effect at a unit's feet. The name of the unit's element has to be added.</summary>
    public const string UNIT_MODEL_EFFECT_PATH = PackedPaths.Presence;

    public const string DISK_ITEM_PATH = "Game/Disk/UIPrefab/DiskItem";
    /// <summary>
    /// This text is also the beginning of the paths above and below it. Compare whole paths here,
    /// because a test with StartsWith or Contains would match all three.
    /// </summary>
    public const string DISK_PATH = "Game/Disk/UIPrefab/Disk";
    public const string DISK_INFO_COMMON_PATH = "Game/Disk/UIPrefab/DiskInfoCommon";

    /// <summary>
    /// In the folders Quest and Shop, the subfolder is written prefab, in small letters. Elsewhere
    /// it is Prefab or UIPrefab.
    /// </summary>
    public const string QUEST_SELECT_ITEM_PATH = "Game/Quest/prefab/QuestSelectItem";
    public const string MAPWORLD_QUEST_SCRIPT_PATH = "Game/Quest/prefab/MapWorldQuest";
    public const string MAPWORLD_ITEM_PATH = "Game/Quest/prefab/MapWorldItem";
    public const string MAPWORLD_ITEM_STAGE_PATH = "Game/Quest/prefab/MapWorldItemStage";
    public const string MAPWORLD_ITEM_ARENA_PATH = "Game/Quest/prefab/MapWorldItemArena";
    public const string MAPSPECIAL_QUEST_PATH = "Game/Quest/prefab/MapSpecialQuest";
    /// <summary>
    /// The words come in another order than in the constant: the template is
    /// SpecialMapListTitleItem, not MapSpecialTitleListItem.
    /// </summary>
    public const string MAPSPECIAL_TITLE_LIST_ITEM = "Game/Quest/prefab/SpecialMapListTitleItem";
    public const string MAPSPECIAL_QUEST_LIST_ITEM = "Game/Quest/prefab/SpecialMapQuestListItem";
    /// <summary>
    /// Templates in a Parts folder, such as this one and the next, are loaded by paths of their
    /// own, so they can change without the screen's template.
    /// </summary>
    public const string MAPSPECIAL_FIND = "Game/Quest/prefab/Parts/Find";
    public const string MAPSPECIAL_NEXT_GRADE = "Game/Quest/prefab/Parts/NextGrade";

    public const string GACHA_UI_PATH = "Game/Gacha/UIPrefab/GachaUI";
    public const string GACHA_RESULE_UI_PATH = "Game/Gacha/UIPrefab/GachaResultsShowUI";
    public const string GACHA_BILL_PATH = "Game/Gacha/UIPrefab/Parts/Bill";
    public const string GACHA_UNSEEN_DRAW_PATH = "Game/Gacha/UIPrefab/Parts/UnseenDraw";
    public const string GACHA_MODEL_ITEM_PATH = "Game/Gacha/UIPrefab/GachaModelItem";
    public const string GACHA_PROBABILITY_PANEL_PATH = "Game/Gacha/UIPrefab/GachaProbabilityPanel";
    public const string GACHA_PROBABILITY_LIST_ITEM_PATH = "Game/Gacha/UIPrefab/GachaProbabilityListItem";
    public const string SHOP_COMMON_UI_PATH = "Game/Shop/prefab/CommonShopUI";
    public const string SHOP_PANEL_PATH = "Game/Shop/prefab/shopPanel";
    /// <summary>
    /// The item has a path of its own, but its panel doesn't need one: DISCOUNT_SHOP_PANEL_PATH is
    /// marked Unused because the screen's template holds the panel.
    /// </summary>
    public const string DISCOUNT_SHOP_ITEM_PATH = "Game/Shop/prefab/DiscountShopItem";
    public const string SHOP_ITEM_PANEL_PATH = "Game/Shop/prefab/ShopItemPanel";
    public const string SHOP_PEDESTAL_PATH = "Game/Shop/prefab/Parts/Pedestal";
    public const string SHOP_TAB_PATH = "Game/Shop/prefab/Parts/Tab";
    public const string SHOP_DOT_PATH = "Game/Shop/prefab/Parts/Dot";
    public const string SHOP_WARE_CARD_PATH = "Game/Shop/prefab/Parts/WareCard";
    public const string PRACTICE_STORE_PATH = "Game/Shop/prefab/PracticeStoreSheet";
    public const string AGE_CHECK_BOX_PATH = "Game/Shop/prefab/AgeCheckBox";
    public const string SHOP_PACKAGE_DETAIL_PATH = "Game/Shop/prefab/ShopPackageDetail";
    public const string SHOP_PACKAGE_DETAIL_ITEM_PATH = "Game/Shop/prefab/ShopPackageDetailItem";
    /// <summary>
    /// The templates of this shop and its items lie with the other shops, and not in Game/PVPUI
    /// with the rest of the PVP screens.
    /// </summary>
    public const string PVP_SHOP_UI_PATH = "Game/Shop/prefab/PVPShopUI";
    public const string PVP_SHOP_ITEM_PATH = "Game/Shop/prefab/PVPShopItem";
    public const string DROP_EVENT_SHOP_ITEM_PATH = "Game/Shop/prefab/DropEventShopItem";
    public const string DROP_EVENT_SHOP_BUY_PANEL_PATH = "Game/Shop/prefab/DropEventShopBuyPanel";

    public const string GUILD_CONTROL_PATH = "Game/Guild/Prefab/Guild";
    public const string GUILD_INFO_ENTER_PANEL_PATH = "Game/Guild/Prefab/GuildInfoPanel";
    public const string GUILD_INFO_NOT_ENTER_PANEL_PATH = "Game/Guild/Prefab/GuildNotEnterInfoPanel";
    /// <summary>
    /// The template's name is GuildCreatPanel, without the last letter of CREATE, and the path has
    /// to match it.
    /// </summary>
    public const string GUILD_CREATE_PANEL_PATH = "Game/Guild/Prefab/GuildCreatPanel";
    public const string GUILD_SEARCH_PANEL_PATH = "Game/Guild/Prefab/GuildSearchPanel";
    public const string GUILD_MASTER_MEMBER_LIST_PANEL_PATH = "Game/Guild/Prefab/GuildMasterMemberListPanel";
    /// <summary>
    /// Member stands twice in the template's name. The first takes the place of Master in the path
    /// above, and the second belongs to MemberList.
    /// </summary>
    public const string GUILD_MEMBER_MEMBER_LIST_PANEL_PATH = "Game/Guild/Prefab/GuildMemberMemberListPanel";
    public const string GUILD_APPLY_PANEL_PATH = "Game/Guild/Prefab/GuildMasterApplicationPanel";
    public const string GUILD_INFO_ITEM_PATH = "Game/Guild/Prefab/GuildInfoItem";
    public const string GUILD_INFO_ITEM_DETAIL_PATH = "Game/Guild/Prefab/GuildItemDetailDlg";
    public const string GUILD_MEMBER_NORMAL_ITEM_PATH = "Game/Guild/Prefab/GuildMemberNormal";
    public const string GUILD_CREATE_SELECTICON_PATH = "Game/Guild/Prefab/GuildIconSelectPopup";
    public const string GUILD_INFO_EDITDLG_PATH = "Game/Guild/Prefab/GuildInfoEditorDlg";
    public const string GUILD_MEMBERLIST_CHATLOG_OTHERITEM = "Game/Guild/Prefab/GuildChatLogOtherItem";
    public const string GUILD_MEMBERLIST_CHATLOG_MINEITEM = "Game/Guild/Prefab/GuildChatLogMineItem";
    /// <summary>
    /// The constant says MASTER and the template GuildMemberApply. For the next constant, the
    /// template's name contains both words.
    /// </summary>
    public const string GUILD_MASTER_APPLYING_MEMBER_ITEM = "Game/Guild/Prefab/GuildMemberApply";
    public const string GUILD_MASTER_MEMBER_ITEM_PATH = "Game/Guild/Prefab/GuildMasterShowMemberItem";
    public const string GUILD_MEMBERLIST_MEMBER_ITEM_DETAIL_PATH = "Game/Guild/Prefab/GuildMemberMemberItemDetail";
    public const string GUILD_ACTIVITY = "Game/Guild/Prefab/GuildActivityPanel";
    /// <summary>
    /// The folders FriendPanel and Chat have no subfolder for templates, so the template's name
    /// follows the folder directly.
    /// </summary>
    public const string FRIEND_LIST_ITEM_PATH = "Game/FriendPanel/FriendListItem";
    public const string FRIEND_ADD_ITEM_PATH = "Game/FriendPanel/FriendAddItem";
    public const string FRIEND_PANEL_PATH = "Game/FriendPanel/FriendPanel";
    public const string FRIEND_IN_QUESTION_PATH = "Game/FriendPanel/FriendInQuestion";
    /// <summary>
    /// The name begins with a small letter, and the box lies here instead of beside
    /// MESSAGEBOX_PATH.
    /// </summary>
    public const string FRIEND_MESSAGE_BOX_CHECK_FRIEND_PATH = "Game/FriendPanel/messageBoxCheckFriend";
    public const string CHAT_TEXT_ITEM_PATH = "Game/Chat/SettingTextItem";
    public const string CHAT_STAMP_PATH = "Game/Chat/Stamp";
    public const string CHAT_IMAGE_LABLE_PATH = "Game/Chat/ImageLable";
    public const string CHAT_PATH = "Game/Chat/Chat";
    public const string CHAT_PLAYER_INFO_POPUP_PATH = "Game/Chat/PlayerInfoPopup";
    public const string CHAT_FRIEND_LIST_PATH = "Game/Chat/ChatFriendList";
    public const string CHAT_FRIEND_ITEM_PATH = "Game/Chat/FriendItem";
    /// <summary>
    /// The small chat lies in the folder of the home screen, so a move of Game/Chat leaves it where
    /// it is.
    /// </summary>
    public const string CHAT_MINI_PATH = "Game/MyPage/UIPrefab/MiniChat";

    /// <summary>
    /// This has taken the place of BATTLE_MODE_SELECT_UI_PATH. The folder is still
    /// BattleModeSelect, but the template is BattleModelSelectedUI, so one can't be derived from
    /// the other.
    /// </summary>
    public const string BATTLE_MODE_SELECT_UI_NEW_PATH = "Game/BattleModeSelect/UIPrefab/BattleModelSelectedUI";
    public const string BATTLE_SELECT_PANEL = "Game/BattleSelect/BattleSelectPanel";
    /// <summary>
    /// The same 1VS1 is OneToOne in this path and 1v1 in that of BATTLE_SELECT_OPEN_1VS1.
    /// </summary>
    public const string BATTLE_SELECT_1VS1 = "Game/BattleSelect/BattleSelectOneToOne";
    public const string BATTLE_SELECT_WAIT = "Game/BattleSelect/ConnectingPage";
    public const string BATTLE_SELECT_CIRCLE = "Game/BattleSelect/ConnectingCircle";
    public const string BATTLE_SELECT_OPEN_1VS1 = "Game/BattleSelect/PvpOpenPanel1v1";
    public const string ARENA_STANDBY_UI_PATH = "Game/ArenaStandbyUI/UIPrefab/ArenaStandbyUI";
    public const string ARENA_UNIT_TEAM_UI_PATH = "Game/ArenaStandbyUI/UIPrefab/ArenaTeamUI";
    public const string ARENA_BATTLE_RESULT_UI_PATH = "Game/ArenaStandbyUI/UIPrefab/ArenaResultUI";
    public const string ARENA_VIEW_PLAYER_UI_PATH = "Game/ArenaStandbyUI/UIPrefab/ArenaViewPlayerUI";
    public const string PVP_CAMP_SELECTED_UI_PATH = "Game/PVPUI/UIPrefab/PVPCampSelectedUI";
    public const string PVP_2V2_STANDBY_UI_PATH = "Game/PVPUI/UIPrefab/2v2/PVPUI2v2StandbyUI";
    /// <summary>
    /// The folder 2v2 also holds templates whose constants don't mention it: this one, and the
    /// three for players' information and rewards below.
    /// </summary>
    public const string PVP_RW_END_REWARD_UI_PATH = "Game/PVPUI/UIPrefab/2v2/PVPRWEndRewardUI";
    public const string PVP_2V2_BATTLE_RESULT_UI_PATH = "Game/PVPUI/UIPrefab/2v2/PVPUI2v2BattleResultUI";
    public const string PVP_WAITING_UI_PATH = "Game/PVPUI/UIPrefab/PVPWaitingPanel";
    public const string PVP_INVITATION_PATH = "Game/PVPUI/UIPrefab/PVPFriendInviterPanel";
    public const string PVP_COMBINED_SKILL_SELECT_UI_PATH = "Game/PVPUI/UIPrefab/PVPCombinedSkillSelectUI";
    public const string PVP_UNION_CHOICE_PATH = "Game/PVPUI/UIPrefab/Parts/UnionChoice";
    public const string PVP_UNION_POSTER_PATH = "Game/PVPUI/UIPrefab/Parts/UnionPoster";
    public const string PVP_PLAYER_INFO_ITEM_PATH = "Game/PVPUI/UIPrefab/2v2/PlayerInfoItem";
    public const string PVP_PLAYER_INFO_PANEL_PATH = "Game/PVPUI/UIPrefab/2v2/PVPPlayerInfoPanel";
    public const string PVP_REWARD_LIST_ITEM_PATH = "Game/PVPUI/UIPrefab/2v2/PVPRewardListItem";

    public const string RAIDEVENTVIEW = "Game/RaidEventView/RaidEventView";
    /// <summary>
    /// The banner is shown on the map as well as on the home screen, which is why RAID_WORLDMAP is
    /// marked Unused. A change to this template shows in both places.
    /// </summary>
    public const string RAID_MYPAGE_PANAL = "Game/RaidEventView/RaidEventMypage";
    public const string RAID_RANKBATTLE_RESULT = "Game/RaidEventView/RaidBattleResult";
    public const string RAID_RANKBATTLE_TRIGGER = "Game/RaidEventView/RaidBattleTrigger";
    public const string RAID_RANK_VIEW = "Game/RaidEventView/RaidRankView";
    public const string RAID_AWARDBOX = "Game/RaidEventView/AwardBox";
    public const string RAID_AWARD_VIEW = "Game/RaidEventView/AwardListView";
    public const string RAID_PERSENALAWARD_VIEW = "Game/RaidEventView/RaidPersenalAwardView";
    public const string RAID_ENPANEL = "Game/RaidEventView/RaidEnPanel";

    public const string NOVRA_VIEW_PATH = "Game/NovraView/NovraView";
    public const string STORY_LOG_PATH = "Game/StoryLog/UIPrefab/StoryLog";
    public const string STORY_ITEM_CHAPTER_PATH = "Game/StoryLog/UIPrefab/StoryItemChapter";
    public const string STORY_ITEM_SECTION_PATH = "Game/StoryLog/UIPrefab/StoryItemSection";
    public const string STORY_ROLE_HEAD_PATH = "Game/StoryLog/UIPrefab/RoleItem";
    public const string TUTORIAL_GUIDE_IMAGE_PANEL_PATH = "Game/Tutorial/Prefab/TutorialGuideImage";
    /// <summary>
    /// C# tells upper from lower case in names, so View has to be typed as it stands here, and
    /// Splash_Flash below likewise.
    /// </summary>
    public const string TUTORIAL_TUTORIALView_PATH = "Game/Tutorial/Prefab/TutorialView";
    public const string TUTORIAL_Splash_Flash = "Game/Tutorial/Prefab/SplashFlash";
    public const string TUTORIAL_NEWS_OF_STAGES = "Game/Tutorial/Prefab/News/Stages";
    public const string TUTORIAL_NEWS_OF_STALL = "Game/Tutorial/Prefab/News/Stall";
    /// <summary>
    /// The lessons lie beside the folder Prefab and not in it: adding "x" gives
    /// Game/Tutorial/Lessons/x.
    /// </summary>
    public const string TUTORIAL_LESSONS = "Game/Tutorial/Lessons/";
    public const string MUSIC_STYLE_PANEL = "Game/Music/MusicStylePanel";
    /// <summary>
    /// MusicItem is also the beginning of the names of both menus below, so a search for it finds
    /// all three.
    /// </summary>
    public const string MUSIC_LIST_ITEM = "Game/Music/MusicItem";
    public const string MUSIC_MENU_FIRST = "Game/Music/MusicItemMenuFirst";
    public const string MUSIC_MENU_SECOND = "Game/Music/MusicItemMenuSecound";
    public const string MUSIC_PANEL = "Game/Music/MusicPanel";
}
