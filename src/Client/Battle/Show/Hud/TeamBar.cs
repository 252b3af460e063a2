namespace Yorunami.Client;

/// <summary>
/// The bar of one side in the arena and in PVP. It names the player and shows the HP of all the side's units together.
/// </summary>
public sealed class TeamBar
{
    public string Name { get; internal set; } = "";

    /// <summary>The name of the player's arena class, or empty in PVP.</summary>
    public string ArenaClass { get; set; } = "";

    /// <summary>"Friend" or "Enemy" in PVP, else empty. The HUD doesn't show this.</summary>
    public string Title { get; internal set; } = "";

    public string IconUrl { get; internal set; } = "";

    public string PartnerIconUrl { get; internal set; } = "";

    public float Hp { get; private set; } = 1;

    public float MaxHp { get; private set; } = 1;

    public float Fill => MaxHp > 0 ? Math.Clamp(Hp / MaxHp, 0, 1) : 0;

    internal void SetHp(float now, float max)
    {
        Hp = now;
        MaxHp = max;
    }
}
