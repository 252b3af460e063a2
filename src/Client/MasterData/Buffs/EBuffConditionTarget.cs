namespace Yorunami.Client;

/// <summary>What the values of a buff's condition or rule name.</summary>
public enum EBuffConditionTarget
{
    UNKNOW = 0,
    BUFF_ID = 1,
    BUFF_CATEGORY = 2,
    ELEMENTAL = 3,
    BUFF_TYPE = 4,
}
