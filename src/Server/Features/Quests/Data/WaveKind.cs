/*
 * Decides under which key, and from which index, Wave.ToJson writes the enemies.
 */
namespace Yorunami.Server;

internal enum WaveKind
{
    Ordinary,
    SubBoss,
    Boss,
}
