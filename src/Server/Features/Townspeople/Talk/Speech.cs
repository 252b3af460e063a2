namespace Yorunami.Server;

/// <summary>A line that is ready to be said, and the townsperson who says it.</summary>
internal sealed record Speech(Townsperson Speaker, string Text);
