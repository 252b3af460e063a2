namespace Yorunami.Client;

/// <summary>
/// Who closes the window in a fight gives it up, and is asked first; only one against one counts for nothing. Closing it once
/// more is an answer too, once that can have been read. Once the result counts there is nothing to ask.
/// </summary>
public static class ClosingQuestion
{
    /// <summary>What the server hasn't taken by then is handed in after the next login.</summary>
    private const double SecondsToReport = 2;

    // A restart of the game ends it.
    private static readonly PerHost<Routine?> Closing = new();

    // Also by the pause menu and the defeat panel, which offer to retire.
    private static bool IsAsked => !MessageBoxManage.IsNUll && MessageBoxManage.GetInstance().showData is { isDanger: true } asked
        && (asked.enterCallBack == Close || asked.enterCallBack?.Target is BattleStoryMenu or BattleStoryLose);

    private static bool IsRead => MessageBoxManage.GetInstance().Box is not { IsNew: true };

    private static FightUnderWay Fight => FightUnderWay.GetInstance();

    // Those of the tutorial and of practice have cost nothing, and are known by their scene.
    private static bool IsFightOpen => Fight.IsOpen
        || (Fight.Number is null && SceneConstant.sceneController is { sceneConstant: SceneEnum.Battle }
            && (BattleManage.GetInstance() is not { HasResult: true } || IsInFirstBattle));

    // Its victory counts only from the treasures on.
    private static bool IsInFirstBattle => TutorialViewController.Inst.curStep is TutorialViewController.MType.battleTutorial;

    private static string Words => PvpMatching.IsInMatch
        ? PvpMatching.IsPairs ? "closeInMatch" : "closeInDuel"
        : !DataManage.Player.isTutorial ? "closeInFight" : IsInFirstBattle ? "closeInFirstFight" : "closeInGuide";

    /// <summary>True keeps the window open for now.</summary>
    public static bool HoldsWindow()
    {
        if (Closing.Value is { IsDone: false } || (IsAsked && !IsRead)) return true;
        if (IsAsked) return GiveUp();
        if (Fight.IsDecided) return HandInFirst();

        // Closed at another box, the fight is torn off.
        if (!IsFightOpen || !MessageBoxManage.IsIdle) return false;

        new MessageBoxData
        {
            msg = LanguageManager.Get(Words),
            enterLabel = LanguageManager.Get("closeInFightDeed"),
            cancelLabel = LanguageManager.Get("pauseGoOn"),
            enterCallBack = Close,
            hasHeadline = true,
            isDanger = true,

            // Somebody may be speaking, and their words would cover it.
            isService = true,

            // A match runs on and may end meanwhile, and a start may be refused.
            isMoot = static () => !IsFightOpen,
        }.Show();
        return true;
    }

    private static void Close()
    {
        if (!GiveUp()) Device.Quit();
    }

    // A match goes on, and the server sees who has gone.
    private static bool GiveUp()
    {
        if (!BattleData.GetInstance().isPVP) Fight.Decide(isWin: false);
        return HandInFirst();
    }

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
