namespace Yorunami.Protocol;

public enum QVMDataType
{
    TEXT = 1,

    /// <summary>A push, which the server sends without a request.</summary>
    MESSAGE = 4,
}
