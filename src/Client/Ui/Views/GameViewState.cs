/*
 * Distinguishes open from closed; an unassigned field reads as OPEN, which is zero.
 */
namespace Yorunami.Client;

public enum GameViewState
{
    OPEN,
    CLOSE,
}
