namespace Yorunami.Client;

/// <summary>
/// Asks the player before the window is closed in the middle of a fight, because that gives the fight up. Closing the window
/// again means yes, once the player has had time to read the question. A fight that has been decided needs no question.
/// </summary>
public static class ClosingQuestion
{
    // How long the program waits at most for the server to take the result. If the server takes longer, the result is handed in
    // after the next login.
    private const double SecondsToReport = 2;

    private static readonly PerHost<Routine?> Closing = new();

    // The pause menu and the defeat panel ask the same question.
    private static bool IsAsked =>
        !MessageBoxManage.IsNUll && MessageBoxManage.GetInstance().showData is { asksToGiveUpFight: true };

    private static bool IsRead => MessageBoxManage.GetInstance().Box is not { IsNew: true };

    private static FightUnderWay Fight => FightUnderWay.GetInstance();

    private static bool WouldLoseFight
    {
        get
        {
            if (Fight.IsOpen) return true;

            // Fights of the tutorial and matches of one against one cost nothing and have no number. If the battle's scene is
            // open, the player is in such a fight.
            var isInUncountedFight =
                Fight.Number is null && SceneConstant.sceneController is { sceneConstant: SceneEnum.Battle };
            if (!isInUncountedFight) return false;

            // In the very first battle the player is asked even after the victory. The victory is saved only when the treasures
            // are shown, and would be lost if the window closed earlier.
            if (IsInFirstBattle) return true;

            var isDecided = BattleManage.GetInstance() is { IsResultAnnounced: true };
            return !isDecided;
        }
    }

    private static bool IsInFirstBattle => TutorialViewController.Inst.curStep is TutorialViewController.MType.battleTutorial;

    private static string QuestionKey
    {
        get
        {
            if (PvpMatching.IsInMatch) return PvpMatching.IsPairs ? "closeInMatch" : "closeInDuel";
            if (!DataManage.Player.isTutorial) return "closeInFight";
            return IsInFirstBattle ? "closeInFirstFight" : "closeInGuide";
        }
    }

    /// <summary>
    /// Called when the player closes the window. Returns whether it has to stay open for now: for the question, or until the
    /// server has taken the result.
    /// </summary>
    public static bool HoldWindow()
    {
        if (Closing.Value is { IsDone: false }) return true;

        if (IsAsked)
        {
            if (!IsRead) return true;
            return GiveUp();
        }

        if (Fight.IsDecided) return HandInFirst();

        if (!WouldLoseFight) return false;

        // The question would have to wait until the player has closed the message box that is open. So the window closes at once
        // instead. A quest, a raid or an arena fight then has no result, and the player gets back what it has cost.
        if (!MessageBoxManage.IsIdle) return false;

        new MessageBoxData
        {
            msg = LanguageManager.Get(QuestionKey),
            enterLabel = LanguageManager.Get("closeInFightDeed"),
            cancelLabel = LanguageManager.Get("pauseGoOn"),
            enterCallBack = Close,
            hasHeadline = true,
            isDanger = true,
            asksToGiveUpFight = true,

            // This lets the question lie over a scene of the story, too.
            isService = true,

            // While the question is open, a live match may end, or the server may refuse a fight that has just been started. Then
            // the question closes.
            isMoot = static () => !WouldLoseFight,
        }.Show();
        return true;
    }

    private static void Close()
    {
        var isHeld = GiveUp();
        if (!isHeld) Device.Quit();
    }

    // Returns whether the window has to stay open for the result. A live match has no result yet: the server sees that the player
    // has left, and the match goes on.
    private static bool GiveUp()
    {
        if (!BattleData.GetInstance().isPVP) Fight.Decide(isWin: false);
        return HandInFirst();
    }

    // If the server hasn't got all results yet, this begins to hand them in, and returns true. The program ends after that.
    private static bool HandInFirst()
    {
        if (FightResultApi.HandIn() is not { } report) return false;
        Closing.Value = SceneConstant.routineHost.StartRoutine(CloseOnceReported(report));
        return true;
    }

    private static IEnumerable<Wait> CloseOnceReported(FightResultApi report)
    {
        var end = Clock.RealTime + SecondsToReport;
        yield return Wait.Until(() => report.IsDone || Clock.RealTime >= end);
        Device.Quit();
    }
}
