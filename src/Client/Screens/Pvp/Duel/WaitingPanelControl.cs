namespace Yorunami.Client;

/// <summary>Covers the screen while an opponent for one against one is sought.</summary>
public sealed class WaitingPanelControl : GameView
{
    [Wired] public SearchScene scene = null!;

    public Action? Cancelled { get; set; }

    public void onCancelClick()
    {
        if (IsClosed) return;
        Cancelled?.Invoke();
        Close();
        UiSound.Cancel();
    }
}
