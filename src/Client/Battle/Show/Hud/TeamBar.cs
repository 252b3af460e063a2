namespace Yorunami.Client;

/// <summary>A side's bar in the arena and in PVP: who plays it, and the HP of its units together.</summary>
public sealed class TeamBar
{
    public string Name { get; internal set; } = "";

    /// <summary>The arena class; empty in a match.</summary>
    public string Standing { get; set; } = "";

    public string Title { get; internal set; } = "";

    public string IconUrl { get; internal set; } = "";

    /// <summary>The second player's icon in two against two.</summary>
    public string PartnerIconUrl { get; internal set; } = "";

    public float Hp { get; private set; } = 1;

    public float MaxHp { get; private set; } = 1;

    public float Fill => MaxHp > 0 ? Math.Clamp(Hp / MaxHp, 0, 1) : 0;

    internal void SetHp(float now, float max) => (Hp, MaxHp) = (now, max);
}
