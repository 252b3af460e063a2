namespace Yorunami.Client;

/// <summary>A buff that a skill attaches. Only union skills give each buff a rate of its own.</summary>
public readonly record struct BuffEntry(int mAttachBuffId, int mAttachBuffRate = 100);
