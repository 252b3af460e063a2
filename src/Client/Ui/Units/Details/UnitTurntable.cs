namespace Yorunami.Client;

/// <summary>A unit's turntable, only to be looked at.</summary>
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

    /// <summary>The bare board of a master unit.</summary>
    public void ShowForm(int mUnitId)
    {
        diskBgControl.setUnitDiskBg(DiscData.None, isShowConnectPrompt: true, mUnitId);
        discUI.updateEmquipedDiskOfMUnitId(mUnitId);
    }
}
