/*
 * Selects an enemy's base stats and its worth in experience and gold.
 */
namespace Yorunami.Pack;

public enum EnemyRole
{
    Small,
    SubBoss,
    Boss,
}
