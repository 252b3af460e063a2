using System.Text.Json.Nodes;

namespace Yorunami.Engine;

/// <summary>How one figure does what others do otherwise.</summary>
/// <param name="Poses">Its own, by the names that the rig's habits know them by.</param>
/// <param name="Clips">The habit that it plays in the place of a clip.</param>
public sealed record Manner(Dictionary<string, JsonObject> Poses, Dictionary<string, string> Clips);
