/*
 * Opens a popup for one reward, filled from an id, type and count, so its entry refers to no mail.
 */
namespace Yorunami.Client;

[NoWayIn("Single mails are received without a popup.")]
public sealed class SinglePropRewardBox : PopupView
{
    [Wired] public PropRewardItem entry = null!;

    public static void OpenFor(int id, int type, int count) =>
        InstantiateController.Open<SinglePropRewardBox>(
            PrefabPaths.MYPAGE_SINGLE_REWARD_BOX_PATH, box => box.entry.SetItem(id, type, count));
}
