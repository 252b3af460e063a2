namespace Yorunami.Client;

/// <summary>
/// Tells the server the player's date of birth. The reply's update block says how much the player may spend in a month.
/// </summary>
public sealed class AgeCheckAPI : ServiceAPI
{
    public void Request(string birthDay) => Launch(ApiPaths.AGE_CHECK, Me, ("birthday", birthDay));
}
