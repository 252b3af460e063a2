/*
 * Keeps the paths that carry an Unused mark, each with its reason, apart from the rest of
 * PrefabPaths. As a part of the same class, it shares one set of names with the rest, so a
 * constant can't be declared in both. A path that comes into use again can lose its mark or move
 * to the other part without a change for its callers, because they still write PrefabPaths and the
 * same name. The values are compile-time constants: nothing here runs or loads anything.
 */
namespace Yorunami.Client;

public static partial class PrefabPaths
{
    /// <summary>
    /// The arguments of an attribute must be compile-time constants, so this reason and the next
    /// have to stay const. A static readonly string wouldn't compile inside Unused.
    /// </summary>
    private const string InTheHud = "The battle's HUD holds it";
    private const string InItsScreen = "Its screen's template holds it";

    [Unused(InTheHud)]
    public const string HPBAR = "Game/Battle/UIPrefab/HpBar";

    [Unused(InTheHud)]
    public const string BATTLE_HEAD_TOP_SKILL = "Game/Battle/UIPrefab/HeadTopSkill";

    [Unused(InTheHud)]
    public const string BATTLE_BUFF = "Game/Battle/UIPrefab/Buff";

    [Unused(InTheHud)]
    public const string BATTLE_DAMAGE_TEXT = "Game/Battle/UIPrefab/DamageText";

    [Unused(InTheHud)]
    public const string BATTLE_SKILL_NAME_SHOW_TEXT = "Game/Battle/UIPrefab/SkillNameText";

    [Unused(InTheHud)]
    public const string BATTLE_COMBINEDSKILL_EFFECT = "Game/Battle/UIPrefab/CombinedSkillEffect";

    [Unused(InTheHud)]
    public const string BATTLE_COMBINEDSKILL_ITEM_PATH = "Game/Battle/UIPrefab/CombinedSkillItem";

    [Unused(InTheHud)]
    public const string BATTLE_PVP_TIME_NUM_PATH = "Game/Battle/UIPrefab/PvpTimeNum";

    [Unused(InTheHud)]
    public const string BATTLE_STORY_MENU_UI_PATH = "Game/Battle/UIPrefab/BattleStoryMenu";

    /// <summary>
    /// Unlike the other paths with this reason, which start with Game/Battle/UIPrefab/, this one
    /// lies in the folder of RAIDEVENTVIEW.
    /// </summary>
    [Unused(InTheHud)]
    public const string BATTLE_RAID_MENU = "Game/RaidEventView/BattleRaidMenu";

    [Unused(InItsScreen)]
    public const string BATTLE_RESULT_REWARD_ITEM_PATH = "Game/Battle/UIPrefab/ResultRewardItemPanel";

    [Unused(InItsScreen)]
    public const string SETTING_CRYSTAL_PANEL = "Game/Setting/UIPrefab/SettingCrystalPanel";

    [Unused(InItsScreen)]
    public const string QUEST_SELECT_PANEL_PATH = "Game/Quest/prefab/QuestSelectPanel";

    [Unused(InItsScreen)]
    public const string MAPSPECIAL_QUEST_ITEM_PATH = "Game/Quest/prefab/MapSpecialQuestItem";

    [Unused(InItsScreen)]
    public const string MAPSPECIAL_QUEST_SELECT_PANEL_PATH = "Game/Quest/prefab/MapSpecialQuestSelectPanel";

    [Unused(InItsScreen)]
    public const string MAPSPECIAL_QUEST_COMPLETE_PATH = "Game/Quest/prefab/MapSpecialQuestComplete";

    /// <summary>
    /// DISCOUNT_SHOP_ITEM_PATH, for an item in the same folder, has no Unused mark, so the two
    /// can't be retired together.
    /// </summary>
    [Unused(InItsScreen)]
    public const string DISCOUNT_SHOP_PANEL_PATH = "Game/Shop/prefab/DiscountShopPanel";

    [Unused(InItsScreen)]
    public const string ARENA_RANK_LIST_ITEN_PATH = "Game/ArenaStandbyUI/UIPrefab/ArenaRankListItem";

    [Unused(InItsScreen)]
    public const string ARENA_BATTLE_LOG_LIST_ITEM_PATH = "Game/ArenaStandbyUI/UIPrefab/ArenaBattleLogListItem";

