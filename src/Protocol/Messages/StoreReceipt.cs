using System.Security.Cryptography;
using System.Text;
using System.Text.Json;

namespace Yorunami.Protocol;

/// <summary>What the practice store writes for an order. Both ends hold its key: this is a format, not protection.</summary>
/// <param name="Json">The order, as it was signed.</param>
public sealed record StoreReceipt(string Json, string Signature)
{
    private static readonly JsonSerializerOptions Format =
        new(JsonSerializerDefaults.Web) { RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true };

    /// <summary>What it says, whoever has written it.</summary>
    public Order? Contents => Parse<Order>(Json);

    public static StoreReceipt ForNewOrder(
        string productId, int playerId, long purchaseTime, string key, string? playerName = null)
    {
        var id = RandomNumberGenerator.GetHexString(32, lowercase: true);
        var order = new Order(id, productId, playerId, purchaseTime, playerName, NeedsAcceptance: true);
        var json = JsonSerializer.Serialize(order, Format);
        return new(json, Sign(json, key));
    }

    /// <summary>None when the text is no receipt.</summary>
    public static StoreReceipt? Read(string text) =>
        Parse<Wrapping>(text) is { } outer ? Parse<StoreReceipt>(outer.Payload) : null;

    public string Write() => JsonSerializer.Serialize(new Wrapping(JsonSerializer.Serialize(this, Format)));

    /// <summary>None unless an order was signed with that key.</summary>
    public Order? Verify(string key) =>
        CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(Sign(Json, key)), Encoding.UTF8.GetBytes(Signature))
            ? Contents
            : null;

    private static string Sign(string json, string key) =>
        Convert.ToBase64String(HMACSHA256.HashData(Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes(json)));

    private static T? Parse<T>(string json) where T : class
    {
        try
        {
            return JsonSerializer.Deserialize<T>(json, Format);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <param name="PurchaseTime">Unix milliseconds.</param>
    /// <param name="PlayerName">Older receipts have none.</param>
    /// <param name="NeedsAcceptance">Older orders were promised to the player without asking the server.</param>
    public sealed record Order(
        string OrderId, string ProductId, int PlayerId, long PurchaseTime, string? PlayerName = null,
        bool NeedsAcceptance = false)
    {
        /// <summary>Every server's store counts its players from the same id, but a name stays with its player.</summary>
        public bool IsOf(int playerId, string name) => PlayerId == playerId && (PlayerName ?? name) == name;
    }

    private sealed record Wrapping(string Payload);
}
