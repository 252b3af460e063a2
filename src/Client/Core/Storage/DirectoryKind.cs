namespace Yorunami.Client;

/// <summary>The folders in a profile's own.</summary>
public enum DirectoryKind
{
    Resources,
    TestFile,
}
