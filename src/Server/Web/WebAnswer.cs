using System.Net;

namespace Yorunami.Server;

/// <summary>The answer to a GET: a text, a file, or a status alone.</summary>
public sealed record WebAnswer(HttpStatusCode Status, string Text = "", string? File = null);
