namespace Yorunami.Client;

/// <summary>The button in the options that downloads the voices of the story, or those that are still missing.</summary>
public sealed class AbSettingOptionControl : Component
{
    private const long Mebibyte = 1024 * 1024;

    [Wired] public Button _btn = null!;
    [Wired] public Text _btnLabel = null!, _sizeLabel = null!;

    /// <param name="totalBytes">The size of all voices, or 0 if none has to be downloaded.</param>
    public void Refresh(long totalBytes, long presentBytes)
    {
        // This must not compare mebibytes. Otherwise a download would count as complete when less than one is missing.
        var isComplete = presentBytes >= totalBytes;
        _sizeLabel.Value = totalBytes == 0 ? "" : LanguageManager.Get("yuyinxiazai5", Math.Max(totalBytes / Mebibyte, 1));
        _btnLabel.Value = LanguageManager.Get(LabelOf(isComplete, hasBegun: presentBytes > 0));
        _btn.AllowIf(!isComplete, LanguageManager.Get("settingVoicesPresent"));
    }

    protected override void OnEnabled() =>
        Refresh(ResFileVersionInfoManage.totalNovraSoundFileSize, ResFileVersionInfoManage.curNovraSoundFileSize);

    private static string LabelOf(bool isComplete, bool hasBegun)
    {
        if (isComplete) return "yuyinxiazai11";
        return hasBegun ? "yuyinxiazai12" : "yuyinxiazai9";
    }

    private void ClickBtn() => Offers.Question("yuyinxiazai10", Download).Show();

    private static void Download()
    {
        // From now on the download moves the loading bar.
        SceneConstant.sceneController.SetmIsExternalProgress(true);
        GameInitializationLogic.GameDonwloadNovraSound();
    }
}
