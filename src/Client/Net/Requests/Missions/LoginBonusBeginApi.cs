namespace Yorunami.Client;

/// <summary>Asks for today's stamp on the card for beginners.</summary>
public sealed class LoginBonusBeginApi() : LoginBonusRequest(ApiPaths.LOGIN_BONUS_BEGIN);
