/*
 * Numbers the kinds of team; UpdateBlock sends the number as "type".
 */
namespace Yorunami.Server;

internal enum TeamKind
{
    Quest = 1,
    Pvp = 2,
    Arena = 3,
}
