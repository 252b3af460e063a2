/*
 * Fills the card, camp title and leader for one player. The leader comes from the team kept in
 * PVPUIManager, not from the player passed in, so that team must already be theirs when SetData
 * runs. A tap can then open the popup with the whole team.
 */
namespace Yorunami.Client;

/// <summary>
/// Shows the player who is chosen in the lobby. Their leader stands in the partner's place on the lobby's stage.
/// </summary>
public sealed class PlayerInfoPanel : Component
{
    [Wired] public PVPPlayerInfoItem playerInfoItem = null!;
    [Wired] public SceneObject redTitle = null!, whiteTitle = null!;
    [Wired] public UnitItem unitItem = null!;
    [Wired] public FigureStand stand = null!;

    public PVPUserData? data { get; private set; }

    public void SetData(PVPUserData? player)
    {
        data = player;
        if (player is null) return;
        playerInfoItem.SetData(player);
        ShowLeaderUnit();
        redTitle.SetActive(player.colour == EColourBattleType.RED);
        whiteTitle.SetActive(player.colour == EColourBattleType.WHITE);
    }

    public void ShowLeaderUnit()
    {
        // The leader is the member at position 0. Without one, FirstOrDefault yields a default
        // tuple whose Unit is null, and the unit's tile is hidden.
        var leader = PVPUIManager.GetInstance().MembersOfChosen().FirstOrDefault(member => member.Position == 0).Unit;
        unitItem.Clear();
        unitItem.Owner.SetActive(leader is not null);
        if (leader is not null) unitItem.SetUnitData(leader);
        stand.Show(leader?.structureData);
    }

    public void ShowAttUIEvent()
    {
        if (data is null) return;
        InstantiateController.Open<PVPPlayerInfoPanel>(PrefabPaths.PVP_PLAYER_INFO_PANEL_PATH)?.SetData(data);
        UiSound.Dialog();
    }

    public void CloseThis()
    {
        Owner.SetActive(false);
        UiSound.Cancel();
    }
}
