namespace Yorunami.Client;

/// <summary>A day of a special login calendar.</summary>
public sealed class MLoginBonusSpecial : MDatedLoginBonus;
