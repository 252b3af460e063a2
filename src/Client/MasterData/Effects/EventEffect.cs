namespace Yorunami.Client;

/// <summary>What an effect reports, and how many seconds after it appears.</summary>
public sealed record EventEffect(float eventTime, EEventEffectType eventEffectType);
