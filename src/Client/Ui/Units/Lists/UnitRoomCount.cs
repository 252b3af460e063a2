namespace Yorunami.Client;

public sealed class UnitRoomCount : Component
{
    protected override void OnEnabled() => OnFrame();

    // The count is updated in each frame, since the player can buy more room on all screens that show it.
    protected override void OnFrame() =>
        Get<Counter>()!.Show(DataManage.GetInstance().unitList.Count, DataManage.Player.unitGridNum);
}
