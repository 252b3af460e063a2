/*
 * Keeps an account as three preferences, in an array order that both methods share: passport,
 * latest ID, code. Only the code goes through AccountCode, when written and when read.
 */
namespace Yorunami.Client;

/// <summary>Stores an account in the preferences.</summary>
[Unused("The per-user file holds the account")]
public static class Temporary
{
    public static bool WriteIdInTheFile(string[] id)
    {
        Log.LogInfo("id", id.Length);
        // Elements after the third are ignored. With fewer than three, nothing is written.
        if (id is not [var passport, var latest, var code, ..]) return false;
        Preferences.SetText(PlayerID.PassportID, passport);
        Preferences.SetText(PlayerID.LatestID, latest);
        Preferences.SetText(PlayerID.VerificationCode, AccountCode.Protect(code));
        return true;
    }

    public static string[]? ReadIdsExists()
    {
        string[] keys = [PlayerID.PassportID, PlayerID.LatestID, PlayerID.VerificationCode];
        // A single stored key is enough for an array, so a partly stored account doesn't give
        // null.
        var isNothingStored = keys.All(key => Preferences.GetText(key, PlayerID.Undefined) == PlayerID.Undefined);
        if (isNothingStored) return null;
        return [Preferences.GetText(keys[0]), Preferences.GetText(keys[1]), AccountCode.Reveal(Preferences.GetText(keys[2]))];
    }
}
