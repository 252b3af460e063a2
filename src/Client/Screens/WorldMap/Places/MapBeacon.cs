namespace Yorunami.Client;

/// <summary>The light on top of the radio tower. It appears and disappears together with the tower.</summary>
public sealed class MapBeacon : MapPlace;
