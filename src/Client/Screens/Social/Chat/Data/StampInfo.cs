namespace Yorunami.Client;

/// <summary>A stamp, which messages show as a picture.</summary>
/// <param name="sign">The text that stands for the stamp in a message: "#" and three letters.</param>
/// <param name="tips">A word for what the stamp expresses.</param>
public sealed record StampInfo(string sign, string tips, string path);
