namespace Yorunami.Client;

/// <summary>A text such as "@Ann;@Bob;hello", taken apart.</summary>
/// <param name="names">The addressees, joined by ",".</param>
public sealed record ChatPrivateString(string names = "", string content = "");
