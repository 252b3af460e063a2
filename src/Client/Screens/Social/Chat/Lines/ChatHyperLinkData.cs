namespace Yorunami.Client;

/// <summary>The target of a link: the id of a player, or the master id of a unit or a disc.</summary>
public sealed record ChatHyperLinkData(ChatHyperLinkData.LinkType curLinkType = 0, int ID = -1)
{
    public enum LinkType
    {
        PLAYER_TYPE = 1,
        UNIT_TYPE,
        EQUIPMENT_TYPE,
        DISC_TYPE,
    }
}
