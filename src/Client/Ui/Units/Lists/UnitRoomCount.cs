namespace Yorunami.Client;

/// <summary>Has the counter beside it say how many units the player has, and for how many there is room.</summary>
public sealed class UnitRoomCount : Component
{
    protected override void OnEnabled() => OnFrame();

    // More room can be bought from wherever it is shown.
    protected override void OnFrame() =>
        Get<Counter>()!.Show(DataManage.GetInstance().unitList.Count, DataManage.Player.unitGridNum);
}
