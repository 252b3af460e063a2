using System.Net;

namespace Yorunami.Server;

/// <summary>The answer to an HTTP request: a text, a file, or only a status.</summary>
/// <param name="File">The path of the file that is sent, or null if the answer is the text.</param>
public sealed record WebAnswer(HttpStatusCode Status, string Text = "", string? File = null);
