namespace Yorunami.Client;

/// <summary>The sounds that every screen makes.</summary>
public static class UiSound
{
    public static void Tap() => Play("_07_Tap");

    public static void Cancel() => Play("_06_cancel");

    public static void Select() => Play("05_Select_0203");

    public static void Dialog() => Play("_08_dialog");

    public static void Swipe() => Play("_14_Swipe");

    /// <summary>What several parts of a screen ask for in one moment is heard once.</summary>
    public static void Play(string cue)
    {
        var player = SoundControll.GetInstance();
        if (!player.HasJustBegun(cue)) player.CreateSound(cue, false);
    }
}
