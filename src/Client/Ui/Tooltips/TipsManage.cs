namespace Yorunami.Client;

/// <summary>Owns the one tooltip: shows it on "show_tips", keeps it on the screen, and removes it on "hide_tips".</summary>
public sealed class TipsManage : AbsSingleBase<TipsManage>
{
    private const float PopFrom = 0.1f, PopSeconds = 0.4f, Depth = -600;

    /// <summary>Leaves the box room to overshoot when it pops up.</summary>
    private const float ScreenMargin = 20;

    private SceneObject? canvas;
    private Tween? pop;

    public Tips? tips { get; private set; }
    public TipsData? showData { get; private set; }

    public void SetCanvas(SceneObject parent) => canvas = parent;

    public void InitEventListener()
    {
        EngineEventManager.GetInstance().AddEventListener(EngineEventType.SHOW_TIPS, OnShow);
        EngineEventManager.GetInstance().AddEventListener(EngineEventType.HIDE_TIPS, OnHide);
    }

    public override void Destroy()
    {
        End();
        base.Destroy();
    }

    private void OnShow(EngineEvent request)
    {
        showData = request.eventParams as TipsData;
        if (showData is null || Prepare() is not { } shown) return;

        // A hide that is still pending was meant for the tooltip before.
        shown.uiTimer.Pause();
        shown.SetData(showData);
        shown.Transform.LocalPosition = new Vector3(PlaceOf(showData, new Vector2(shown.Width, shown.Height)), Depth);
        pop?.Complete();
        pop = shown.Transform.TweenScale(PopFrom, PopSeconds).From().Eased(Ease.OutBack).Unscaled();
        UiSound.Dialog();
    }

    private Tips? Prepare()
    {
        // A soft restart makes a new manager, which nobody tells about the tooltips' layer.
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
        return Vector2.Min(Vector2.Max(place + new Vector2(request.offsetX, request.offsetY), -reach), reach);
    }

    private void OnHide(EngineEvent _)
    {
        if (showData is not { delayHideTime: > 0 } || tips == null)
        {
            End();
            return;
        }
        (tips.uiTimer.StepEvent, tips.uiTimer.step) = (End, showData.delayHideTime);
        tips.uiTimer.RePlay();
    }

    private void End()
    {
        if (tips != null) tips.Owner.DestroyNow();
        (tips, showData) = (null, null);
    }
}
