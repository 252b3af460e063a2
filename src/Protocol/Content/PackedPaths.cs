namespace Yorunami.Protocol;

/// <summary>Paths of packed content that the client's code names. All other paths stand in tables and templates.</summary>
public static class PackedPaths
{
    public const string EffectBook = "Figures/effects";

    /// <summary>The start of the path of the effect at a unit's feet on the unit screens; the unit's element follows.</summary>
    public const string Presence = "Game/Unit/UIPrefab/UI_01_all/UI_ef_01/UI_01_";

    public const string UnitCards = "Game/Unit/Image/IconSmall/", UnitPortraits = "IconResource/unit/";

    /// <summary>The start of the name of a story speaker's atlas; the speaker's id follows.</summary>
    public const string RoleAtlas = "Icon_Npc_Role_";

    /// <summary>The formations in which the two sides of a battle stand, unless the quest names others.</summary>
    public const string EnemyFormation = "Enemy_Formation", FriendFormation = "Friend_Formation";

    public const string BannerAtlas = "ServerBanner", GachaBannerAtlas = "GachaSaleIcon";
}
