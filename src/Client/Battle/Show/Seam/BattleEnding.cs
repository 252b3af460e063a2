/*
 * Tells IBattleCanvas.ShowEnding which screen follows the battle and how the battle ended.
 */
namespace Yorunami.Client;

public readonly record struct BattleEnding(BattleEndingKind Kind, bool IsWin, bool IsTimeOver = false);
