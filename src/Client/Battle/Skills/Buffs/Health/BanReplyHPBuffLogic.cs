namespace Yorunami.Client;

/// <summary>Keeps actions from healing its holder; see <see cref="BattleHandle"/>.</summary>
public sealed class BanReplyHPBuffLogic(MAttachBuff record) : BuffLogic(record);
