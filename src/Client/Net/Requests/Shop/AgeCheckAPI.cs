namespace Yorunami.Client;

/// <summary>Tells the birth date; the reply's update brings the spending allowance.</summary>
public sealed class AgeCheckAPI : ServiceAPI
{
    public void Request(string birthDay) => Launch(ApiPaths.AGE_CHECK, Me, ("birthday", birthDay));
}
