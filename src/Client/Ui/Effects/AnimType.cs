namespace Yorunami.Client;

/// <summary>The way a shine sweeps.</summary>
public enum AnimType
{
    X,
    Y,
}
