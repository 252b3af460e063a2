using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>What the server is told of a fight that is over. The request of each kind says what that is.</summary>
/// <param name="Words">The parameters, beside the path that they go to.</param>
public sealed record FightResult(JsonObject Words)
{
    private const string PathKey = "path", FightKey = "fight";

    /// <summary>The one that the server has yet to take, on the device; none when the server knows all.</summary>
    public static FightResult? Kept
    {
        get => Preferences.GetText(StorageKey) is { Length: > 0 } text ? new(JsonNode.Parse(text)!.AsObject()) : null;
        internal set
        {
            Preferences.SetText(StorageKey, value?.Words.ToJsonString() ?? "");
            Preferences.Save();
        }
    }

    /// <summary>With this, the server doesn't take the fight for one that was torn off.</summary>
    internal static (string, JsonNode?) StillToCome => (FightKey, Kept?.Fight);

    /// <summary>The fight's number.</summary>
    public string? Fight => Words[FightKey]?.AsText();

    private static string StorageKey => $"{nameof(FightResultApi)}{NoReturnSendServiceAPI.CachedPlayerId}";

    /// <summary>Of the fight under way.</summary>
    public static FightResult At(string path, params ReadOnlySpan<(string Key, JsonNode? Value)> parameters)
    {
        var (player, fight) = (NoReturnSendServiceAPI.CachedPlayerId, FightUnderWay.GetInstance().Number);
        JsonObject words = new() { [PathKey] = path, ["playerId"] = player, [FightKey] = fight };
        foreach (var (key, value) in parameters) words[key] = value;
        return new(words);
    }

    /// <summary>It is told once the server has judged it, which one that has failed or doesn't know the player hasn't.</summary>
    internal void SendBy(ServiceAPI request)
    {
        request.Answered += _ =>
        {
            if (!ApiInfoCode.IsServersFault(request.Code) && request.Code != ApiInfoCode.NotAllowed)
                FightUnderWay.GetInstance().End(Fight);
        };
        var parameters = Words.Where(each => each.Key != PathKey).Select(each => (each.Key, each.Value?.DeepClone()));
        request.Launch(Words.Text(PathKey), [.. parameters]);
    }
}
