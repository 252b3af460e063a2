/*
 * Writes the ticket count and its maximum into numTxt, either when a caller sets a count or when
 * PLAYER_UPDATE_ARENA_ENERGY arrives. The component listens from OnStarted until OnDestroyed.
 */
namespace Yorunami.Client;

/// <summary>Shows how many arena tickets the player has, as "4/10", and updates itself.</summary>
public sealed class ArenaEnergyControl : Component
{
    public Text? numTxt;

    /// <summary>
    /// Holds the last value assigned here. The event writes only the text, from DataManage.Player.
    /// </summary>
    public int EnergyCount
    {
        get;
        set
        {
            field = value;
            setEnergy(value);
        }
    }

    public void setEnergy(int count) => numTxt?.Value = $"{count}/{DataManage.Parameters.areaEnMax}";

    protected override void OnStarted() =>
        EngineEventManager.GetInstance().AddEventListener(EngineEventType.PLAYER_UPDATE_ARENA_ENERGY, UpdateText);

    protected override void OnDestroyed() =>
        EngineEventManager.GetInstance().RemoveEventListener(EngineEventType.PLAYER_UPDATE_ARENA_ENERGY, UpdateText);

    private void UpdateText(EngineEvent e) => setEnergy(DataManage.Player.arenaEn);
}
