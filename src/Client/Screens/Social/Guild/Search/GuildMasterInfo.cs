/*
 * Shows a guild's master, with the player and their unit taken from two different sources.
 */
namespace Yorunami.Client;

public sealed class GuildMasterInfo : Component
{
    [Wired] public PlayerPlate person = null!;
    [Wired] public UnitItem unitItem = null!;

    public PlayerData masterData { get; private set; } = new();

    public void SetData(PlayerData master)
    {
        masterData = master;
        LoadData();
    }

    public void LoadData()
    {
        // The unit comes from GuildManager, not from masterData, so it must already be the
        // master's when this runs.
        var unit = GuildManager.IsOwn(masterData.societyId) ? GuildManager.instance.mainUnit : GuildManager.instance.currentUnit;
        person.ShowMaster(masterData, unit);
        unitItem.SetUnitData(unit);
    }
}
