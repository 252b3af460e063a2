namespace Yorunami.Client;

/// <summary>
/// Keeps new debuffs off its holder. The rejection rules of its record do this; see
/// <see cref="BuffPlacement.CheckRejectedSEffect"/>.
/// </summary>
public sealed class DebuffInvalidBuffLogic(MAttachBuff record) : BuffLogic(record);
