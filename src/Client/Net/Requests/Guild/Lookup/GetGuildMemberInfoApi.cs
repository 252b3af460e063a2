namespace Yorunami.Client;

/// <summary>Fetches a member with the main unit.</summary>
public sealed class GetGuildMemberInfoApi : GuildRequest
{
    public void GetMemberInfo(int playerId) => Launch(ApiPaths.GUILD_GET_MEMBER_INFO, ("playerId", playerId));

    // A reply without a unit must not leave the member standing who was asked for before.
    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var unit = Guilds.getGuildMemberMainUnit = MainUnitIn(responseModel.API_INFO);
        Guilds.getGuildMemberDetail = unit is null ? null : PlayerIn(responseModel.API_INFO, "player");
    }
}
