namespace Yorunami.Client;

/// <summary>The preference keys under which <see cref="Temporary"/> keeps an account.</summary>
public static class PlayerID
{
    public const string PassportID = "passportID";
    public const string LatestID = "latesID";
    public const string VerificationCode = "verificationCode";
    public const string Undefined = "undefined";
}
