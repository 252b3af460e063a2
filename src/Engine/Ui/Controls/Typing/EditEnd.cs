namespace Yorunami.Engine;

/// <summary>How an edit ended: by Enter, or else by the loss of the focus.</summary>
public readonly record struct EditEnd(string Text, bool ByEnter);
