namespace Yorunami.Client;

/// <summary>An introduction to one against one: the two players' cards fly in from the sides.</summary>
[NoWayIn("One against one begins without an introduction")]
public sealed class OpenPanel1v1 : GameView
{
    /// <summary>How far they come, in world units.</summary>
    public const float MOVES = 8;

    private const float CanvasUnits = 100, Seconds = 1;

    [Wired] public PvpPlayerInfoControl friendInfo = null!, enemyInfo = null!;

    private Tween? leftTween, rightTween;

    public void setFriendInfo(PlayerData? player) => friendInfo.setInfo(player);

    public void setEnemyInfo(PlayerData? player) => enemyInfo.setInfo(player);

    protected override void OnOpening()
    {
        UiSound.Play("44_EnterBattle");
        (leftTween, rightTween) = (FlyIn(friendInfo.Transform, -MOVES), FlyIn(enemyInfo.Transform, MOVES));
    }

    protected override void OnClosed() => AutoHideEvent();

    protected override void OnBackKey() => Close();

    private static Tween FlyIn(Transform card, float from) =>
        card.TweenLocalX(card.LocalPosition.X + from * CanvasUnits, Seconds).From().Eased(Ease.OutExpo);

    // The cards go to their places, from which the next opening measures.
    private void AutoHideEvent()
    {
        leftTween?.Complete();
        rightTween?.Complete();
    }
}
