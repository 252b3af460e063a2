namespace Yorunami.Client;

/// <summary>The folders that lie in the folder of a profile.</summary>
public enum DirectoryKind
{
    Resources,
    TestFile,
}
