namespace Yorunami.Client;

/// <summary>The keys of the preferences in which <see cref="Temporary"/> stores an account.</summary>
public static class PlayerID
{
    public const string PassportID = "passportID";
    public const string LatestID = "latesID";
    public const string VerificationCode = "verificationCode";
    public const string Undefined = "undefined";
}
