namespace Yorunami.Protocol;

/// <summary>Where the story's scenes lie, and what their texts and labels say to the client.</summary>
public static class StoryFiles
{
    public const string Folder = "NovraProject/";

    /// <summary>Stands in a text for the player's name.</summary>
    public const string PlayerName = "username";

    /// <summary>With which the labels of the night stall's scenes begin.</summary>
    public const string StallScenes = "stall_";
}
