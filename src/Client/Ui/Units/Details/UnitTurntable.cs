namespace Yorunami.Client;

/// <summary>Shows a unit's board with its discs. The player can't change it here.</summary>
public sealed class UnitTurntable : Component
{
    [Wired] public DiskEquipAreaControl discUI = null!;
    [Wired] public DiskBgControl diskBgControl = null!;

    public void Show(UserUnitData unit)
    {
        if (unit.listType != UnitOrigin.Own)
        {
            ShowForm(unit.mUnitId);
            if (unit.listType == UnitOrigin.ArenaRanking) discUI.ShowEmquipedDisk(unit.GetDiscs());
            return;
        }
        discUI.updateEmquipedDisk(unit.unitId);
        diskBgControl.setUnitDiskBg(unit.unitId, isShowConnectPrompt: true, unit.mUnitId);
    }

    /// <summary>Shows the board that every unit of this form has, without any discs.</summary>
    public void ShowForm(int mUnitId)
    {
        diskBgControl.setUnitDiskBg(DiscData.None, isShowConnectPrompt: true, mUnitId);
        discUI.updateEmquipedDiskOfMUnitId(mUnitId);
    }
}
