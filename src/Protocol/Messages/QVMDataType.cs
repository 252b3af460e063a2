namespace Yorunami.Protocol;

public enum QVMDataType
{
    TEXT = 1,

    /// <summary>A push: it answers no request.</summary>
    MESSAGE = 4,
}
