namespace Yorunami.Client;

/// <summary>Asks for today's stamp on the daily card.</summary>
[Unused("The login itself stamps the daily card")]
public sealed class LoginBonusDailyApi() : LoginBonusRequest(ApiPaths.LOGIN_BONUS_DAILY);
