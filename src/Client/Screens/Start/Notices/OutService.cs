namespace Yorunami.Client;

/// <summary>The screen that says that the game's service has ended. The player can only quit there.</summary>
[NoWayIn("It waits for the day that the service ends")]
public sealed class OutService : GameView
{
    [Wired] public Button btnAgree = null!;
    [Wired] public Text textTittle = null!, textContent = null!, textEnd = null!;

    public static void ExitGame() => Device.Quit();

    public void onClickAgree()
    {
        MessageBoxManage.ShowTwoButtonPopup(
            LanguageManager.Get("yaojieshuma?"), ExitGame, LanguageManager.Get("jieshu"), needsReading: true);
        UiSound.Select();
    }

    protected override void OnStart()
    {
        btnAgree.Clicked.Add(onClickAgree);
        textTittle.Value = LanguageManager.Get("weihu");
        textEnd.Value = LanguageManager.Get("jieshu");
    }
}
