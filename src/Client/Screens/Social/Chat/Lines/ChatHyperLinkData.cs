namespace Yorunami.Client;

/// <summary>What a link opens: a player by id, a unit or a disc by master id.</summary>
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
