namespace Yorunami.Client;

public static class UiSound
{
    public static void Tap() => Play(SoundUtilName.TAP);

    public static void Cancel() => Play(SoundUtilName.CANCEL);

    public static void Select() => Play(SoundUtilName.SELECT);

    public static void Dialog() => Play(SoundUtilName.DIALOG);

    public static void Swipe() => Play(SoundUtilName.SWIPE);

    /// <summary>Plays a sound, unless the same one has started just now, for example by another part of the screen.</summary>
    public static void Play(string cue)
    {
        var player = SoundControll.GetInstance();
        if (!player.HasJustBegun(cue)) player.CreateSound(cue);
    }
}
