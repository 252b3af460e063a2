/*
 * Asks whether a guild name is taken. IsTaken is also false before a successful reply, so read it
 * only afterwards.
 */
namespace Yorunami.Client;

public sealed class GuildNameIsExistApi : GuildRequest
{
    public bool IsTaken { get; private set; }

    public void Request(string name) => LaunchAsPlayer(ApiPaths.GUILD_NAME_ISEXIST, ("societyName", name));

    protected override void SuccessCallBack(ResponseModel responseModel) =>
        IsTaken = bool.Parse(responseModel.API_INFO.Text("isExist"));
}
