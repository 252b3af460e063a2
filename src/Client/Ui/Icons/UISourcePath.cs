namespace Yorunami.Client;

/// <summary>
/// The folders of pictures, and the first parts of sprites' names. Most pictures are found by their atlases instead, so many of
/// these aren't used.
/// </summary>
public static class UISourcePath
{
    public const string ICON_RESOURCES_CREATE_PATH = "Assets/Resources/IconResource/";
    public const string SKILL_ICON_PATH = "Game/Skill/Image/Skill/";
    public const string HEAD_ICON = "";
    public const string NUM_BATTLE_LEVEL = "figure_autoplay";
    public const string BUFF_ICON_PATH = "Game/Skill/Image/Buff/";
    public const string ADVERT_BANNER_IMG_PATH = "IconResource/advertBanner/";
    public const string UNIT_ICON_BIG = PackedPaths.UnitPortraits;
    public const string UNIT_ICON_SMALL = PackedPaths.UnitCards;
    public const string USER_HEAD_ICON_PATH = "Game/Player/Image/Head/";
    public const string MAP_ICON_PATH = "Game/Quest/Image/";
    public const string GACHA_BANNER_PATH = "Game/Gacha/Image/";
    public const string SKILL_COMBINED_ICON_PATH = "Game/Skill/Image/CombinedSkill/";
    public const string OTHER_ICON_PATH = "Game/OtherResource/Image/Icon/";
    public const string LOADING_BG_PATH = "Game/Common/Loading/LoadingBg/";
    public const string WEB_VIEW_CLOSE_BTN = "Game/CommonWebView/webViewCloseIcon";
    public const string DISK_PACK_ICON = "disk_thumb_";
    public const string DISK_EMQUIPED_ICON = "disk_";

    /// <summary>The sign of a disc's genre, not of its type.</summary>
    public const string DISK_TYPE_ICON = "enhancement_";
    public const string UNIT_RACE_TYPE_ICON = "kindIcon";
    public const string UNIT_CENTER_SLOT_ICON = "Game/Disk/UnitCenterSlotIcon/";
    public const string NPC_ROLE_IMAGE = PackedPaths.RoleAtlas;
}
