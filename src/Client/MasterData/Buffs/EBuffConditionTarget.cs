namespace Yorunami.Client;

/// <summary>The kind of thing whose ids a buff's condition or rule lists.</summary>
public enum EBuffConditionTarget
{
    UNKNOW = 0,
    BUFF_ID = 1,
    BUFF_CATEGORY = 2,
    ELEMENTAL = 3,
    BUFF_TYPE = 4,
}