    [Unused(InItsScreen)]
    public const string ARENA_REWARD_LIST_ITEM_PATH = "Game/ArenaStandbyUI/UIPrefab/ArenaRewardListItem";

    [Unused(InItsScreen)]
    public const string RAID_PLAYERICON = "Game/RaidEventView/PlayerIcon";

    [Unused(InItsScreen)]
    public const string TUTORIAL_TUTORIALMAIN_PATH = "Game/Tutorial/Prefab/TutorialMain";

    [Unused(InItsScreen)]
    public const string TUTORIAL_HANDLEEFFECT_PATH = "Game/Tutorial/Prefab/HandleEffect";

    [Unused(InItsScreen)]
    public const string TUTORIAL_CIRCLEEFFECT_PATH = "Game/Tutorial/Prefab/CircleEffect";

    /// <summary>
    /// The two strings start alike: the path that replaces this one is the same text with _new at
    /// the end.
    /// </summary>
    [Unused("START_UP_SELECT_NEW_PATH has taken its place")]
    public const string START_UP_SELECT_PATH = "Game/Login/UIPrefab/StartUpSelect";

    /// <summary>
    /// UNIT_STANDBY_UI_PATH replaces both this path and the next one, and lies a folder deeper, in
    /// Standby.
    /// </summary>
    [Unused("UNIT_STANDBY_UI_PATH has taken its place")]
    public const string UNIT_BEFORE_BATTLE_UI_PATH = "Game/Unit/UIPrefab/UnitBeforeBattleUI";

    [Unused("UNIT_STANDBY_UI_PATH has taken its place")]
    public const string UNIT_BEFORE_BATTLE_GROUP_ITEM_PATH = "Game/Unit/UIPrefab/UnitBeforeBattleGroupItem";

    [Unused("A message box has taken its place")]
    public const string ALERT_PATH = "Game/Login/UIPrefab/Alert";

    [Unused("The page with the day's notices has taken its place")]
    public const string ADVERTISEMENT_PATH = "Game/Login/UIPrefab/Advertisement";

    [Unused("RAID_MYPAGE_PANAL has taken its place: the map shows the same banner as the home screen")]
    public const string RAID_WORLDMAP = "Game/RaidEventView/RaidWorldMap";

    [Unused("A figure casts its own shadow")]
    public const string UNIT_SHADOW_PATH = "Game/Battle/Prefab/unit_shadow";

    /// <summary>
    /// A map's path names its code twice, as the folder and before _Map: B06 gives
    /// Maps/B06/B06_Map, just as A01 gives BATTLE_ARENA_SCENE.
    /// </summary>
    [Unused("Every quest's row names its map")]
    public const string BATTLE_NIGHTMAP = "Maps/B06/B06_Map";

    [Unused("Every kind of battle has an ending of its own")]
    public const string BATTLE_RESULT_OLD_PATH = "Game/Battle/UIPrefab/BattleResult";

    [Unused(InItsScreen)]
    public const string RESULT_HEAD_ITEM_PATH = "Game/Battle/UIPrefab/ResultHeadItem";

    [Unused("The loading screen is part of the first scene")]
    public const string CHANGE_SCENE_LOADING_PREFAB_PATH = "Game/Common/Loading/Prefab/ChangeSceneLoading";

    [Unused("Pictures turn grey by a switch of their own")]
    public const string MATERIAL_DECOLORATION = "Material/DecolorationMaterial";

    [Unused("The texts are loaded with the tables")]
    public const string LANGUAGE_PATH = "MasterCsvs/M_Language";

    [Unused("This panel is for the day on which the service ends")]
    public const string OUT_SERVICE_PATH = "Game/Login/UIPrefab/OutServicePanel";

    /// <summary>
    /// This is a prefix and not a whole path: with the name "x" added, it gives
    /// Game/Shop/ShopIcon/x.
    /// </summary>
    [Unused("Goods show the picture of what they bring")]
    public const string SHOP_ITEM_ICON_PATH = "Game/Shop/ShopIcon/";

    /// <summary>
    /// The path that replaces this one isn't the same text with a suffix. Its last part is
    /// BattleModelSelectedUI, with Model and Selected in the places of Mode and Select.
    /// </summary>
    [Unused("BATTLE_MODE_SELECT_UI_NEW_PATH has taken its place")]
    public const string BATTLE_MODE_SELECT_UI_PATH = "Game/BattleModeSelect/UIPrefab/BattleModeSelectUI";
}
