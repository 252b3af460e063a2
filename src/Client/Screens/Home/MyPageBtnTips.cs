namespace Yorunami.Client;

/// <summary>
/// The explanation of a button on the home screen. It unfolds above the button while the player holds the button down.
/// </summary>
public sealed class MyPageBtnTips : Component
{
    [Wired] public Text textField = null!;

    /// <summary>The seconds in which the explanation unfolds or folds up.</summary>
    public float speed = 0.2f;

    private bool isShow;

    public void setText(string value) => textField.Value = value;

    public void Show()
    {
        isShow = true;
        Owner.SetActive(true);
        Transform.LocalScale = new Vector3(1, 0, 1);
        ChangeHeight(1);
    }

    public void Hide()
    {
        if (!isShow) return;
        isShow = false;
        ChangeHeight(0).OnComplete(() => Owner.SetActive(false));
    }

    private Tween ChangeHeight(float height)
    {
        Tween.KillAllOf(Transform);
        return Transform.TweenScale(new Vector3(1, height, 1), speed);
    }
}
