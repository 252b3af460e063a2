namespace Yorunami.Client;

/// <summary>Victory or defeat in large letters over the stage, with one line about the battle.</summary>
public sealed class EndingBanner : Component
{
    [Wired] public SceneObject won = null!, lost = null!, plate = null!;
    [Wired] public Text lostTitle = null!, summary = null!;

    public void Show(bool isWin, string line, bool isTimeOver = false)
    {
        BattleUIManage.instance?.HideAllUI();
        won.SetActive(isWin);
        lost.SetActive(!isWin);
        plate.SetActive(line != "");
        summary.Value = line;
        lostTitle.Value = LanguageManager.Get(isTimeOver ? "endingTimeUp" : "endingLost");
        BattleSounds.Play(isWin ? BattleSounds.VictoryMusic : BattleSounds.DefeatMusic);
    }
}
