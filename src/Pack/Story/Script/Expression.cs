/*
 * The moods of a line; their lower-case names begin its voice files' names.
 */
namespace Yorunami.Pack;

internal enum Expression
{
    Normal,
    Smile,
    Surprised,
    Troubled,
    Sad,
    Angry,
    Proud,
}
