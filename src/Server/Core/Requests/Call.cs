using System.Globalization;

namespace Yorunami.Server;

/// <summary>
/// One request while it is served. A handler reads the parameters, changes <see cref="Player"/> and fills <see cref="Answer"/>;
/// or it throws a <see cref="Refusal"/>. The <see cref="Dispatcher"/> then stores the changes and sends them to the client.
/// Reading a parameter that is missing or malformed refuses the request.
/// </summary>
internal sealed class Call(Session session, QVMRequest request, int? callerId, long now, PlayerStore players)
{
    private const int MaxTextLength = 4000;

    private Player? player;

    public long Now => now;

    /// <summary>Whether a login, or the mark of a chat or PVP connection, tells which player sent the request.</summary>
    public bool HasCaller => callerId is not null;

    /// <summary>The id of the player who sent the request, known without loading their document.</summary>
    public int PlayerId => NewLogin?.PlayerId ?? callerId ?? throw new Refusal(ApiInfoCode.NotAllowed);

    public Player Player => player ??= players.Find(PlayerId) ?? throw new Refusal(ApiInfoCode.NotAllowed);

    public Login Login => NewLogin ?? session.Login ?? throw new Refusal(ApiInfoCode.NotAllowed);

    public Session Session => session;

    /// <summary>Becomes the block API_INFO of the reply.</summary>
    public JsonObject Answer { get; } = new() { ["code"] = ApiInfoCode.SUCCESS };

    /// <summary>
    /// The reply's update block. A handler can write state here that must be sent even if it hasn't changed. Changed state is
    /// added without the handler.
    /// </summary>
    public JsonObject Update { get; } = [];

    /// <summary>The block SYSTEM_INFO of the reply, which brings the server's settings, or null if the reply has none.</summary>
    public JsonObject? SystemInfo { get; set; }

    public Login? NewLogin { get; private set; }

    /// <summary>Whether this login only follows a lost connection, so that the client goes on with what it was doing.</summary>
    public bool ResumesGame => Has("isResumed");

    public bool Has(string key) => request.Parameters[key] is not null;

    public string Text(string key, int maxLength = MaxTextLength)
    {
        if (request.Parameters[key] is not JsonValue value) throw new Refusal(ApiInfoCode.BadRequest);

        var text = value.ToString();
        return text.Length <= maxLength ? text : throw new Refusal(ApiInfoCode.BadRequest);
    }

    public int Int(string key) => ParseInt(Text(key));

    public int Int(string key, int least, int most)
    {
        var number = Int(key);
        return number >= least && number <= most ? number : throw new Refusal(ApiInfoCode.BadRequest);
    }

    public long Long(string key) =>
        long.TryParse(Text(key), NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new Refusal(ApiInfoCode.BadRequest);

    public bool Flag(string key) => bool.TryParse(Text(key), out var flag) ? flag : throw new Refusal(ApiInfoCode.BadRequest);

    /// <summary>A parameter that is a list of ids, written "1,2", "1,2," or "[1,2]". No id may stand in it twice.</summary>
    public List<int> Ids(string key)
    {
        List<int> ids = [.. Text(key).Trim('[', ']').Split(',', StringSplitOptions.RemoveEmptyEntries).Select(ParseInt)];
        return ids.Distinct().Count() == ids.Count ? ids : throw new Refusal(ApiInfoCode.BadRequest);
    }

    /// <summary>Answers with another code than success. Unlike a refusal, this keeps the request's changes.</summary>
    public void AnswerWith(string code) => Answer["code"] = code;

    /// <summary>Logs a player in on this request's connection, as soon as the request's changes have been stored.</summary>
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
