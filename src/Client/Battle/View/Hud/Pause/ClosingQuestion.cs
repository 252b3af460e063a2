namespace Yorunami.Client;

/// <summary>
/// Who closes the window in a fight gives it up, and is asked first; only one against one counts for nothing. Closing it once
/// more is an answer too, once that can have been read. The fight waits for the answer; a match can't. Once the result is known
/// there is nothing to ask.
/// </summary>
public static class ClosingQuestion
{
    /// <summary>What the server hasn't taken by then is handed in after the next login.</summary>
    private const double SecondsToReport = 2;

    // A restart of the game ends it.
    private static readonly PerHost<Routine?> Closing = new();

    // Also by the pause menu, which offers to retire.
    private static bool IsAsked => !MessageBoxManage.IsNUll && MessageBoxManage.GetInstance().showData?.enterCallBack is { } yes
        && (yes == Close || yes.Target is BattleStoryMenu);

    private static bool HasWon => BattleManage.GetInstance() is { IsVictoryDue: true };

    // Who has just paid for a revival goes on.
    private static bool HasResult => BattleManage.GetInstance() is { HasResult: true }
        && SceneConstant.networkController.Get<BattleReliveApi>() == null;

    // Those of the tutorial and of practice have cost nothing, and are known by their scene.
    private static bool IsFightOpen => FightUnderWay.GetInstance().IsOpen
        || (SceneConstant.sceneController is { sceneConstant: SceneEnum.Battle } && !HasResult);

    // The tutorial begins its own again all the same.
    private static bool IsDecided => (HasWon || HasResult) && !DataManage.Player.isTutorial;

    private static string Words => PvpMatching.IsInMatch
        ? PvpMatching.IsPairs ? "closeInMatch" : "closeInDuel"
        : DataManage.Player.isTutorial ? "closeInGuide" : "closeInFight";

    /// <summary>True keeps the window open for now.</summary>
    /// <param name="isRepeated">It comes before anybody can have read the question.</param>
    public static bool HoldsWindow(bool isRepeated)
    {
        if (Closing.Value is { IsDone: false } || (IsAsked && isRepeated)) return true;
        if (IsDecided || IsAsked) return ReportFirst();

        // Another box has perhaps only just come up.
        if (!MessageBoxManage.IsIdle) return isRepeated;
        if (!IsFightOpen) return false;

        var question = new MessageBoxData
        {
            msg = LanguageManager.Get(Words),
            enterLabel = LanguageManager.Get("closeInFightDeed"),
            cancelLabel = LanguageManager.Get("pauseGoOn"),
            enterCallBack = Close,
            hasHeadline = true,
            isDanger = true,

            // Somebody may be speaking, and their words would cover it.
            isService = true,
        };
        question.Show();
        SceneConstant.routineHost.StartRoutine(HoldFight(question));
        return true;
    }

    private static void Close()
    {
        if (!ReportFirst()) Device.Quit();
    }

    // A fight that isn't won is given up. A match goes on, and the server sees who has gone.
    private static bool ReportFirst()
    {
        if (HasWon || !BattleData.GetInstance().isPVP) FightResultApi.Keep(HasWon);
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

    // During a title nothing can be paused yet, and what can't be paused may be won or over without an answer.
    private static IEnumerable<Wait> HoldFight(MessageBoxData question)
    {
        var wasPaused = BattleUIManage.instance is { Menu.IsOpen: true };
        while (IsFightOpen && !IsDecided && !question.Ended.IsDone)
        {
            BattleUIManage.instance?.Menu.Open();
            yield return Wait.NextFrame;
        }

        question.Close();
        if (!wasPaused) BattleUIManage.instance?.Menu.Close();
    }
}
