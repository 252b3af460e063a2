/*
 * Tells whether the radio plays or is paused; it begins as Stop.
 */
namespace Yorunami.Client;

public enum MusicPlayerStatus
{
    Play,
    Pause,
    Stop,
}
