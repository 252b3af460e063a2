/*
 * Turns a picture by a fixed step on each update until the view closes, while cancelEnabled
 * decides whether its button can close it.
 */
namespace Yorunami.Client;

[NoWayIn("Every search has a panel of its own")]
public sealed class WaittingCircleControl : GameView
{
    private const float DegreesAFrame = 2;

    [Wired] public Transform imgCircle = null!;
    [Wired] public Button bgCancel = null!;

    public bool cancelEnabled
    {
        get;
        set
        {
            field = value;
            // Removing first keeps one handler if true is set twice.
            bgCancel.Clicked.Remove(onCancelClick);
            if (value) bgCancel.Clicked.Add(onCancelClick);
        }
    }

    public void onCancelClick() => Close();

    protected override void OnUpdate() => imgCircle.LocalAngles -= new Vector3(0, 0, DegreesAFrame);
}
