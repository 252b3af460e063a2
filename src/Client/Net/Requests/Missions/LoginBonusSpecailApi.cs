/*
 * Gives LoginBonusRequest the path for a stamp on the special card.
 */
namespace Yorunami.Client;

public sealed class LoginBonusSpecailApi() : LoginBonusRequest(ApiPaths.LOGIN_BONUS_SPECIAL);
