namespace Yorunami.Client;

/// <summary>Something that is seen for the length of its object's clip.</summary>
public abstract class Moment : Component
{
    private Action? finished;

    public bool IsPlaying => Owner.ActiveSelf;

    /// <summary>Takes it off the screen; whoever waits for it is told at the usual time.</summary>
    public void Hide() => Owner.SetActive(false);

    protected void Play(Action? atEnd = null)
    {
        Hide();
        Owner.SetActive(true);
        finished = Hide + atEnd;
        CancelAllDelayed();
        Delay(() => finished?.Invoke(), Get<Animator>()!.States[0].Length);
    }
}
