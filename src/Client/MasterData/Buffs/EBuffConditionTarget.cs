namespace Yorunami.Client;

/// <summary>What the ids in a buff's condition or rule stand for: buffs, their categories, elements and so on.</summary>
public enum EBuffConditionTarget
{
    UNKNOW = 0,
    BUFF_ID = 1,
    BUFF_CATEGORY = 2,
    ELEMENTAL = 3,
    BUFF_TYPE = 4,
}
