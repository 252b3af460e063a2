namespace Yorunami.Client;

/// <summary>Victory or defeat in large letters over the stage, with one line about the battle.</summary>
public sealed class EndingBanner : Component
{
    /// <summary>When the two openings are over.</summary>
    public const float VictorySeconds = 1.7f, DefeatSeconds = 0.8f;

    /// <summary>When the two pieces have died away; their files ring on into silence.</summary>
    private const float FanfareSeconds = 5.65f, LamentSeconds = 7.9f;

    private const float AsideSeconds = 0.3f, AsideScale = 0.3f;

    [Wired] public SceneObject won = null!, lost = null!, plate = null!;

    /// <summary>Over the stage after a defeat, also while its result is awaited.</summary>
    [Wired] public SceneObject gloom = null!;

    [Wired] public Transform winImg = null!, loseImg = null!;
    [Wired] public Text lostTitle = null!, summary = null!;

    /// <summary>All but the letters.</summary>
    [Wired] public List<AlphaGroup> trimmings = [];

    public void Show(bool isWin, string line, bool isTimeOver = false, bool isSilent = false)
    {
        BattleUIManage.instance?.HideAllUI();
        HomeTalk.GetInstance().AfterBattle(isWin);
        won.SetActive(isWin);
        lost.SetActive(!isWin);
        gloom.SetActive(!isWin);
        plate.SetActive(line != "");
        summary.Value = line;
        lostTitle.Value = LanguageManager.Get(isTimeOver ? "endingTimeUp" : "endingLost");
        if (!isSilent) StartRoutine(Music(isWin));
    }

    /// <summary>The ending's piece, and the one that follows it.</summary>
    public static IEnumerable<Wait> Music(bool isWin)
    {
        BattleSounds.Play(isWin ? BattleSounds.VictoryMusic : BattleSounds.DefeatMusic);
        yield return Wait.Seconds(isWin ? FanfareSeconds : LamentSeconds);

        // A quick player is in the winning scene by then, which has music of its own.
        yield return Wait.Until(() => NovraManager.Instance is not { IsPlaying: true });
        BattleSounds.Play(isWin ? BattleSounds.ResultMusic : BattleSounds.NextTryMusic);
    }

    /// <summary>The letters shrink to a stamp at that place, and the rest fades.</summary>
    public void StepAside(Transform place, float scale = AsideScale)
    {
        var letters = won.ActiveSelf ? winImg : loseImg;
        letters.TweenPosition(place.Position, AsideSeconds);
        letters.TweenScale(scale, AsideSeconds);
        foreach (var part in trimmings) part.TweenAlpha(0, AsideSeconds).OnComplete(() => part.Owner.SetActive(false));

        // The opening would play again whenever the screen comes back from beneath another.
        Delay(() => (won.ActiveSelf ? won : lost).Get<Animator>()!.Enabled = false, AsideSeconds);
    }
}
