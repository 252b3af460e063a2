namespace Yorunami.Client;

// The small box that shows one player. While a new box opens, the former one may still be shrinking.
public sealed partial class FriendManager
{
    private const float BoxStartScale = 0.1f, GrowSeconds = 0.4f, ShrinkSeconds = 0.3f;

    private Tween? myTween;

    public messageBoxCheckFriendControl? msgBoxFriendInfo
    {
        // A destroyed object equals null, but "?." and "is not" would still take it for one that exists.
        get => field == null ? null : field;
        private set;
    }

    /// <inheritdoc cref="messageBoxCheckFriendControl.setInfo"/>
    public void showMegBoxFriendInfo(FriendInfo info, bool isShowApplyButton, bool isAgree)
    {
        HideMsgBoxFriendInfo();
        msgBoxFriendInfo = ResoucesManage.LoadPrefab<messageBoxCheckFriendControl>(
            PrefabPaths.FRIEND_MESSAGE_BOX_CHECK_FRIEND_PATH, SceneConstant.UIContainer, localScale: new(BoxStartScale));
        msgBoxFriendInfo?.setInfo(info, isShowApplyButton, isAgree);
        myTween = msgBoxFriendInfo?.Transform.TweenScale(1, GrowSeconds).Eased(Ease.OutBack);
    }

    public void HideMsgBoxFriendInfo()
    {
        if (msgBoxFriendInfo is not { } box) return;
        myTween?.Kill();

        // A box that is still growing shrinks from its full size too, so that all boxes shrink at the same speed.
        box.Transform.LocalScale = new(1);
        myTween = box.Transform.TweenScale(0, ShrinkSeconds).Eased(Ease.OutQuad).OnComplete(() => onTweenHideInfoMsgBox(box));
    }

    private void onTweenHideInfoMsgBox(messageBoxCheckFriendControl box)
    {
        if (msgBoxFriendInfo == box) msgBoxFriendInfo = null;
        box.Owner.Destroy();
    }
}
