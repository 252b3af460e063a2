using System.Globalization;

namespace Yorunami.Server;

/// <summary>
/// One request while it is served. A handler reads the parameters, changes <see cref="Player"/>, fills <see cref="Answer"/>
/// and names what changed with <see cref="Update"/>; or it throws a <see cref="Refusal"/>. Storing is done for it.
/// </summary>
internal sealed class Call(Session session, QVMRequest request, long now, PlayerStore players)
{
    private const int MaxTextLength = 4000;

    private Player? player;
    private Changed changed;

    /// <summary>Unix milliseconds.</summary>
    public long Now => now;

    /// <summary>The logged-in player.</summary>
    public Player Player => player ??= players.Find(Login.PlayerId) ?? throw new Refusal(ApiInfoCode.NotAllowed);

    public Login Login => NewLogin ?? session.Login ?? throw new Refusal(ApiInfoCode.NotAllowed);

    /// <summary>The reply's API_INFO.</summary>
    public JsonObject Answer { get; } = new() { ["code"] = ApiInfoCode.SUCCESS };

    /// <summary>Set when this request logs its connection in.</summary>
    public Login? NewLogin { get; private set; }

    /// <summary>What follows once the change is stored and answered, such as pushes.</summary>
    public List<Action> Afterwards { get; } = [];

    public bool Has(string key) => request.Parameters[key] is not null;

    public string Text(string key, int maxLength = MaxTextLength) =>
        request.Parameters[key] is JsonValue value && value.ToString() is var text && text.Length <= maxLength
            ? text
            : throw new Refusal(ApiInfoCode.BadRequest);

    /// <summary>A whole number, sent as one or as text.</summary>
    public int Int(string key) => ParseInt(Text(key));

    public bool Flag(string key) => bool.TryParse(Text(key), out var flag) ? flag : throw new Refusal(ApiInfoCode.BadRequest);

    /// <summary>Ids written "1,2", "1,2," or "[1,2]".</summary>
    public List<int> Ids(string key) =>
        [.. Text(key).Trim('[', ']').Split(',', StringSplitOptions.RemoveEmptyEntries).Select(ParseInt)];

    /// <summary>Sends these parts of the player, as they stand when the handler ends, in the reply's update block.</summary>
    public void Update(Changed parts) => changed |= parts;

    public void LogIn(Player who, string accountCode)
    {
        player = who;
        NewLogin = new Login(who.Id, accountCode);
    }

    public string ToModel()
    {
        var update = changed == Changed.Nothing ? null : UpdateBlock.Write(Player, changed, NewLogin?.AccountCode);
        var system = changed.HasFlag(Changed.SystemParameters) ? SystemParameters.ToBlock() : null;
        return ReplyModel.Write(Answer, update, system);
    }

    private static int ParseInt(string text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new Refusal(ApiInfoCode.BadRequest);
}
