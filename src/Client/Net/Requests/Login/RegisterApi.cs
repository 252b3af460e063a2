namespace Yorunami.Client;

public sealed class RegisterApi : ServiceAPI
{
    private const int Platform = 2, NoSns = -1;

    public delegate void DelegateCallBackFun();

    /// <summary>Runs after any failure code.</summary>
    public DelegateCallBackFun? fieldCallBack { get; set; }

    public void RequestRegister(string name, int sex, int snsType = NoSns, string snsID = "", string snsURl = "")
    {
        isMerge = true;
        checkNewDay = false;
        Launch(ApiPaths.PLAYER_REGISTER, ("name", name), ("platform", Platform), ("deviceToken", Device.Id), ("gender", sex));
        if (snsType == NoSns) return;
        reuqest.Parameters.Add("snsType", snsType);
        reuqest.Parameters.Add("snsId", snsID);
        reuqest.Parameters.Add("iconUrl", snsURl);
    }

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code == ApiInfoCode.CODE_004) MessageBoxManage.Tell(ApiInfoCode.CODE_004);
        else base.APIInfoCodeCheck(responseModel);
        if (responseModel.code != ApiInfoCode.SUCCESS) fieldCallBack?.Invoke();
    }

    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        StartingVolumes.Store(keepChosen: false);
        var player = DataManage.GetInstance().playerData!;
        Cookies.GetInstance().CreateUserLocalCache(player.playerId, player.verificationCode);
        player.tutorialStep = TutorialViewController.GetInitStep();

        var saving = SceneConstant.UIContainer.Add<SetTutorialStepApi>();
        saving.SetTutorialStep(player.tutorialStep);

        // The account exists whatever becomes of the step, and the server starts it at the same one.
        (saving.callBack, saving.Refused) = (Complete, Complete);
    }

    private static void Complete() => EngineEventManager.Post(EngineEventType.REGISTER_COMPLETE_EVENT);
}
