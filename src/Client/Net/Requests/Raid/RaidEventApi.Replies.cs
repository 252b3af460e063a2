/*
 * Turns the replies to raid requests into the properties that the asker reads, and into the state
 * shared through RaidEventManager. A request sets the reader for its reply, and SuccessCallBack
 * runs it. After a refusal no reader runs, so the properties keep their values.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client;

public sealed partial class RaidEventApi
{
    /// <summary>
    /// The names double as the keys of the reply, and their order is the order of the awards.
    /// </summary>
    private static readonly RaidAwardData.MType[] Reasons =
        [RaidAwardData.MType.findRewards, RaidAwardData.MType.attackRewards, RaidAwardData.MType.killRewards];

    public List<RaidEventData> Bosses { get; private set; } = [];

    public List<RaidAwardData> Awards { get; private set; } = [];

    /// <summary>The guilds in the part of the ranking that was asked for.</summary>
    public List<RaidEventRankData> Ranks { get; private set; } = [];

    public RaidEventRankData OwnRank { get; private set; } = UnplacedGuild();

    /// <summary>Whether a fight costs nothing, or null if the server doesn't say.</summary>
    public bool? IsFree { get; private set; }

    /// <summary>What a fight has brought, as the server has sent it.</summary>
    public JsonObject Result { get; private set; } = [];

    /// <summary>
    /// Falls back to the whole reply if it has no object under "result".
    /// </summary>
    private static JsonObject AnswerOf(ResponseModel reply) => reply.API_INFO.Object("result") ?? reply.API_INFO;

    /// <summary>
    /// The node holds JSON as text inside the JSON, so it is parsed a second time.
    /// </summary>
    private static T FromText<T>(JsonNode text) where T : class, new() =>
        GameUtilTool.Decode(new T(), JsonNode.Parse(text.AsText())!.AsObject());

    private static void ReadStanding(ResponseModel reply) => Raid.ReadStanding(AnswerOf(reply));

    /// <summary>
    /// Places follow from the position: with startIndex 20 the rows get 21, 22 and so on. Null
    /// entries are dropped first and leave no gap.
    /// </summary>
    private static List<RaidEventRankData> RowsOf(JsonObject result, int startIndex)
    {
        var rows = (result["jsons"] as JsonArray ?? []).OfType<JsonNode>().Select(FromText<RaidEventRankData>).ToList();
        foreach (var (index, row) in rows.Index()) row.rank = startIndex + index + 1;
        return rows;
    }

    private static RaidEventRankData UnplacedGuild()
    {
        var guild = DataManage.GetInstance().guildInfo;
        return new()
        {
            id = Raid.SocietyId,
            name = guild?.name ?? "",
            icon = guild?.icon ?? "",
            rank = RaidPlace.None,
        };
    }

    /// <summary>
    /// Here "result" is a plain boolean, not an object. If it is absent, IsFree becomes null.
    /// </summary>
    private void CheckFirstFightBack(ResponseModel reply) => IsFree = reply.API_INFO["result"]?.GetValue<bool>();

    private void GetRankListBack(ResponseModel reply, int startIndex)
    {
        var result = AnswerOf(reply);
        if (result["selfJson"] is { } self)
        {
            OwnRank = FromText<RaidEventRankData>(self);

            // The server counts the places from 0.
            OwnRank.rank = result.Text("selfTotalIndex", fallback: "1").ToInt() + 1;
            Raid.FollowPlace(OwnRank);
        }

        Ranks = RowsOf(result, startIndex);
    }

    /// <summary>
    /// The server chooses the section, so the reply itself names its start.
    /// </summary>
    private void GetOwnRankListBack(ResponseModel reply)
    {
        var result = AnswerOf(reply);
        Ranks = RowsOf(result, result.Text("rankStartIndex", "").ToInt());
        // If the guild isn't among the rows, OwnRank and the place in the manager stay as they
        // were.
        if (Ranks.Find(row => row.id == Raid.SocietyId) is not { } own) return;
        OwnRank = own;
        Raid.FollowPlace(own);
    }

    private void GetDataBack(ResponseModel reply, RaidEventStatus status)
    {
        if (reply.API_INFO.Object("result") is not { } result)
        {
            Raid.cache[status] = Bosses = [];
            return;
        }

        if (result["totalPage"] is { } pages) Raid.pageCount[status] = pages.AsInt();
        if (result["total"] is { } total) Raid.totalCount[status] = total.AsInt();
        // A reply without records leaves the cached list for this state in use.
        if (result["records"] is JsonArray records)
            Raid.cache[status] = [.. records.OfType<JsonObject>().Select(Raid.Update)];
        // This is the cached list itself, not a copy, so a change to one shows in the other.
        Bosses = Raid.cache[status];
        Bosses.ForEach(boss => boss.status = status);
    }

    private void GetAwardBack(ResponseModel reply, List<string> ids)
    {
        // For each reason the reply has an object, whose values are lists of rewards.
        Awards = [..
            from reason in Reasons
            from member in AnswerOf(reply)[$"{reason}"] as JsonObject ?? []
            from award in (member.Value as JsonArray ?? []).OfType<JsonObject>()
            select new RaidAwardData(award) { mType = reason }];
        // Notes all the requested ids, even those for which the reply has no reward.
        Raid.NoteCollected(ids);
    }

    private void FightEndBack(ResponseModel reply) => Result = AnswerOf(reply);
}
