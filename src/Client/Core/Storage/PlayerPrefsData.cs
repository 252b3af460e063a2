namespace Yorunami.Client;

/// <summary>Keeps preferences for each player, so that two accounts on the same machine have their own.</summary>
public static class PlayerPrefsData
{
    /// <summary>The preferences that each player has. Despite the name, some of their values are texts.</summary>
    public enum MIntType
    {
        /// <summary>The short guides that still have to be shown, as a number with a bit for each.</summary>
        FriendlyStep,

        /// <summary>The index of the chapter whose opening the map still has to show, or 0.</summary>
        OpenAreanId,

        /// <summary>What the player has chosen to hear: 1 for the game's own music, 2 for the radio.</summary>
        curMusicStyle,
        [Unused("The radio keeps the country and the genre instead")] curMusicGroupKey,

        /// <summary>The country from which the radio's tracks come, or "ALL".</summary>
        curCountryKey,
        curGenreIndex,

        /// <summary>The guides made of pages that the player has seen, as a number with a bit for each.</summary>
        guideStep,

        /// <summary>The short guides that are done, as a number with a bit for each.</summary>
        curFriendLyStepInt,
        [Unused("The server keeps whom it has greeted")] isShowOpenGuild,
    }

    /// <summary>
    /// The player's value for a preference. If there is none, it is the value that was stored before anybody logged in.
    /// </summary>
    public static int GetInt(MIntType type, int fallback = 0)
    {
        // A stored value that equals the fallback counts as missing, since the two can't be told apart.
        var own = Preferences.GetInt(KeyOf(type), fallback);
        return own != fallback ? own : Preferences.GetInt($"{type}", fallback);
    }

    /// <inheritdoc cref="GetInt"/>
    public static string GetStr(MIntType type, string fallback = "")
    {
        var own = Preferences.GetText(KeyOf(type), fallback);
        return own != fallback ? own : Preferences.GetText($"{type}", fallback);
    }

    public static void SetInt(MIntType type, int value)
    {
        Preferences.SetInt(KeyOf(type), value);
        Preferences.Save();
    }

    public static void SetStr(MIntType type, string value)
    {
        Preferences.SetText(KeyOf(type), value);
        Preferences.Save();
    }

    private static string KeyOf(MIntType type) => $"{DataManage.GetInstance().playerData?.playerId}{type}";
}
