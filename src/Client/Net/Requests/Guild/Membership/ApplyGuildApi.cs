using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>Applies to a guild, or joins it at once if it takes everybody.</summary>
public sealed class ApplyGuildApi : GuildRequest
{
    /// <summary>
    /// Whether the player has joined the guild at once, and the reply has all data of the guild. If the player has joined but
    /// some data are missing, this is false, and the asker fetches the guild.
    /// </summary>
    public bool HasWholeGuild { get; private set; }

    protected override string[] CodesWithGuildMessage => [ApiInfoCode.CODE_409, ApiInfoCode.CODE_410];

    public void ApplyGuild(int society) => LaunchAsPlayer(ApiPaths.GUILD_APPLY_GUILD, ("societyId", society));

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var answer = responseModel.API_INFO;
        HasWholeGuild = HasMasterWithUnit(answer);
        if (HasWholeGuild)
        {
            KeepMaster(answer);
            Guilds.currentGuildInfo = GuildIn(answer);
            EngineEventManager.Post(EngineEventType.GUILD_REFRESH_ALL_GUILD_INFO_CALLBACK);
        }
        else if (answer["applyingSociety"] is not null)
        {
            Guilds.applyingGuildInfo = GuildIn(answer, "applyingSociety");

            // The event's value says whether the player has joined the guild.
            EngineEventManager.Post(EngineEventType.GUILD_GUILDDETAIL_APPLY_CALLBACK, false);
        }
        else if (HasJoined(answer))
        {
            JoinWithoutMastersUnit(responseModel);
        }
    }

    // If the master has no main unit, the reply has the key "mainUnit" with the value null.
    private static bool HasJoined(JsonObject answer) =>
        answer["president"] is not null && answer.ContainsKey("mainUnit") && answer.ContainsKey("society");

    private static void JoinWithoutMastersUnit(ResponseModel responseModel)
    {
        KeepMaster(responseModel.API_INFO);
        Guilds.currentGuildInfo = GuildIn(responseModel.API_INFO);

        if (Guilds.guildMasterPlayerData is { societyId: > 0 and var joined })
        {
            DataManage.Player.societyId = joined;
            EngineEventManager.Post(EngineEventType.GUILD_NEW_GUILD);
        }

        EngineEventManager.Post(EngineEventType.GUILD_GUILDDETAIL_APPLY_CALLBACK, true);
    }
}
