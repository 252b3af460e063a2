namespace Yorunami.Client;

/// <summary>While it lies on a unit, no action heals it; see <see cref="BattleHandle"/>.</summary>
public sealed class BanReplyHPBuffLogic(MAttachBuff record) : BuffLogic(record);
