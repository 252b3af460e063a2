namespace Yorunami.Client;

/// <summary>Marks the logo panel of <see cref="LoginUI"/>.</summary>
public sealed class LogoUI : Component;
