namespace Yorunami.Client;

/// <summary>Stores the switches of the options. A switch that was never touched is on.</summary>
public static class SettingManager
{
    public const string EFFECT_SHOW = "EFFECT_SHOW", SNS_SHOW = "SNS_SHOW";
    public const string PUSH_NORMAL = "PUSH_NORMAL", PUSH_BATTLE = "PUSH_BATTLE", PUSH_EN = "PUSH_EN", PUSH_AP = "PUSH_AP";

    public static bool IsOn(string option) => Preferences.GetInt(option, 1) == 1;

    public static void Set(string option, bool isOn) => Preferences.SetInt(option, isOn ? 1 : 0);
}
