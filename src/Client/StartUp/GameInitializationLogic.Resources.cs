namespace Yorunami.Client;

public sealed partial class GameInitializationLogic
{
    private static bool IsAtTutorialStart => Cookies.GetInstance().IsFirstBattleBegin();

    /// <summary>Loads the main scene behind the loading screen. The scene is shown when the start-up has finished.</summary>
    public static void ShowLoading(EMTipsType tipsType)
    {
        // The music of the start-up plays on during a download, and ends when there is nothing to download.
        if (tipsType == EMTipsType.GAME_START_LOAD_DATA) Boot.CloseBGM();
        else Boot.OpenBGM();
        SceneConstant.sceneController.Load(SceneEnum.Main, tipsType, isExternalProgress: true);
    }

    private void CheckResourceVersion(GameVersion version)
    {
        if (!version.resourcesUpdate && resFileVersionInfoManage.CheckExistsResFileVersionInfoFile()) CheckResourceFiles();
        else if (Cookies.GetInstance().IsNewUser()) UpdateResources();
        else AnnounceDownload(version.resourcesUpdate ? "geng_xin_ziyuan" : "dataAgain");
    }

    private void AnnounceDownload(string reasonKey)
    {
        var box = MessageBoxData.Unavoidable(LanguageManager.Get(reasonKey), UpdateResources);
        box.isShowCommonBg = true;
        box.Show();
    }

    private void UpdateResources() => StartRoutine(FetchManifest());

    private IEnumerable<Wait> FetchManifest()
    {
        // This ends only when the manifest is stored. Until then it asks the player to try again.
        yield return Wait.For(resFileVersionInfoManage.CheckResFileVersionFile());
        CheckResourceFiles();
    }

    private void CheckResourceFiles()
    {
        var tutorialOnly = IsAtTutorialStart;
        var isDue = resFileVersionInfoManage.CheckIsUpdate(tutorialOnly);
        var download = tutorialOnly ? EMTipsType.GAME_TUTORIAL_DOWNLOAD : EMTipsType.GAME_UPDATE_DOWNLOAD;
        ShowLoading(isDue ? download : EMTipsType.GAME_START_LOAD_DATA);
        step = isDue ? GameInitStep.DownLoadResources : GameInitStep.InitGameResources;
    }

    private IEnumerable<Wait> DownLoadResources() => Download(IsAtTutorialStart, () => StartRoutine(DownloadResetInitLoadCSV()));

    // The tables that the loading screen needs are loaded again, since the download may have changed them.
    private IEnumerable<Wait> DownloadResetInitLoadCSV()
    {
        yield return Wait.For(ResoucesManage.InitLoadCSV());
        step = GameInitStep.InitGameResources;
    }

    private IEnumerable<Wait> InitGameResources()
    {
        yield return Wait.For(ShowLoadingOverPresentScene(EMTipsType.GAME_START_LOAD_DATA));
        foreach (var file in resFileVersionInfoManage.CheckInitGameFile().Where(file => file.isAssetBundle))
            yield return Wait.For(ResoucesManage.LoadAssetBundleCoroutine(file.resFileType, file.fileName));
        step = GameInitStep.InitNetwork;
    }

    private IEnumerable<Wait> FirstAllDonwload()
    {
        ShowLoading(EMTipsType.GAME_FIRST_ALL_DOWNLOAD);

        // The old scene is still there. If the download asked the player something now, the question would disappear together
        // with the old scene.
        yield return Wait.Until(() => !SceneConstant.sceneController.IsLeavingScene);
        yield return Wait.For(Download(tutorialOnly: false, FirstAllDonwloadComplete));
    }

    private void FirstAllDonwloadComplete()
    {
        step = GameInitStep.Finish;

        // The server was already told this step before the download, at the end of the tutorial's first battle. It is told again,
        // in case it refused the first request.
        SceneConstant.UIContainer.Ask<SetTutorialStepApi>(
            request => request.SetTutorialStep(TutorialViewController.Inst.curStepInt));
    }

    private IEnumerable<Wait> DonwloadNovraSound()
    {
        yield return Wait.For(ShowLoadingOverPresentScene(EMTipsType.GAME_SOUND_DOWNLOAD));
        yield return Wait.For(Download(tutorialOnly: false, () => step = GameInitStep.Finish));
    }

    private static IEnumerable<Wait> ShowLoadingOverPresentScene(EMTipsType tipsType) =>
        SceneConstant.changeSceneLoading.StartLoading(tipsType, isSceneChange: false);

    private IEnumerable<Wait> Download(bool tutorialOnly, Action complete) =>
        resFileVersionInfoManage.UpdateResources(tutorialOnly, DownloadProgress, complete);

    // At 100 % the scene would be shown, although the start-up hasn't finished yet. So the bar stops at 99 % here.
    private static void DownloadProgress(int progress, string text) =>
        SceneConstant.sceneController.ChangeSceneInitDataProgress((int)(progress * 0.99), text);
}
