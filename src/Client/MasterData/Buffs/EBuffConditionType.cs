namespace Yorunami.Client;

/// <summary>Whether a buff's condition lets it act or keeps it from acting.</summary>
public enum EBuffConditionType
{
    UNKNOW = 0,
    ALLOWED = 1,
    CONFINED = 2,
}
