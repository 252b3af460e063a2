using System.Globalization;

namespace Yorunami.Server;

/// <summary>
/// One request while it is served. A handler reads the parameters, changes <see cref="Player"/> and fills
/// <see cref="Answer"/>; or it throws a <see cref="Refusal"/>. Storing, and sending what has changed, is done for it.
/// </summary>
internal sealed class Call(Session session, QVMRequest request, int? callerId, long now, PlayerStore players)
{
    private const int MaxTextLength = 4000;

    private Player? player;

    /// <summary>Unix milliseconds.</summary>
    public long Now => now;

    /// <summary>Whether it comes from a connection that is logged in, or with the mark of one.</summary>
    public bool HasCaller => callerId is not null;

    /// <summary>The caller's, known without the store.</summary>
    public int PlayerId => NewLogin?.PlayerId ?? callerId ?? throw new Refusal(ApiInfoCode.NotAllowed);

    /// <summary>The caller.</summary>
    public Player Player => player ??= players.Find(PlayerId) ?? throw new Refusal(ApiInfoCode.NotAllowed);

    public Login Login => NewLogin ?? session.Login ?? throw new Refusal(ApiInfoCode.NotAllowed);

    public Session Session => session;

    /// <summary>The reply's API_INFO.</summary>
    public JsonObject Answer { get; } = new() { ["code"] = ApiInfoCode.SUCCESS };

    /// <summary>Keys of the reply's update block that only this request can write, such as the results of a search.</summary>
    public JsonObject Update { get; } = [];

    /// <summary>The reply's SYSTEM_INFO, if it has one.</summary>
    public JsonObject? System { get; set; }

    /// <summary>Set when this request logs its connection in.</summary>
    public Login? NewLogin { get; private set; }

    public bool Has(string key) => request.Parameters[key] is not null;

    public string Text(string key, int maxLength = MaxTextLength) =>
        request.Parameters[key] is JsonValue value && value.ToString() is var text && text.Length <= maxLength
            ? text
            : throw new Refusal(ApiInfoCode.BadRequest);

    /// <summary>A whole number, sent as one or as text.</summary>
    public int Int(string key) => ParseInt(Text(key));

    /// <summary>Both ends included.</summary>
    public int Int(string key, int least, int most) =>
        Int(key) is var number && number >= least && number <= most ? number : throw new Refusal(ApiInfoCode.BadRequest);

    /// <summary>Unix milliseconds.</summary>
    public long Time(string key) =>
        long.TryParse(Text(key), NumberStyles.None, CultureInfo.InvariantCulture, out var time)
            ? time
            : throw new Refusal(ApiInfoCode.BadRequest);

    public bool Flag(string key) => bool.TryParse(Text(key), out var flag) ? flag : throw new Refusal(ApiInfoCode.BadRequest);

    /// <summary>Ids written "1,2", "1,2," or "[1,2]", none of them twice.</summary>
    public List<int> Ids(string key)
    {
        List<int> ids = [.. Text(key).Trim('[', ']').Split(',', StringSplitOptions.RemoveEmptyEntries).Select(ParseInt)];
        return ids.Distinct().Count() == ids.Count ? ids : throw new Refusal(ApiInfoCode.BadRequest);
    }

    /// <summary>
    /// Another code than success that keeps the changes and carries <see cref="Answer"/>, as a refusal does
    /// not.
    /// </summary>
    public void AnswerWith(string code) => Answer["code"] = code;

    public void LogIn(Player who, string accountCode)
    {
        player = who;
        NewLogin = new Login(who.Id, accountCode, request.Mark ?? throw new Refusal(ApiInfoCode.BadRequest));
    }

    private static int ParseInt(string text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new Refusal(ApiInfoCode.BadRequest);
}
