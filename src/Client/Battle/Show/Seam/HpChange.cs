namespace Yorunami.Client;

/// <summary>A change of HP as it is shown.</summary>
/// <param name="Amount">Negative is damage, positive is healing.</param>
/// <param name="Parts">Into how many numbers the skill splits it.</param>
public readonly record struct HpChange(
    int Amount,
    EElementalStatus Element = EElementalStatus.ORDINARY,
    bool IsCritical = false,
    bool IsMiss = false,
    int Parts = 1);
