/*
 * Names three buff states, with explicit values from 0 to 2.
 */
namespace Yorunami.Client;

public enum EBuffState
{
    wait = 0,
    start = 1,
    execute = 2,
}
