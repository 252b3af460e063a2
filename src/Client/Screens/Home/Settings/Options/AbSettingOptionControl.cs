namespace Yorunami.Client;

/// <summary>Offers the download of the story's voices, or of what is still missing of them.</summary>
public sealed class AbSettingOptionControl : Component
{
    private const int MebibyteBits = 20;

    [Wired] public Button _btn = null!;
    [Wired] public Text _btnLabel = null!, _sizeLabel = null!;

    // Compared in bytes: a download that lacks less than a mebibyte isn't finished.
    public void Refresh(long totalBytes, long presentBytes)
    {
        var isComplete = presentBytes >= totalBytes;
        _sizeLabel.Value = totalBytes == 0 ? "" : LanguageManager.Get("yuyinxiazai5", Math.Max(totalBytes >> MebibyteBits, 1));
        _btnLabel.Value =
            LanguageManager.Get(isComplete ? "yuyinxiazai11" : presentBytes == 0 ? "yuyinxiazai9" : "yuyinxiazai12");
        _btn.AllowIf(!isComplete, LanguageManager.Get("settingVoicesPresent"));
    }

    protected override void OnEnabled() =>
        Refresh(ResFileVersionInfoManage.totalNovraSoundFileSize, ResFileVersionInfoManage.curNovraSoundFileSize);

    private void ClickBtn() => Offers.Question("yuyinxiazai10", Download).Show();

    private static void Download()
    {
        SceneConstant.sceneController.SetmIsExternalProgress(true);
        GameInitializationLogic.GameDonwloadNovraSound();
    }
}
