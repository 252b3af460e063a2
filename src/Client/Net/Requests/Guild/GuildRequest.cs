/*
 * Gives the guild requests their common tools: reading guilds, players and main units from a
 * reply, storing the master in GuildManager, and wording refusals. A derived class lists the codes
 * that get guild wording in CodesWithGuildMessage. APIInfoCodeCheck words those itself and leaves
 * all other replies, successes included, to ServiceAPI.
 */
using System.Text.Json.Nodes;

namespace Yorunami.Client;

public abstract class GuildRequest : ServiceAPI
{
    protected static GuildManager Guilds => GuildManager.instance;

    /// <summary>
    /// A code listed here needs its own case in WordsFor. Otherwise the code itself is used as the
    /// key of the text.
    /// </summary>
    protected virtual string[] CodesWithGuildMessage => [];

    protected bool IsToldInOwnWords => CodesWithGuildMessage.Contains(Code);

    protected static GuildItemInfo GuildIn(JsonObject answer, string key = "society")
    {
        var guild = new GuildItemInfo();
        guild.Decode(ReplyReading.RequiredObject(answer[key]));
        return guild;
    }

    /// <summary>
    /// Null means that the reply has no list, so that callers can keep the one they have. An empty
    /// list replaces it.
    /// </summary>
    protected static List<GuildItemInfo>? GuildsIn(JsonObject answer) =>
        answer.Array("societyList")?.FromObjects<GuildItemInfo>((guild, record) => guild.Decode(record), idKey: "societyId");

    protected static PlayerData PlayerIn(JsonObject answer, string key)
    {
        var player = new PlayerData();
        player.Decode(ReplyReading.RequiredObject(answer[key]));
        return player;
    }

    /// <summary>
    /// Null if the reply has no unit, as with a master who has no main unit. The owner's id is read
    /// from the unit's record.
    /// </summary>
    protected static UserUnitData? MainUnitIn(JsonObject answer) => answer.Object("mainUnit") is { } record
        ? UserUnitData.OfAnother(record, record.Int("playerId"), UnitOrigin.Display)
        : null;

    /// <summary>
    /// Whether the reply describes the guild's master and their main unit. It does so only if the guild has taken the player in.
    /// </summary>
    protected static bool HasMasterWithUnit(JsonObject answer) =>
        answer["president"] is not null && answer["mainUnit"] is not null;

    /// <summary>
    /// Replaces both together, so that a master without a main unit isn't shown with the previous
    /// master's.
    /// </summary>
    protected static void KeepMaster(JsonObject answer)
    {
        Guilds.guildMasterPlayerData = PlayerIn(answer, "president");
        Guilds.mainUnit = MainUnitIn(answer);
    }

    protected void LaunchAsPlayer(string path, params ReadOnlySpan<(string Key, JsonNode? Value)> parameters) =>
        Launch(path, [Me, .. parameters]);

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (IsToldInOwnWords) RefuseWith(WordsFor(responseModel.code));
        else base.APIInfoCodeCheck(responseModel);
    }

    private static string WordsFor(string code) => code switch
    {
        ApiInfoCode.CODE_401 => LanguageManager.Get("gonghuimingchengyishiyong"), // The name is taken.
        ApiInfoCode.CODE_404 => LanguageManager.Get("yijingyousuoshugonghui"), // Already in a guild.
        ApiInfoCode.CODE_405 => LanguageManager.Get("gonghuimanyuanle"), // The guild is full.
        ApiInfoCode.CODE_409 => LanguageManager.Get("tuichugonghuishijianxianzhibugou"), // Left a guild too recently.
        ApiInfoCode.CODE_410 => LanguageManager.Get("gonghuizhengzaijiesanzhong"), // The guild is being disbanded.
        _ => LanguageManager.Get(code),
    };
}
