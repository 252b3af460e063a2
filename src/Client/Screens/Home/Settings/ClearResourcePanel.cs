namespace Yorunami.Client;

/// <summary>
/// A popup that deletes all downloaded files and then quits the game. The next start downloads them again. The account stays.
/// </summary>
public sealed class ClearResourcePanel : PopupView
{
    [Wired] public Text msgTxt = null!, enterBtnTxt = null!, cancelBtnTxt = null!;

    public static void OnQuitAppEvent() => Device.Quit();

    public void OnEnterClearEvent()
    {
        // This also loads the sound, which the button of the message box needs when the files are gone.
        UiSound.Tap();

        // The game can't go on without its files, so the box quits however the player closes it.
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
