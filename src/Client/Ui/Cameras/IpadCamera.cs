namespace Yorunami.Client;

/// <summary>Widens the view of its camera on screens that are taller than 16:9, so that the sides aren't cut off.</summary>
public class IpadCamera : Component
{
    private const int TallestUnchangedPercent = 56;
    private const float AuthoredAspect = 1334f / 750;
    private const float FactorAt4To3 = 1.31f;

    // Makes the factor a little smaller, so that it is FactorAt4To3 on a screen of 4:3.
    private const float Trim = 0.024f;

    private Camera? cameraObj;

    private float lastWidened;

    /// <summary>The factor by which the view gets wider.</summary>
    public float filedRate { get; private set; } = FactorAt4To3;

    protected override void OnStarted()
    {
        cameraObj = Get<Camera>();
        var tallness = Screen.Size.Y / Screen.Size.X;
        filedRate = (int)(tallness * 100) > TallestUnchangedPercent ? AuthoredAspect * tallness - Trim : 1;
    }

    protected override void OnLateFrame()
    {
        if (cameraObj == null) return;
        if (cameraObj.Orthographic) cameraObj.OrthographicSize = Widened(cameraObj.OrthographicSize);
        else cameraObj.FieldOfView = Widened(cameraObj.FieldOfView);
    }

    // The view is widened only if another component has changed it. Otherwise it is still the widened one that was set here.
    private float Widened(float view)
    {
        if (view != lastWidened) lastWidened = view * filedRate;
        return lastWidened;
    }
}
