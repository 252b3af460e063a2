namespace Yorunami.Protocol;

/// <summary>The folder of the story's scenes, and the words in their texts and labels that the client looks for.</summary>
public static class StoryFiles
{
    public const string Folder = "NovraProject/";

    /// <summary>The word that stands in a text for the player's name.</summary>
    public const string PlayerName = "username";

    /// <summary>The start of the label of every scene at the night stall.</summary>
    public const string StallScenes = "stall_";
}
