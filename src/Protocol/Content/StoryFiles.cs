namespace Yorunami.Protocol;

/// <summary>The folder of the story's scenes, and the words in their texts and labels that the client looks for.</summary>
public static class StoryFiles
{
    public const string Folder = "NovraProject/";

    /// <summary>The word that stands in a text for the player's name.</summary>
    public const string PlayerName = "username";

    /// <summary>The beginning that the labels of all the night stall's scenes have.</summary>
    public const string StallScenes = "stall_";
}
