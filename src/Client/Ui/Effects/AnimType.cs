namespace Yorunami.Client;

/// <summary>The axis along which a shine moves over a picture.</summary>
public enum AnimType
{
    X,
    Y,
}
