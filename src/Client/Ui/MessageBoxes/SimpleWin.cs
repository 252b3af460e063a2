namespace Yorunami.Client;

/// <summary>A popup that isn't a view, and so can't be closed by Esc. A tap beside it closes it.</summary>
public class SimpleWin : Component
{
    protected Transform amContent { get; private set; } = null!;
    protected Button? mask { get; private set; }

    public virtual void Open(float duration, Ease ease)
    {
        amContent.LocalScale = Vector3.Zero;
        amContent.TweenScale(Vector3.One, duration).Eased(ease).OnComplete(OnOpen);
    }

    public virtual void Close(float duration, Ease ease)
    {
        amContent.TweenScale(Vector3.Zero, duration).Eased(ease).OnComplete(OnClose);

        // An invisible copy of the mask catches all taps while the popup gets smaller.
        mask?.Owner.Copy(mask.Owner.Parent).Get<Image>()?.Color = Color.White.WithAlpha(0);
        UiSound.Cancel();
    }

    protected override void OnCreated()
    {
        amContent = Owner.Find("content")?.Transform ?? Transform;
        mask = GameUtilTool.FindCom<Button>(Owner, "mask");
        mask?.SetClickCall(() => Close(0.2f, Ease.Linear));
    }

    protected virtual void OnOpen() { }

    protected virtual void OnClose() => Owner.Destroy();
}
