namespace Yorunami.Client;

/// <summary>The addressees and the message of a text such as "@Ann;@Bob;hello".</summary>
/// <param name="names">The names of the addressees, joined by ",".</param>
public sealed record ChatPrivateString(string names = "", string content = "");
