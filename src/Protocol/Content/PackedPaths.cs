namespace Yorunami.Protocol;

/// <summary>Where the build puts what the client's code asks for by itself. All else is named by tables and templates.</summary>
public static class PackedPaths
{
    public const string EffectBook = "Figures/effects";

    /// <summary>What the unit screens put at a unit's feet, followed by its element.</summary>
    public const string Presence = "Game/Unit/UIPrefab/UI_01_all/UI_ef_01/UI_01_";

    public const string UnitCards = "Game/Unit/Image/IconSmall/", UnitPortraits = "IconResource/unit/";

    /// <summary>The atlas of somebody who speaks in the story, followed by their id.</summary>
    public const string RoleAtlas = "Icon_Npc_Role_";

    /// <summary>Where the two sides of a battle stand, unless its quest says otherwise.</summary>
    public const string EnemyFormation = "Enemy_Formation", FriendFormation = "Friend_Formation";

    public const string BannerAtlas = "ServerBanner", GachaBannerAtlas = "GachaSaleIcon";
}
