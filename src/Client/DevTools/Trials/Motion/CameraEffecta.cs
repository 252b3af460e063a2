namespace Yorunami.Client;

/// <summary>Moves a camera: in step 2 it swings to the side, and in step 3 it rushes forward. There is no step 1.</summary>
public sealed class CameraEffecta : Component
{
    public SceneObject? current, target;
    public Camera mCamera = null!;

    public void Step2() =>
        Move(new Vector3(-11.01991f, 1.9f, 5.249994f), new Vector3(357.223f, 118.7403f, 3.065202f), 1.5f).OnComplete(Step3);

    public void Step3() => Move(new Vector3(-0.04f, 0.16f, -0.36f), new Vector3(6.102026f, 183.4594f, 359.693f), 0.5f);

    private Tween Move(Vector3 place, Vector3 angles, float seconds)
    {
        mCamera.Transform.TweenLocalPosition(place, seconds);
        return mCamera.Transform.TweenRotation(angles, seconds);
    }
}
