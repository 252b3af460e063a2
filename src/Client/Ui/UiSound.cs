namespace Yorunami.Client;

/// <summary>The sounds that every screen makes.</summary>
public static class UiSound
{
    public static void Tap() => Play(SoundUtilName.TAP);

    public static void Cancel() => Play(SoundUtilName.CANCEL);

    public static void Select() => Play(SoundUtilName.SELECT);

    public static void Dialog() => Play(SoundUtilName.DIALOG);

    public static void Swipe() => Play(SoundUtilName.SWIPE);

    /// <summary>What several parts of a screen ask for in one moment is heard once.</summary>
    public static void Play(string cue)
    {
        var player = SoundControll.GetInstance();
        if (!player.HasJustBegun(cue)) player.CreateSound(cue, false);
    }
}
