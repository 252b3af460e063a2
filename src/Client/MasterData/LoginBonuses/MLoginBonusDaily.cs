namespace Yorunami.Client;

/// <summary>A day of the daily login calendar.</summary>
public sealed class MLoginBonusDaily : MDatedLoginBonus;
