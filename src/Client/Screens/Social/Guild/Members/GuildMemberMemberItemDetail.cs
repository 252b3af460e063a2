namespace Yorunami.Client;

/// <summary>A member with the main unit, and the way to ask for friendship.</summary>
public sealed class GuildMemberMemberItemDetail : PopupView
{
    [Wired] public Text userRank = null!, userName = null!;
    [Wired] public UnitItem mainUnitItem = null!;
    [Wired] public FigureStand stand = null!;
    [Wired] public SceneObject addFriendBtn = null!;

    private PlayerData playerInfo = new();
    private UserUnitData? mainUnit;

    private bool IsFriend => DataManage.GetInstance().isFriend(playerInfo.playerId);

    public void SetData(PlayerData player, UserUnitData? unit) => (playerInfo, mainUnit) = (player, unit);

    protected override void OnOpening()
    {
        (userRank.Value, userName.Value) = ($"Lv.{playerInfo.rank}", playerInfo.name);
        mainUnitItem.SetUnitData(mainUnit);
        stand.Show(mainUnit?.structureData);
        addFriendBtn.SetActive(playerInfo.playerId != DataManage.Player.playerId && !IsFriend);
    }

    private void OkBtnClickHandle() => Close();

    private void AddFriendBtnClick()
    {
        UiSound.Tap();
        if (IsFriend) MessageBoxManage.ShowOneBtnPopup("We are friends.");
        else this.Ask<FriendApplyApi>(request => request.Request(playerInfo.playerId));
    }
}
