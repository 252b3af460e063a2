namespace Yorunami.Client;

public sealed class LoginBonusBeginApi() : LoginBonusRequest(ApiPaths.LOGIN_BONUS_BEGIN);
