namespace Yorunami.Client;

/// <summary>
/// The connection by which a push has come. The digits of its value stand before those of the push's own type in
/// <see cref="EMessageType"/>.
/// </summary>
public enum EMessageDealer
{
    BUSINESS = 100,
    CHAT = 200,
    PVP = 300,
}
