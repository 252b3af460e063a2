namespace Yorunami.Client;

/// <summary>No screen sends it: the login itself stamps the daily card.</summary>
public sealed class LoginBonusDailyApi() : LoginBonusRequest(ApiPaths.LOGIN_BONUS_DAILY);
