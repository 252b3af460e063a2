namespace Yorunami.Client;

/// <summary>Asks for today's stamp on the card of a special event.</summary>
public sealed class LoginBonusSpecailApi() : LoginBonusRequest(ApiPaths.LOGIN_BONUS_SPECIAL);
