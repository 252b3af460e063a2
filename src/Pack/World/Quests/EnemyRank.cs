/*
 * Names three ranks of enemies, with the values 0 to 2.
 */
namespace Yorunami.Pack;

public enum EnemyRank
{
    Small,
    SubBoss,
    Boss,
}
