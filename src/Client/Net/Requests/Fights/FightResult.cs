using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>The result of a fight, as it is reported to the server. Each kind of fight has parameters of its own.</summary>
/// <param name="Fields">The parameters of the report, and under "path" the request path to which it is sent.</param>
public sealed record FightResult(JsonObject Fields)
{
    private const string PathKey = "path", FightKey = "fight";

    /// <summary>
    /// The results that the server hasn't accepted yet. They are stored on the device. There can be several, as a live match
    /// may end before an earlier result is accepted.
    /// </summary>
    public static IReadOnlyList<FightResult> Kept
    {
        get => [.. Preferences.GetText(StorageKey).Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Select(line => new FightResult(JsonNode.Parse(line)!.AsObject()))];
        private set
        {
            Preferences.SetText(StorageKey, string.Join('\n', value.Select(result => result.Fields.ToJsonString())));
            Preferences.Save();
        }
    }

    /// <summary>
    /// The parameter that names the fights whose results the server hasn't accepted yet. Without it, the server would take these
    /// fights for interrupted ones and return what they have cost.
    /// </summary>
    internal static (string, JsonNode?) UnreportedFights
    {
        get
        {
            var fights = Kept.Select(result => result.Fight).ToList();
            return (FightKey, fights.Count > 0 ? string.Join(',', fights) : null);
        }
    }

    /// <summary>The number that the server has given the fight.</summary>
    public string? Fight => Fields[FightKey]?.AsText();

    private static string StorageKey => $"FightResultApi{SendingAccount.PlayerId}";

    public static FightResult OfFightUnderWay(string path, params ReadOnlySpan<(string Key, JsonNode? Value)> parameters)
    {
        JsonObject fields = new()
        {
            [PathKey] = path,
            ["playerId"] = SendingAccount.PlayerId,
            [FightKey] = FightUnderWay.GetInstance().Number,
        };
        foreach (var (key, value) in parameters) fields[key] = value;
        return new(fields);
    }

    internal static void Forget(string? fight) => Kept = [.. Kept.Where(result => result.Fight != fight)];

    internal void Keep() => Kept = [.. Kept.Where(result => result.Fight != Fight), this];

    internal void SendBy(ServiceAPI request)
    {
        request.checkNewDay = false;
        request.Answered += _ =>
        {
            // With these codes the server hasn't dealt with the result yet, so it stays on the device. End removes it from there.
            var mustBeSentAgain = ApiInfoCode.IsServersFault(request.Code)
                || request.Code is (ApiInfoCode.NotAllowed or ApiInfoCode.MatchUndecided);
            if (!mustBeSentAgain) FightUnderWay.GetInstance().End(Fight);
        };
        var parameters = Fields.Where(field => field.Key != PathKey).Select(field => (field.Key, field.Value?.DeepClone()));
        request.Launch(Fields.Text(PathKey), [.. parameters]);
    }
}
