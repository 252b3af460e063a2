/*
 * Names the atlases that the factory's methods pass to ResetSprite, and a few sprites within them,
 * as plain strings that the compiler can't check against the pictures.
 */
namespace Yorunami.Client;

public static partial class UIIconFactory
{
    /// <summary>
    /// GetUnitTypeIcon picks one of these four from DISK_UI_ATLAS: active for skill C, leader or
    /// passive for an existing skill A, otherwise special.
    /// </summary>
    public const string CENTER_SLOT_ICON_ACTIVE = "activeBg";
    public const string CENTER_SLOT_ICON_LEADER = "leaderBg";
    public const string CENTER_SLOT_ICON_PASSIVE = "passiveBg";
    public const string CENTER_SLOT_ICON_SPECIAL = "specialBg";
    /// <summary>
    /// GetDefaultImage appends this to OTHER_ICON_PATH and loads a prefab, so no atlas is involved.
    /// </summary>
    public const string DEFAULT_SPRITE = "Default";
    public const string NoGuildEmblem = "guild_Independents";

    public const string ITEM_ICON_ATLAS = "ItemIcon";
    public const string TUTORIAL_GUIDE_IMAGE = "TutorialUI/RawTexture";
    public const string UNIT_ICON_ATLAS = "UnitIcon";
    public const string BATTLE_UNIT_ICON_ATLAS = "BattleUnitIcon";
    public const string DISK_UI_ATLAS = "DiskUI";
    public const string SKILL_ICON_ATLAS = "SkillIcon";
    public const string BUFF_ICON_ATLAS = "BuffIcon";
    /// <summary>
    /// Names are built from numbers: type 2 with genre 5 gives "disk_2_5"; without a genre record,
    /// "disk_thumb_2" in a list or "disk_2" on a board.
    /// </summary>
    public const string DISK_ICON_ATLAS = "DiskIcon";
    public const string DISK_SLEEVE_ATLAS = "DiskSleeve";
    public const string TIPS_BG_ICON_ATLAS = "TipsIcon";
    public const string SHOP_ICON_ATLAS = "ShopIcon";
    public const string SHOP_PVP_ICON_ATLAS = "ExchangeIcon";
    public const string SERVER_BANNER_ICON_ATLAS = PackedPaths.BannerAtlas;
    public const string ARENA_CLASS_ATLAS = "ArenaUI";
    public const string COMMON_UI_ATLAS = "CommonUI";
    public const string CHAPTER_ICON_ATLAS = "ChapterIcon";
    public const string QUEST_UI_ATLAS = "QuestUI";
    public const string BATTLE_MODE_SEL_UI_ATLAS = "BattleModeSelUI";
    /// <summary>
    /// GetPropOfUser builds names for this atlas: "a_b_c_fox" gives "prop-fox", and a text with
    /// fewer than four parts gives "prop-record".
    /// </summary>
    public const string GUILD_ATLAS = "Guild";
    public const string GACHA_UI_ATLAS = "GachaUI";
    public const string GACHA_BANNER_ATLAS = PackedPaths.GachaBannerAtlas;
    public const string MYPAGE_UI_ATLAS = "MyPageUI";
    public const string UNIT_UI_ATLAS = "UnitUI";

    /// <summary>The atlas with the backdrops of the story. The tables call a scene of the story "novra".</summary>
    public const string NOVRA_BG = "novra";

    public const string RAID_EVENT = "RaidEvent";
}
