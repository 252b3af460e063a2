namespace Yorunami.Client;

public sealed class RegisterApi : ServiceAPI
{
    private const int NoSns = -1;

    public void RequestRegister(string name, int sex, int snsType = NoSns, string snsID = "", string snsURl = "")
    {
        isMerge = true; // The login follows at once.
        checkNewDay = false;
        var hasSns = snsType != NoSns;
        Launch(
            ApiPaths.PLAYER_REGISTER,
            ("name", name), ("platform", UpdateInfoManager.platForm), ("deviceToken", Device.Id), ("gender", sex),
            ("snsType", hasSns ? snsType : null), ("snsId", hasSns ? snsID : null), ("iconUrl", hasSns ? snsURl : null));
    }

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        // A taken name is no error: an ordinary message tells the player of it.
        if (responseModel.code == ApiInfoCode.CODE_004) RefuseWith(LanguageManager.Get(ApiInfoCode.CODE_004));
        else base.APIInfoCodeCheck(responseModel);
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        StartingVolumes.Store(keepChosen: false);

        var player = DataManage.GetInstance().playerData!;
        Cookies.GetInstance().CreateUserLocalCache(player.playerId, player.verificationCode);
        player.tutorialStep = TutorialViewController.GetInitStep();

        // The player is registered by now, so the game goes on even if this is refused.
        SceneConstant.UIContainer.Ask<SetTutorialStepApi>(saving => saving.SetTutorialStep(player.tutorialStep))
            .Then(Complete).Refused(Complete);
    }

    private static void Complete() => EngineEventManager.Post(EngineEventType.REGISTER_COMPLETE_EVENT);
}
