namespace Yorunami.Client;

/// <summary>Shows a tooltip on the event "show_tips", and removes it on "hide_tips". There is only one at a time.</summary>
public sealed class TipsManage : AbsSingleBase<TipsManage>
{
    private const float PopFrom = 0.1f, PopSeconds = 0.4f;

    // The tooltip's Z. It is negative, so that the tooltip lies in front of the views and their figures.
    private const float Depth = -600;

    // The space between the tooltip and the screen's edge. When the tooltip opens, it is too large for a moment, and needs this
    // space.
    private const float ScreenMargin = 20;

    private SceneObject? canvas;
    private Tween? pop;

    public Tips? tips { get; private set; }
    public TipsData? showData { get; private set; }

    public void SetCanvas(SceneObject parent) => canvas = parent;

    /// <summary>
    /// Makes the manager listen to the events that show and hide tooltips. Each new <see cref="TipsData"/> calls this, since the
    /// manager may be new after a restart. If the manager listens already, nothing changes.
    /// </summary>
    public void InitEventListener()
    {
        EngineEventManager.GetInstance().AddEventListener(EngineEventType.SHOW_TIPS, OnShow);
        EngineEventManager.GetInstance().AddEventListener(EngineEventType.HIDE_TIPS, OnHide);
    }

    // The listeners needn't be removed here: the restart that calls this removes those of all events.
    public override void Destroy()
    {
        End();
        base.Destroy();
    }

    private void OnShow(EngineEvent request)
    {
        showData = request.eventParams as TipsData;
        if (showData is null) return;

        var shown = FindOrCreateTips();
        if (shown is null) return;

        // The timer may still be running, to remove the earlier tooltip. It mustn't remove this one.
        shown.uiTimer.Pause();
        shown.SetData(showData);
        shown.Transform.LocalPosition = new Vector3(PlaceOf(showData, new Vector2(shown.Width, shown.Height)), Depth);
        pop?.Complete();
        pop = shown.Transform.TweenScale(PopFrom, PopSeconds).From().Eased(Ease.OutBack).Unscaled();
        UiSound.Dialog();
    }

    private Tips? FindOrCreateTips()
    {
        // After a restart of the game, nobody has called SetCanvas on the new manager.
        if (canvas == null) canvas = UIManage.instance != null ? UIManage.instance.canvas : SceneConstant.UIContainer;
        if (canvas == null)
        {
            Log.Warning("tips parent is null!!");
            return null;
        }

        if (tips == null) tips = ResoucesManage.LoadPrefab<Tips>(PrefabPaths.TIPS_PATH, canvas);
        tips?.Owner.Name = "NowTips";
        tips?.Owner.SetActive(true);
        return tips;
    }

    private static Vector2 PlaceOf(TipsData request, Vector2 size)
    {
        var finger = (Input.PointerPosition / Screen.Size - new Vector2(0.5f)) * Screen.ReferenceSize;
        var place = request.pos == TipsData.AtFinger ? finger + new Vector2(0, size.Y / 2) : request.pos.AsVector2();
        var reach = (Screen.ReferenceSize - size) / 2 - new Vector2(ScreenMargin);
        return Vector2.Clamp(place + new Vector2(request.offsetX, request.offsetY), -reach, reach);
    }

    private void OnHide(EngineEvent _)
    {
        var stayingSeconds = showData?.delayHideTime ?? 0;
        if (stayingSeconds <= 0 || tips == null)
        {
            End();
            return;
        }

        tips.uiTimer.StepEvent = End;
        tips.uiTimer.step = stayingSeconds;
        tips.uiTimer.RePlay();
    }

    private void End()
    {
        if (tips != null) tips.Owner.DestroyNow();
        tips = null;
        showData = null;
    }
}
