namespace Yorunami.Client;

/// <summary>Fetches a guild with its members and its master.</summary>
public sealed class GuildDetailApi : GuildRequest
{
    private int guildId;
    private bool _isMineGuild;

    /// <param name="isMineGuild">Chooses where the master is kept; the guild itself goes by its id.</param>
    public void GetGuildInfo(int id, bool isMineGuild = false)
    {
        Log.LogInfo("GetGuildInfo");
        (guildId, _isMineGuild) = (id, isMineGuild);
        LaunchAsPlayer(ApiPaths.GUILD_DETAIL, ("societyId", id));
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var answer = responseModel.API_INFO;
        var (guild, master, unit) = (GuildIn(answer), PlayerIn(answer), MainUnitIn(answer));
        if (_isMineGuild) Guilds.guildMasterPlayerData = master;
        else Guilds.otherGuildMasterPlayerData = master;
        if (GuildManager.IsOwn(guildId)) (Guilds.mineGuildInfo, Guilds.mainUnit) = (guild, unit);
        else (Guilds.currentGuildInfo, Guilds.currentUnit) = (guild, unit);
        Guilds.Renew(guild);
    }
}
