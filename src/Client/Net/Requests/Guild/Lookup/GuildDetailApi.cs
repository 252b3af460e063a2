namespace Yorunami.Client;

public sealed class GuildDetailApi : GuildRequest
{
    private int guildId;
    private bool _isMineGuild;

    /// <param name="isMineGuild">
    /// Whether the master is stored as that of the player's own guild. Where the guild is stored depends on its id alone.
    /// </param>
    public void GetGuildInfo(int id, bool isMineGuild = false)
    {
        Log.LogInfo("GetGuildInfo");
        guildId = id;
        _isMineGuild = isMineGuild;
        LaunchAsPlayer(ApiPaths.GUILD_DETAIL, ("societyId", id));
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var answer = responseModel.API_INFO;
        var guild = GuildIn(answer);
        var master = PlayerIn(answer, "president");
        var mastersUnit = MainUnitIn(answer);
        if (_isMineGuild) Guilds.guildMasterPlayerData = master;
        else Guilds.otherGuildMasterPlayerData = master;

        if (GuildManager.IsOwn(guildId))
        {
            Guilds.mineGuildInfo = guild;
            Guilds.mainUnit = mastersUnit;
        }
        else
        {
            Guilds.currentGuildInfo = guild;
            Guilds.currentUnit = mastersUnit;
        }

        Guilds.Renew(guild);
    }
}
