namespace Yorunami.Client;

/// <summary>The note that unfolds over a button while it is held down.</summary>
public sealed class MyPageBtnTips : Component
{
    [Wired] public Text textField = null!;
    public float speed = 0.2f;

    private bool isShow;

    public void setText(string value) => textField.Value = value;

    public void Show()
    {
        isShow = true;
        Owner.SetActive(true);
        Transform.LocalScale = new Vector3(1, 0, 1);
        Fold(1);
    }

    public void Hide()
    {
        if (!isShow) return;
        isShow = false;
        Fold(0).OnComplete(() => Owner.SetActive(false));
    }

    private Tween Fold(float height)
    {
        Tween.KillAllOf(Transform);
        return Transform.TweenScale(new Vector3(1, height, 1), speed);
    }
}
