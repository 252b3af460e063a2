/*
 * Lists three ways to misbehave, one of which is chosen by value.
 */
namespace Yorunami.Client.Tests;

public enum Misconduct
{
    Forgets,
    Repeats,
    Throws,
}
