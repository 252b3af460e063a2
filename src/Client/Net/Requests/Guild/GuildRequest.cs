using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>What the requests about guilds share: the sender's id, the refusals with words of their own, the records.</summary>
public abstract class GuildRequest : ServiceAPI
{
    protected static GuildManager Guilds => GuildManager.instance;

    /// <summary>The codes that this request tells in the guilds' own words; any other gets the common error box.</summary>
    protected virtual string[] OwnCodes => [];

    protected bool IsToldInOwnWords => OwnCodes.Contains(Code);

    protected static GuildItemInfo GuildIn(JsonObject answer, string key = "society")
    {
        var guild = new GuildItemInfo();
        guild.Decode(ReplyReading.RequiredObject(answer[key]));
        return guild;
    }

    protected static List<GuildItemInfo>? GuildsIn(JsonObject answer) =>
        answer.Array("societyList")?.FromObjects<GuildItemInfo>((guild, record) => guild.Decode(record), "societyId");

    protected static PlayerData PlayerIn(JsonObject answer, string key = "president")
    {
        var player = new PlayerData();
        player.Decode(ReplyReading.RequiredObject(answer[key]));
        return player;
    }

    protected static UserUnitData? MainUnitIn(JsonObject answer) => answer.Object("mainUnit") is { } record
        ? UserUnitData.OfAnother(record, record.Int("playerId"), UnitOrigin.Display)
        : null;

    /// <summary>Whether the answer presents a guild that has taken the player in.</summary>
    protected static bool IsWelcome(JsonObject answer) => answer["president"] is not null && answer["mainUnit"] is not null;

    /// <summary>Keeps the master of the guild that has taken the player in.</summary>
    protected static void KeepMaster(JsonObject answer) =>
        (Guilds.guildMasterPlayerData, Guilds.mainUnit) = (PlayerIn(answer), MainUnitIn(answer));

    /// <summary>Sends the player's own id before the parameters.</summary>
    protected void LaunchAsPlayer(string path, params ReadOnlySpan<(string Key, JsonNode? Value)> parameters) =>
        Launch(path, [Me, .. parameters]);

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (IsToldInOwnWords) RefuseWith(WordsFor(responseModel.code));
        else base.APIInfoCodeCheck(responseModel);
    }

    private static string WordsFor(string code) => code switch
    {
        ApiInfoCode.CODE_401 => LanguageManager.Get("gonghuimingchengyishiyong"),
        ApiInfoCode.CODE_404 => LanguageManager.Get("yijingyousuoshugonghui"),
        ApiInfoCode.CODE_405 => LanguageManager.Get("gonghuimanyuanle"),
        ApiInfoCode.CODE_409 => LanguageManager.Get("tuichugonghuishijianxianzhibugou"),
        ApiInfoCode.CODE_410 => LanguageManager.Get("gonghuizhengzaijiesanzhong"),
        _ => LanguageManager.Get(code),
    };
}
