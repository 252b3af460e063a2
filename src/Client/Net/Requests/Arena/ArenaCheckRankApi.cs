namespace Yorunami.Client;

public sealed class ArenaCheckRankApi : ServiceAPI
{
    /// <summary>
    /// Asks without a wait panel. This is for the arena tickets that are due: the reply brings them too, and nobody has to wait
    /// for them.
    /// </summary>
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
