namespace Yorunami.Server;

/// <summary>The title and the text of a mail.</summary>
internal sealed record Letter(string Title, string Text);
