namespace Yorunami.Client;

/// <summary>How the text of a value is read.</summary>
public enum EValueType
{
    UNKNOWN = 0,
    DECIMAL = 1,
    INTEGER = 2,
    INTEGER_RANGE = 3,
    ARRAY = 4,
    DECIMAL_RANGE = 5,
}
