namespace Yorunami.Client;

/// <summary>The connection by which a push has come.</summary>
public enum EMessageDealer
{
    BUSINESS = 100,
    CHAT = 200,
    PVP = 300,
}
