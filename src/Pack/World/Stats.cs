/*
 * Groups six whole numbers into one immutable record, compared by value.
 */
namespace Yorunami.Pack;

public sealed record Stats(int Hp, int Attack, int Magic, int Guard, int Speed, int Luck);
