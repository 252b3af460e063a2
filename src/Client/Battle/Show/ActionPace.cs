namespace Yorunami.Client;

/// <summary>The moments of an action, from its start.</summary>
/// <param name="Hit">The first target is reached.</param>
/// <param name="TurnsBack">Who acts goes home, and the camera with it.</param>
/// <param name="Length">The next action may begin.</param>
public readonly record struct ActionPace(float Hit, float TurnsBack, float Length)
{
    /// <summary>The next action may begin during the leap home, but not before the camera is back.</summary>
    public ActionPace With(MCameraPath? camera) =>
        camera is null ? this : this with { Length = Math.Max(Length, TurnsBack + camera.SecondsToReturn) };
}
