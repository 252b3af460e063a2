/*
 * Asks for today's stamp on the daily card, by way of LoginBonusRequest.
 */
namespace Yorunami.Client;

[Unused("The login itself stamps the daily card")]
public sealed class LoginBonusDailyApi() : LoginBonusRequest(ApiPaths.LOGIN_BONUS_DAILY);
