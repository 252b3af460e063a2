namespace Yorunami.Client;

/// <summary>A buff that a skill lays on its targets.</summary>
/// <param name="mAttachBuffRate">The chance in per cent. Only union skills have one for each buff.</param>
public readonly record struct BuffEntry(int mAttachBuffId, int mAttachBuffRate = 100);
