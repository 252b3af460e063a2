namespace Yorunami.Pack;

/// <param name="Power">Attack and magic alike.</param>
public sealed record Stats(int Hp, int Power, int Guard, int Speed, int Luck);
