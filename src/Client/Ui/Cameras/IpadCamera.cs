namespace Yorunami.Client;

/// <summary>Widens its camera's view on screens taller than 16:9, once for every change that others make to it.</summary>
public class IpadCamera : Component
{
    private const int TallestUnchangedPercent = 56;
    private const float AuthoredAspect = 1334f / 750, Trim = 0.024f;

    private Camera? cameraObj;
    private float fieldOfView;

    public float filedRate { get; private set; } = 1.31f;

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

    private float Widened(float view) => view == fieldOfView ? view : fieldOfView = view * filedRate;
}
