namespace Yorunami.Client;

/// <summary>What follows a battle.</summary>
public readonly record struct BattleEnding(BattleEndingKind Kind, bool IsWin, bool IsTimeOver = false);
