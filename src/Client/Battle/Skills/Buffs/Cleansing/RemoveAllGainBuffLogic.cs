/*
 * Force-ends the gains on its holder when laid, itself too if it counts as one.
 */
namespace Yorunami.Client;

public sealed class RemoveAllGainBuffLogic(MAttachBuff record) : CleansingBuffLogic(record, Gains);
