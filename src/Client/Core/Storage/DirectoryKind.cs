namespace Yorunami.Client;

/// <summary>The folders directly below the data folder.</summary>
public enum DirectoryKind
{
    Resources,
    TestFile,
}
