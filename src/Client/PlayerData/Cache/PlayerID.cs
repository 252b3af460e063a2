namespace Yorunami.Client;

/// <summary>The keys of the preferences that have an account.</summary>
public static class PlayerID
{
    public const string PassportID = "passportID";
    public const string LatestID = "latesID";
    public const string VerificationCode = "verificationCode";

    /// <summary>No key, but the value of a preference that isn't stored.</summary>
    public const string Undefined = "undefined";
}
