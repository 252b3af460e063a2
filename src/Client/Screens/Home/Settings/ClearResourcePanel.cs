namespace Yorunami.Client;

/// <summary>Deletes all that was downloaded and quits, so that the next start fetches it again. The account stays.</summary>
public sealed class ClearResourcePanel : PopupView
{
    [Wired] public Text msgTxt = null!, enterBtnTxt = null!, cancelBtnTxt = null!;

    public static void OnQuitAppEvent() => Device.Quit();

    // The game can't go on without its files, so the back key quits too.
    public void OnEnterClearEvent()
    {
        // Heard now, the sound is still in memory for the last box's button.
        UiSound.Tap();
        MessageBoxData.Unavoidable(LanguageManager.Get("appjijiangguanbi"), OnQuitAppEvent).Show();
        ResFileVersionInfoManage.DeleteFileVersionInfo();
        var bundles = FileManage.PathFormat("AssetBundle");
        if (FileManage.DirectoryExists(bundles)) FileManage.DeleteDirectory(bundles);
    }

    public void OnCancelEvent() => Close();

    protected override void OnStart()
    {
        msgTxt.Value = LanguageManager.Get("qinliziyuantishiyu");
        enterBtnTxt.Value = LanguageManager.Get("shi");
        cancelBtnTxt.Value = LanguageManager.Get("bushi");
    }
}
