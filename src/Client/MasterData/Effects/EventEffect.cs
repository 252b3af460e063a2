namespace Yorunami.Client;

/// <summary>An event that an effect reports.</summary>
/// <param name="eventTime">How many seconds after the effect appears it reports the event.</param>
public sealed record EventEffect(float eventTime, EEventEffectType eventEffectType);
