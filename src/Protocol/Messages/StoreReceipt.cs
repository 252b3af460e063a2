using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Yorunami.Protocol;

/// <summary>
/// The practice store's receipt for an order. Client and server both have the key for the signature, so it is no protection.
/// </summary>
/// <param name="Json">The order, as it was signed.</param>
public sealed record StoreReceipt(string Json, string Signature)
{
    private static readonly JsonSerializerOptions Format =
        new(JsonSerializerDefaults.Web) { RespectNullableAnnotations = true, RespectRequiredConstructorParameters = true };

    /// <summary>Null if the order can't be read.</summary>
    [JsonIgnore]
    public Order? UnverifiedOrder => Parse<Order>(Json);

    public static StoreReceipt ForNewOrder(
        string productId, int playerId, long purchaseTime, string key, string? playerName = null)
    {
        var id = RandomNumberGenerator.GetHexString(32, lowercase: true);
        var order = new Order(id, productId, playerId, purchaseTime, playerName, NeedsAcceptance: true);
        var json = JsonSerializer.Serialize(order, Format);
        return new(json, Sign(json, key));
    }

    public static StoreReceipt? Read(string text)
    {
        var wrapping = Parse<Wrapping>(text);
        return wrapping is null ? null : Parse<StoreReceipt>(wrapping.Payload);
    }

    public string Write()
    {
        var payload = JsonSerializer.Serialize(this, Format);

        // App stores write "Payload" with a capital letter, which Format would make small. Reading ignores the letter case.
        return JsonSerializer.Serialize(new Wrapping(payload));
    }

    /// <summary>The order, or null if the receipt wasn't signed with this key.</summary>
    public Order? Verify(string key)
    {
        var expected = Encoding.UTF8.GetBytes(Sign(Json, key));
        var given = Encoding.UTF8.GetBytes(Signature);
        return CryptographicOperations.FixedTimeEquals(expected, given) ? UnverifiedOrder : null;
    }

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
    /// <param name="PlayerName">May be missing, as in older receipts. Then the order is for any player with the id.</param>
    /// <param name="NeedsAcceptance">
    /// Whether the server may still refuse the order. Older orders have false: the game had promised their goods to the player
    /// without asking the server.
    /// </param>
    public sealed record Order(
        string OrderId, string ProductId, int PlayerId, long PurchaseTime, string? PlayerName = null,
        bool NeedsAcceptance = false)
    {
        /// <summary>
        /// Whether the purchase is this player's. The id alone doesn't tell: if the server has lost its data and begins anew, it
        /// gives the same ids to other players.
        /// </summary>
        public bool IsOf(int playerId, string name) => PlayerId == playerId && (PlayerName ?? name) == name;
    }

    // The outer part of a receipt's text. Its payload is the receipt, again as JSON.
    private sealed record Wrapping(string Payload);
}
