namespace Yorunami.Client;

public static class NovraNames
{
    /// <summary>The label of the scene that plays if no other is named.</summary>
    public const string Start = "Start";
}
