namespace Yorunami.Client;

/// <summary>
/// Reports the result of an earlier fight, which is still stored on the device because the server hasn't accepted it yet. No
/// screen shows the result any more.
/// </summary>
public sealed class FightResultApi : ServiceAPI
{
    private static readonly PerHost<HashSet<string?>> FailedFights = new(() => []);

    private FightResult handedIn = null!;

    // The server doesn't start the next fight before it has this result. So only the login is sent before the result.
    internal override Urgency Urgency => Urgency.EarlierFightResult;

    /// <summary>
    /// Sends a request for each result that is stored on the device. Returns the last of these requests, which is also
    /// answered last, or null if no result is stored.
    /// </summary>
    public static FightResultApi? HandIn()
    {
        FightResultApi? last = null;
        foreach (var result in FightResult.Kept)
            last = SceneConstant.networkController.Ask<FightResultApi>(request => request.Request(result));
        return last;
    }

    public void Request(FightResult result)
    {
        needLoadingView = false;
        handedIn = result;
        result.SendBy(this);
    }

    // A refusal has no message and no further steps, because nobody is waiting for it. FightResult.SendBy has already removed
    // the refused result, or keeps it for later.
    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code == ApiInfoCode.SUCCESS) Grant(responseModel);
        else if (responseModel.code == ApiInfoCode.ServerFailure) GiveUpAtSecondFailure();
    }

    // A result that is never accepted would keep the player from every further fight. When it is given up, the server returns
    // what the fight has cost.
    private void GiveUpAtSecondFailure()
    {
        var isFirstFailure = FailedFights.Value.Add(handedIn.Fight);
        if (!isFirstFailure) FightUnderWay.GetInstance().End(handedIn.Fight);
    }

    // Does what the result screens would have done.
    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        if (reuqest.Path == ApiPaths.ARENA_BATTLE_END) ArenaBattleEndApi.TakeResult(responseModel);
        if (responseModel.API_INFO.Object("battleEnd") is { } end && end.Has("firstClearRewards"))
        {
            var quest = MasterDataManage.GetMasterData<MQuest>(end.Int("questId", 0));
            if (quest is not null) ChosenStoryQuest.Of(quest).NoteFirstClear();
            GlobalEvent.inst.Dispatch(GlobalEventType.FirstClear);
        }

        Toast.Show(LanguageManager.Get("lateResultTaken"));
    }
}
