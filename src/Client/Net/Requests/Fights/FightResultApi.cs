namespace Yorunami.Client;

/// <summary>Hands in a result that no screen will show.</summary>
public sealed class FightResultApi : ServiceAPI
{
    /// <summary>The fights on whose results the server has failed before.</summary>
    private static readonly PerHost<HashSet<string?>> Failed = new(() => []);

    private FightResult handedIn = null!;

    // The next fight isn't begun before it.
    internal override int Precedence => 1;

    /// <returns>The one that is answered last; none if there is nothing to hand in.</returns>
    public static FightResultApi? HandIn() => FightResult.Kept.ToList().ConvertAll(
        result => SceneConstant.networkController.Ask<FightResultApi>(request => request.Request(result))).LastOrDefault();

    public void Request(FightResult result)
    {
        needLoadingView = checkNewDay = false;
        (handedIn = result).SendBy(this);
    }

    /// <summary>
    /// Nobody waits for it. What can't be taken now is handed in again; but one on which the server fails each time would bar every
    /// further fight, and so its price comes back instead.
    /// </summary>
    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code == ApiInfoCode.SUCCESS) Grant(responseModel);
        if (responseModel.code == ApiInfoCode.ServerFailure && !Failed.Value.Add(handedIn.Fight))
            FightUnderWay.GetInstance().End(handedIn.Fight);
    }

    /// <summary>What follows a result follows it also now.</summary>
    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (reuqest.Path == ApiPaths.ARENA_BATTLE_END) ArenaBattleEndApi.TakeResult(responseModel);
        if (responseModel.API_INFO.Object("battleEnd") is { } end && end.Has("firstClearRewards"))
        {
            if (MasterDataManage.GetMasterData<MQuest>(end.Int("questId", 0)) is { } quest) ChosenStoryQuest.Of(quest).NoteFirstClear();
            GlobalEvent.inst.Dispatch(GlobalEventType.FirstClear);
        }

        Toast.Show(LanguageManager.Get("lateResultTaken"));
    }
}
