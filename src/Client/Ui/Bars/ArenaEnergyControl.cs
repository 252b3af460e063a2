namespace Yorunami.Client;

/// <summary>The player's arena tickets, as "4/10". It follows them as they change.</summary>
public sealed class ArenaEnergyControl : Component
{
    public Text? numTxt;

    public int EnergyCount
    {
        get;
        set => setEnergy(field = value);
    }

    public void setEnergy(int count) => numTxt?.Value = $"{count}/{DataManage.Parameters.areaEnMax}";

    protected override void OnStarted() =>
        EngineEventManager.GetInstance().AddEventListener(EngineEventType.PLAYER_UPDATE_ARENA_ENERGY, UpdateText);

    protected override void OnDestroyed() =>
        EngineEventManager.GetInstance().RemoveEventListener(EngineEventType.PLAYER_UPDATE_ARENA_ENERGY, UpdateText);

    private void UpdateText(EngineEvent e) => setEnergy(DataManage.Player.arenaEn);
}
