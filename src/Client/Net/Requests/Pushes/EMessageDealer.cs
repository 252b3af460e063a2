namespace Yorunami.Client;

/// <summary>The digits that a connection puts before a push's own type.</summary>
public enum EMessageDealer
{
    BUSINESS = 100,
    CHAT = 200,
    PVP = 300,
}
