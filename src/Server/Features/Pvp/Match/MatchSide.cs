/*
 * Tells a match's two sides apart, so that Outcome can name the winner.
 */
namespace Yorunami.Server;

internal enum MatchSide
{
    First,
    Second,
}
