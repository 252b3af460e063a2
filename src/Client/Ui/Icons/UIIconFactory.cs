using static Yorunami.Client.MasterDataManage;

namespace Yorunami.Client;

/// <summary>Finds the icon of a table's record and shows it in an image.</summary>
public static partial class UIIconFactory
{
    private const string BlankUnit = "blankUnitBg", NoSkill = "Area_readerSkill";
    private const string ManAvatar = "dfultUserIcon1", WomanAvatar = "dfultUserIcon2";
    public const int Woman = 1, Man = 2;

    public static void GetIconOfPath(string? spriteAtlasName, string? spriteName, GameImage image)
    {
        image.ResetSprite(spriteAtlasName, spriteName);
        image.SetNativeSize();
    }

    public static GameImage? GetDefaultImage() =>
        ResoucesManage.LoadPrefab<GameImage>(UISourcePath.OTHER_ICON_PATH + DEFAULT_SPRITE, parent: null);

    public static string SpecialTreatmentPath(string value) => value.Replace(".png", "").Replace(".PNG", "");

    public static void GetArenaBannerImg(int arenaClass, GameImage image)
    {
        if (ArenaClass(arenaClass) is not { } record) return;
        image.Enabled = !string.IsNullOrEmpty(record.bannerImg);
        if (image.Enabled) GetIconOfPath(ARENA_CLASS_ATLAS, record.bannerImg, image);
    }

    public static void GetArenaClassIcon(int arenaClass, GameImage image, GameImage? nextImage = null)
    {
        if (ArenaClass(arenaClass) is not { } record) return;
        image.ResetSprite(ARENA_CLASS_ATLAS, record.imageResourceName);
        nextImage?.ResetSprite(ARENA_CLASS_ATLAS, record.imageResourceNameNext);
    }

    public static void GetSpecialQuestItemBG(string resourceName, GameImage image) =>
        image.ResetSprite(QUEST_UI_ATLAS, resourceName);

    public static void GetSkillIcon(MSkillData? skillData, GameImage image) =>
        image.ResetSprite(SKILL_ICON_ATLAS, skillData is null ? NoSkill : skillData.imageResourceName);

    public static void GetCombinedSkillIcon(int skillId, GameImage image) =>
        image.ResetSprite(SKILL_ICON_ATLAS, GetMasterData<MUnionSkill>(skillId)?.imageResourceName ?? "");

    public static void GetBuffIcon(MAttachBuff? buffData, GameImage image) =>
        image.ResetSprite(BUFF_ICON_ATLAS, buffData?.buffCategory?.imageResourceName ?? "");

    /// <summary>Shows the icon that a player has chosen, or one for their sex if they have chosen none.</summary>
    /// <param name="url">The text that names the icon; see <see cref="SpiritOf"/>.</param>
    public static void GetUserIcon(string? url, GameImage image, int sex)
    {
        var defaultAvatar = sex switch { Man => ManAvatar, Woman => WomanAvatar, _ => null };
        if (string.IsNullOrEmpty(url))
        {
            if (defaultAvatar is null) Log.Warning($"<color=#00ff00ff>头像url为空，性别不对(</color>{sex}<color=#00ff00ff>)</color>");
            else image.ResetSprite(COMMON_UI_ATLAS, defaultAvatar);
            return;
        }

        var spirit = SpiritOf(url);

        // A malformed text names no spirit.
        var withoutSpirit = defaultAvatar ?? ManAvatar;
        var avatar = spirit is null ? withoutSpirit : spirit + "_user";
        Log.Warning(avatar + " >>头像Str:" + url);
        image.Enabled = true;
        image.ResetSprite(COMMON_UI_ATLAS, avatar);
    }

    /// <summary>
    /// Shows the thing that the spirit on a player's icon always carries. For a player who has chosen no icon, that is a
    /// gramophone record.
    /// </summary>
    public static void GetPropOfUser(string? url, GameImage image) =>
        image.ResetSprite(GUILD_ATLAS, $"prop-{SpiritOf(url) ?? "record"}");

    /// <summary>Shows a character of the story.</summary>
    /// <param name="resourceName">The character's atlas. It has a sprite for each kind of picture.</param>
    public static void GetRoleImage(string resourceName, ERoleImageType imageType, GameImage image)
    {
        Log.Warning(resourceName);
        image.ResetSprite(resourceName, imageType.ToString());
    }

    public static void GetPropIcon(MItem? value, GameImage image) =>
        image.ResetSprite(ITEM_ICON_ATLAS, value is null ? "Icon_Item_Default" : value.imageResourceName);

    public static void GetMapIcon(MChapter mapChapter, GameImage image) =>
        image.ResetSprite(CHAPTER_ICON_ATLAS, mapChapter.imageResourceName.Replace(".png", ""));

    /// <summary>Shows the icon of a resource type, such as gold. All kinds of crystals share one icon.</summary>
    public static void GetOtherIcon(int resourceId, GameImage image)
    {
        // The values of ShopType are resource types.
        var isOtherCrystal = (ShopType)resourceId is ShopType.FREE_COIN or ShopType.OTHER_COIN;
        var type = GetMasterData<MResourceType>(isOtherCrystal ? (int)ShopType.COIN : resourceId);
        image.ResetSprite(ITEM_ICON_ATLAS, type?.imageResourceName ?? "");
    }

    public static void GetLoadingBg(string? imageSourceName, GameImage image)
    {
        Log.Warning("获取tips背景:" + imageSourceName);
        var name = string.IsNullOrEmpty(imageSourceName) ? Chance.Pick(["Icon_tips_001", "Icon_tips_002"]) : imageSourceName;
        image.ResetSprite(TIPS_BG_ICON_ATLAS, name);
    }

    public static void GetRewardItemIcon(MReward? value, GameImage image) =>
        image.ResetSprite(ITEM_ICON_ATLAS, value?.imageResourceName ?? "");

    public static void GetAdvertItemIcon(AdvertServiceData? value, GameImage image) =>
        image.ResetSprite(SERVER_BANNER_ICON_ATLAS, value?.imageResourceName ?? "");

    /// <summary>The image keeps its width, and gets the height that the icon needs.</summary>
    public static void GetShopItemIcon(GameImage image, string imageResourceName)
    {
        image.ResetSprite(SHOP_ICON_ATLAS, imageResourceName);
        if (image.Sprite == null) return;

        var size = image.Transform.Size;
        var source = image.Sprite.Size;
        Log.Warning($"imgW:{size.X}imgH:{size.Y}sourceW:{source.X}sourceH:{source.Y}");
        image.Transform.Height = source.Y * size.X / source.X;
    }

    public static void GetPVPShopItemIcon(GameImage image, string imageResourceName) =>
        image.ResetSprite(SHOP_PVP_ICON_ATLAS, imageResourceName);

    public static void getNovraBg(string spriteName, GameImage image)
    {
        image.ResetSprite(NOVRA_BG, spriteName, hasDefault: false);
        image.SetNativeSize();
    }

    private static MArenaClass? ArenaClass(int arenaClass)
    {
        var record = GetMasterData<MArenaClass>(arenaClass);
        if (record is null) Log.Warning("没有找到当前级别的竞技场数据:" + arenaClass);
        return record;
    }

    // The name of the spirit on a player's icon: the fourth part of its text, which is divided by underscores.
    private static string? SpiritOf(string? url) => url?.Split('_') is [_, _, _, var spirit, ..] ? spirit : null;
}
