/*
 * Marks a new touch with a template copy for two seconds if the setting is on. Play takes a hidden
 * mark before it copies another, and HideTap keeps up to maxNum for that.
 */
namespace Yorunami.Client;

public class MouseClickEffect : Component
{
    private const float MarkSeconds = 2, Depth = -500;

    [Wired] public Template clickEff = null!;

    /// <summary>How many hidden effects are kept, to be used again.</summary>
    public int maxNum = 3;

    /// <summary>
    /// All marks stay equally long, so the oldest in showTapList is the one due when HideTap runs.
    /// </summary>
    private readonly Queue<SceneObject> hideTapList = new(), showTapList = new();

    public void Play()
    {
        if (SceneConstant.canvas == null) return;

        hideTapList.TryDequeue(out var hidden);
        var mark = hidden != null ? hidden : clickEff.Copy(Owner);
        showTapList.Enqueue(mark);
        Delay(HideTap, MarkSeconds);
        // Measured from the centre: a pointer at a quarter of the screen's width gives -250 on a
        // canvas 1000 wide.
        var place = (Input.PointerPosition / Screen.Size - new Vector2(0.5f)) * SceneConstant.canvas.Transform.Size;
        mark.Transform.LocalPosition = new Vector3(place, Depth);
        mark.SetActive(true);
    }

    protected override void OnFrame()
    {
        if (Input.Touch is { Phase: TouchPhase.Began } && SettingManager.IsOn(SettingManager.EFFECT_SHOW)) Play();
    }

    private void HideTap()
    {
        if (!showTapList.TryDequeue(out var mark) || mark == null) return;
        mark.SetActive(false);
        if (hideTapList.Count < maxNum) hideTapList.Enqueue(mark);
        else mark.Destroy();
    }
}
