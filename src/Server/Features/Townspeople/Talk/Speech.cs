namespace Yorunami.Server;

/// <summary>A line that is ready to be said.</summary>
internal sealed record Speech(Townsperson Speaker, string Text);
