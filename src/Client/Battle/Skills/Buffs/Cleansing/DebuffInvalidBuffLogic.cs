namespace Yorunami.Client;

/// <summary>Protects through the rejection rules of its record; see <see cref="BuffPlacement.CheckRejectedSEffect"/>.</summary>
public sealed class DebuffInvalidBuffLogic(MAttachBuff record) : BuffLogic(record);
