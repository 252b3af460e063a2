/*
 * Shows one of two looks over the lobby and reports the start and end of waiting through two
 * delegates, so the search itself is left to their handlers.
 */
namespace Yorunami.Client;

/// <summary>Covers the lobby while a partner is sought, or the player's invitation is still unanswered.</summary>
public sealed class PVPWaitingPanel : GameView
{
    public const int Waiting = 1, Warning = 2;

    [Wired] public SearchScene scene = null!;
    [Wired] public SceneObject waitIcon = null!, warningIcon = null!;
    [Wired] public Text msgTxt = null!, btnTxt = null!;
    public Action? StartWaitEvent, EndWaitEvent;

    public void SetStyle(int style)
    {
        // Any other number leaves the icons and texts as they were.
        if (style is not (Waiting or Warning)) return;
        waitIcon.SetActive(style == Waiting);
        warningIcon.SetActive(style == Warning);
        msgTxt.Value = LanguageManager.Get(style == Waiting ? "pvppipeizhong" : "pvpjingao");
        btnTxt.Value = style == Waiting ? LanguageManager.Get("quxiao") : "OK";
    }

    public override void Open()
    {
        StartWait();
        base.Open();
    }

    public void StartWait() => StartWaitEvent?.Invoke();

    public void EndWait()
    {
        // Once the panel is closed, a further call neither raises EndWaitEvent nor plays the
        // sound.
        if (IsClosed) return;
        EndWaitEvent?.Invoke();
        Close();
        UiSound.Cancel();
    }
}
