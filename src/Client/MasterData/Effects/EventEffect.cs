namespace Yorunami.Client;

/// <summary>An event that an effect reports while it is shown, such as its attack or its end.</summary>
/// <param name="eventTime">How many seconds after the effect appears it reports the event.</param>
public sealed record EventEffect(float eventTime, [property: AttName("event_type")] EEventEffectType eventEffectType);
