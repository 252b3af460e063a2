namespace Yorunami.Client;

/// <param name="Amount">The change: negative is damage, positive is healing.</param>
/// <param name="Element">How well the attacking skill's element does against the unit.</param>
/// <param name="Parts">The count of separate numbers in which the change is shown.</param>
public readonly record struct HpChange(
    int Amount,
    EElementalStatus Element = EElementalStatus.ORDINARY,
    bool IsCritical = false,
    bool IsMiss = false,
    int Parts = 1);
