/*
 * Numbers four kinds of quest; 0 and 1 match Normal and Hard in NpcBattleProcessItem.
 */
namespace Yorunami.Client;

public enum QuestType
{
    NormalNPC = 0,
    HardNPC = 1,
    Special = 2,
    Raid = 3,
}
