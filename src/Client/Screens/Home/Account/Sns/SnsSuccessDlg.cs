/*
 * Previews the linked account's picture, then stores the answer as a setting and posts an event
 * about the player's icon.
 */
namespace Yorunami.Client;

/// <summary>A popup that asks whether the game shall show the picture of the linked account for the player.</summary>
[NoWayIn("なみだより has no pictures")]
public sealed class SnsSuccessDlg : PopupView
{
    [Wired] public GameImage headImg = null!;

    public static SnsSuccessDlg? OpenPanel() => InstantiateController.Open<SnsSuccessDlg>(PrefabPaths.SETTING_SUCCESSDLG_PATH);

    public void OnEnterBtnEvent() => Answer(usesPicture: true);

    public void OnCancelBtnEvent() => Answer(usesPicture: false);

    protected override void OnOpening() => ShowHead(usesPicture: true);

    private void Answer(bool usesPicture)
    {
        // Stored before the event is posted, so that a listener that reads the setting gets the
        // new answer.
        SettingManager.Set(SettingManager.SNS_SHOW, usesPicture);
        ShowHead(usesPicture);
        EngineEventManager.Post(EngineEventType.MYPAGE_REFRESH_HEAD_ICON);
        Close();
    }

    /// <summary>
    /// A refusal passes an empty address in place of snsIconUrl, which itself stays unchanged.
    /// </summary>
    private void ShowHead(bool usesPicture) =>
        UIIconFactory.GetUserIcon(usesPicture ? DataManage.Player.snsIconUrl : "", headImg, DataManage.Player.gender);
}
