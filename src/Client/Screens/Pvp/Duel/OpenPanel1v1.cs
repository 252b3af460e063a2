namespace Yorunami.Client;

/// <summary>The introduction to a match of one against one, in which the two players' cards fly in from the sides.</summary>
[NoWayIn("One against one begins without an introduction")]
public sealed class OpenPanel1v1 : GameView
{
    /// <summary>How far the cards fly, in world units.</summary>
    public const float MOVES = 8;

    private const float PixelsPerWorldUnit = 100, Seconds = 1;

    [Wired] public PvpPlayerInfoControl friendInfo = null!, enemyInfo = null!;

    private Tween? leftTween, rightTween;

    public void setFriendInfo(PlayerData? player) => friendInfo.setInfo(player);

    public void setEnemyInfo(PlayerData? player) => enemyInfo.setInfo(player);

    protected override void OnOpening()
    {
        UiSound.Play("44_EnterBattle");
        leftTween = FlyIn(friendInfo.Transform, -MOVES);
        rightTween = FlyIn(enemyInfo.Transform, MOVES);
    }

    protected override void OnClosed() => AutoHideEvent();

    protected override void OnBackKey() => Close();

    private static Tween FlyIn(Transform card, float from) =>
        card.TweenLocalX(card.LocalPosition.X + from * PixelsPerWorldUnit, Seconds).From().Eased(Ease.OutExpo);

    // Puts the cards on their final places, because the next opening starts from where they are.
    private void AutoHideEvent()
    {
        leftTween?.Complete();
        rightTween?.Complete();
    }
}
