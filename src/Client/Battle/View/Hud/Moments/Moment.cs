namespace Yorunami.Client;

/// <summary>A part of the HUD that is shown for as long as its object's animation lasts.</summary>
public abstract class Moment : Component
{
    public bool IsPlaying => Owner.ActiveSelf;

    /// <summary>Hides this part early. Whoever waits for its end is still called back at the usual time.</summary>
    public void Hide() => Owner.SetActive(false);

    protected void Play(Action? atEnd = null)
    {
        // The animation begins anew only if the object was hidden.
        Hide();
        Owner.SetActive(true);
        CancelAllDelayed();
        Delay(Hide + atEnd, Get<Animator>()!.States[0].Length);
    }
}
