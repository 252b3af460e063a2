namespace Yorunami.Client;

/// <summary>The simplest result of a battle: one line of text, and then home.</summary>
[NoWayIn("Every kind of battle has an ending of its own")]
public sealed class BattleResult : GameView
{
    [Wired] public Text text = null!;

    public override IViewAnimation? PlayMoveInAnimation() =>
        PlayMoveInAnimation(ScaleViewAnimation.On(Owner, Vector3.Zero, Vector3.One));

    protected override void OnAwake()
    {
        isNoHideByChildPanel = true;
        isHideParentPanel = true;
        base.OnAwake();
    }

    protected override void OnMoveOutComplete() => SceneConstant.sceneController.Load(SceneEnum.Main, EMTipsType.GAME_MYPAGE);
}
