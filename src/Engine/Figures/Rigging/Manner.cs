using System.Text.Json.Nodes;

namespace Yorunami.Engine;

/// <summary>A figure's own way of moving, where it differs from the others.</summary>
/// <param name="Poses">The figure's own poses, by the names that the rig's clips and habits use.</param>
/// <param name="Clips">
/// For some of the rig's clips, the name of the habit that the figure plays instead. A habit is a clip of the rig that only some
/// figures play.
/// </param>
public sealed record Manner(Dictionary<string, JsonObject> Poses, Dictionary<string, string> Clips);
