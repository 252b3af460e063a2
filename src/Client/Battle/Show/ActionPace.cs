namespace Yorunami.Client;

/// <summary>The moments of an action, in seconds from its start.</summary>
/// <param name="Hit">When the first target is hit.</param>
/// <param name="TurnsBack">When the attacker starts on the way back to its place, and the camera too.</param>
/// <param name="Length">When the next action may begin. The attacker may still be on its way.</param>
public readonly record struct ActionPace(float Hit, float TurnsBack, float Length)
{
    /// <summary>The same moments for an action that moves the camera: the next action waits until the camera is back.</summary>
    public ActionPace UntilCameraIsBack(MCameraPath? camera) =>
        camera is null ? this : this with { Length = Math.Max(Length, TurnsBack + camera.SecondsToReturn) };
}
