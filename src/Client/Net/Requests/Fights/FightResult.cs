using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>What the server is told of a fight that is over. The request of each kind says what that is.</summary>
/// <param name="Words">The parameters, beside the path that they go to.</param>
public sealed record FightResult(JsonObject Words)
{
    private const string PathKey = "path", FightKey = "fight";

    /// <summary>Those that the server has yet to take, on the device. A match of pairs can be over before an older one is taken.</summary>
    public static IReadOnlyList<FightResult> Kept
    {
        get => [.. Preferences.GetText(StorageKey).Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Select(line => new FightResult(JsonNode.Parse(line)!.AsObject()))];
        private set
        {
            Preferences.SetText(StorageKey, string.Join('\n', value.Select(result => result.Words.ToJsonString())));
            Preferences.Save();
        }
    }

    /// <summary>With this, the server doesn't take their fights for ones that were torn off.</summary>
    internal static (string, JsonNode?) StillToCome =>
        (FightKey, Kept is [_, ..] kept ? string.Join(',', kept.Select(result => result.Fight)) : null);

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

    internal static void Forget(string? fight) => Kept = [.. Kept.Where(result => result.Fight != fight)];

    internal void Keep() => Kept = [.. Kept.Where(result => result.Fight != Fight), this];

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
