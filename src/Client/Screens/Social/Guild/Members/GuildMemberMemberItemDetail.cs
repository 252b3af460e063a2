namespace Yorunami.Client;

/// <summary>The popup with a member's profile and main unit.</summary>
public sealed class GuildMemberMemberItemDetail : PopupView
{
    [Wired] public PlayerPlate plate = null!;
    [Wired] public FigureStand stand = null!;
    [Wired] public SceneObject addFriendBtn = null!;

    private PlayerCard playerInfo = new();

    public void SetData(PlayerData player, UserUnitData? unit) => playerInfo = PlayerCard.Of(player, unit);

    protected override void OnOpening()
    {
        plate.Show(playerInfo);
        stand.Show(playerInfo.MainUnit?.structureData);
        ShowRequest();

        // The member may agree to be friends while this popup is open.
        Listen(EngineEventType.FRIEND_LIST_UPDATE, ShowRequest);
    }

    private void ShowRequest() => addFriendBtn.SetActive(playerInfo is { IsOwn: false, IsFriend: false });

    private void OkBtnClickHandle() => Close();

    private void AddFriendBtnClick()
    {
        UiSound.Tap();

        // The button is hidden on the profile of a friend, so no player gets to see this text.
        if (playerInfo.IsFriend) MessageBoxManage.ShowOneBtnPopup("We are friends.");
        else this.Ask<FriendApplyApi>(request => request.Request(playerInfo.Id));
    }
}
