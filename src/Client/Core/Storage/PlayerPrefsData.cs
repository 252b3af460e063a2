namespace Yorunami.Client;

/// <summary>Preferences of one player, so that two accounts on one machine keep their own.</summary>
public static class PlayerPrefsData
{
    public enum MIntType
    {
        FriendlyStep,
        OpenAreanId,
        curMusicStyle,
        curMusicGroupKey,
        curCountryKey,
        curGenreIndex,
        guideStep,
        curFriendLyStepInt,
        [Unused("The server keeps whom it has greeted")] isShowOpenGuild,
    }

    /// <summary>Where the player's own value reads as the default, the one stored before login counts.</summary>
    public static int GetInt(MIntType type, int fallback = 0) =>
        Preferences.GetInt(KeyOf(type), fallback) is var own && own != fallback ? own : Preferences.GetInt($"{type}", fallback);

    /// <inheritdoc cref="GetInt"/>
    public static string GetStr(MIntType type, string fallback = "") =>
        Preferences.GetText(KeyOf(type), fallback) is var own && own != fallback ? own : Preferences.GetText($"{type}", fallback);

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
