namespace Yorunami.Client;

public sealed class GetGuildMemberInfoApi : GuildRequest
{
    public void GetMemberInfo(int playerId) => Launch(ApiPaths.GUILD_GET_MEMBER_INFO, ("playerId", playerId));

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var unit = MainUnitIn(responseModel.API_INFO);
        Guilds.getGuildMemberMainUnit = unit;

        // Without a unit the reply has no member. The one from an earlier request must not remain.
        Guilds.getGuildMemberDetail = unit is null ? null : PlayerIn(responseModel.API_INFO, "player");
    }
}
