namespace Yorunami.Client;

/// <summary>Asks for the player's place and points of the week.</summary>
public sealed class ArenaCheckRankApi : ServiceAPI
{
    /// <summary>For the tickets that are told with it: nobody has to wait.</summary>
    public void RequestQuietly()
    {
        needLoadingView = false;
        Request();
    }

    public void Request() => Launch(ApiPaths.ARENA_CHECK_SELF_RANK, Me);

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        var arena = ArenaManager.GetInstance();
        arena.selfRankNum = responseModel.API_INFO.Int("index", arena.selfRankNum);
        arena.selfTotalPt = responseModel.API_INFO.Int("sumExp", arena.selfTotalPt);
    }
}
