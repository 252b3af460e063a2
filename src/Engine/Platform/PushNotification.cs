using System.Text.Json.Nodes;

namespace Yorunami.Engine;

/// <param name="ButtonId">The button with which the player has opened the message, if any.</param>
public sealed record PushNotification(string Body, JsonObject? AdditionalData = null, string? ButtonId = null);
