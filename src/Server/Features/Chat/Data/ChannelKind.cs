/*
 * Decides whether a channel's id means a room, guild or listener.
 */
namespace Yorunami.Server;

internal enum ChannelKind
{
    Room,
    Guild,
    Private,
}
