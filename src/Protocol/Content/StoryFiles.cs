namespace Yorunami.Protocol;

/// <summary>Where the story's scenes lie, and what their texts and labels say to the client.</summary>
public static class StoryFiles
{
    public const string Folder = "NovraProject/";

    /// <summary>The word that stands in a text for the player's name.</summary>
    public const string PlayerName = "username";

    /// <summary>The beginning that the labels of all the night stall's scenes have.</summary>
    public const string StallScenes = "stall_";
}
