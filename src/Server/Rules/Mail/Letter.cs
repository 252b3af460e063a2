namespace Yorunami.Server;

/// <summary>The words of a mail.</summary>
internal sealed record Letter(string Title, string Text);
