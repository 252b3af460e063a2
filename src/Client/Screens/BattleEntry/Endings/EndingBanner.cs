namespace Yorunami.Client;

/// <summary>Announces victory or defeat in large letters over the stage, with one line about the battle.</summary>
public sealed class EndingBanner : Component
{
    /// <summary>How long the banner's opening takes after a victory and after a defeat.</summary>
    public const float VictorySeconds = 1.7f, DefeatSeconds = 0.8f;

    // After so many seconds the music of the victory and of the defeat has died away. The files themselves are longer.
    private const float FanfareSeconds = 5.65f, LamentSeconds = 7.9f;

    private const float AsideSeconds = 0.3f, AsideScale = 0.3f;

    [Wired] public SceneObject won = null!, lost = null!, plate = null!;

    /// <summary>
    /// The shade over the stage after a defeat. It is shown already while the game waits for the server's answer.
    /// </summary>
    [Wired] public SceneObject gloom = null!;

    [Wired] public Transform winImg = null!, loseImg = null!;
    [Wired] public Text lostTitle = null!, summary = null!;

    /// <summary>All parts of the banner but its letters.</summary>
    [Wired] public List<AlphaGroup> trimmings = [];

    public void Show(bool isWin, string line, bool isTimeOver = false, bool isSilent = false)
    {
        BattleUIManage.instance?.HideAllUI();

        // After a victory, the unit on the home screen praises the player.
        HomeTalk.GetInstance().AfterBattle(isWin);
        won.SetActive(isWin);
        lost.SetActive(!isWin);
        gloom.SetActive(!isWin);
        plate.SetActive(line != "");
        summary.Value = line;
        lostTitle.Value = LanguageManager.Get(isTimeOver ? "endingTimeUp" : "endingLost");
        if (!isSilent) StartRoutine(PlayMusic(isWin));
    }

    public static IEnumerable<Wait> PlayMusic(bool isWin)
    {
        BattleSounds.Play(isWin ? BattleSounds.VictoryMusic : BattleSounds.DefeatMusic);
        yield return Wait.Seconds(isWin ? FanfareSeconds : LamentSeconds);

        // By now a quick player may be reading the scene that follows a victory. It has music of its own.
        yield return Wait.Until(() => NovraManager.Instance is not { IsPlaying: true });
        BattleSounds.Play(isWin ? BattleSounds.ResultMusic : BattleSounds.NextTryMusic);
    }

    public void StepAside(Transform place, float scale = AsideScale)
    {
        var letters = won.ActiveSelf ? winImg : loseImg;
        letters.TweenPosition(place.Position, AsideSeconds);
        letters.TweenScale(scale, AsideSeconds);
        foreach (var part in trimmings) part.TweenAlpha(0, AsideSeconds).OnComplete(() => part.Owner.SetActive(false));

        Delay(StopOpening, AsideSeconds);
    }

    // Without this, the banner would open again whenever the screen is shown again.
    private void StopOpening()
    {
        var opened = won.ActiveSelf ? won : lost;
        opened.Get<Animator>()!.Enabled = false;
    }
}
