namespace Yorunami.Client;

/// <summary>What something that needs room for units will cost besides, and what the player has of it.</summary>
public readonly record struct Cost(int Amount, int Held, bool IsInCrystals = false);
