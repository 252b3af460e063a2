namespace Yorunami.Server;

/// <summary>Points that come back with time: so many at that moment. Both ends count on from there.</summary>
internal sealed record Energy(int Points = 0, long LastRecovery = 0);
