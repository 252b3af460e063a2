namespace Yorunami.Client;

/// <param name="sign">What stands for it in a message: "#" and three letters.</param>
/// <param name="path">Its picture.</param>
public sealed record StampInfo(string sign, string tips, string path);
