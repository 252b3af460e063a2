namespace Yorunami.Client;

/// <summary>The light on the radio tower. It comes and goes with the tower, and keeps to its top.</summary>
public sealed class MapBeacon : MapPlace;
