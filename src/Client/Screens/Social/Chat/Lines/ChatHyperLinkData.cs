namespace Yorunami.Client;

/// <summary>The target of a link: the id of a player, or the master id of a unit or a disc.</summary>
/// <param name="curLinkType">The kind of the target, or 0 if the link has none.</param>
public sealed record ChatHyperLinkData(ChatHyperLinkData.LinkType curLinkType = 0, int ID = -1)
{
    public enum LinkType
    {
        PLAYER_TYPE = 1,
        UNIT_TYPE,

        // No link has this type.
        EQUIPMENT_TYPE,

        DISC_TYPE,
    }
}
