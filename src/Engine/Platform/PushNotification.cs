using System.Text.Json.Nodes;

namespace Yorunami.Engine;

/// <param name="ButtonId">The button by which it was opened, if any.</param>
public sealed record PushNotification(string Body, JsonObject? AdditionalData = null, string? ButtonId = null);
