namespace Yorunami.Client;

public static class NovraNames
{
    /// <summary>The label of the default scene.</summary>
    public const string Start = "Start";
}
