/*
 * Force-ends the debuffs on its holder when laid, so a bomb among them doesn't explode.
 */
namespace Yorunami.Client;

public sealed class RemoveAllNegativeBuffLogic(MAttachBuff record) : CleansingBuffLogic(record, Debuffs);
