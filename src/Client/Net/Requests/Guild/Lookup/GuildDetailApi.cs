namespace Yorunami.Client;

/// <summary>Fetches a guild with its members and its master.</summary>
public sealed class GuildDetailApi : GuildRequest
{
    private Action? act;
    private int guildId;
    private bool _isMineGuild;

    public Action? callBack { get; set; }

    /// <summary>Runs when the player has read that the guild is no more.</summary>
    public Action<object>? backObj { get; set; }

    /// <param name="back">Runs after <see cref="callBack"/>.</param>
    /// <param name="isMineGuild">Chooses where the master is kept; the guild itself goes by its id.</param>
    public void GetGuildInfo(int id, Action? back = null, bool isMineGuild = false)
    {
        Log.LogInfo("GetGuildInfo");
        (guildId, act, _isMineGuild) = (id, back, isMineGuild);
        Ask(ApiPaths.GUILD_DETAIL, ("societyId", id));
    }

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code == ApiInfoCode.NoSuchGuild) RequestBoxes.ShowCode(responseModel.code, GiveUp);
        else base.APIInfoCodeCheck(responseModel);
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var answer = responseModel.API_INFO;
        var (guild, master, unit) = (GuildIn(answer), PlayerIn(answer), MainUnitIn(answer));
        if (_isMineGuild) Guilds.guildMasterPlayerData = master;
        else Guilds.otherGuildMasterPlayerData = master;
        if (GuildManager.IsOwn(guildId)) (Guilds.mineGuildInfo, Guilds.mainUnit) = (guild, unit);
        else (Guilds.currentGuildInfo, Guilds.currentUnit) = (guild, unit);
        callBack?.Invoke();
        act?.Invoke();
    }

    private void GiveUp()
    {
        backObj?.Invoke(ApiInfoCode.NoSuchGuild);
        backObj = null;
    }
}
