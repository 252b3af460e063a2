namespace Yorunami.Client;

/// <summary>Marks the advertisement panel of <see cref="LoginUI"/>.</summary>
public sealed class AdvertUI : Component;
