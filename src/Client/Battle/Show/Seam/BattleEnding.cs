namespace Yorunami.Client;

/// <summary>How a battle has ended, and what is to be shown now.</summary>
public readonly record struct BattleEnding(BattleEndingKind Kind, bool IsWin, bool IsTimeOver = false);
