/*
 * Lets NovelHost.VolumeOf give music, effects and voices volumes of their own.
 */
namespace Yorunami.Engine;

public enum NovelChannel
{
    Music,
    Effect,
    Voice,
}
