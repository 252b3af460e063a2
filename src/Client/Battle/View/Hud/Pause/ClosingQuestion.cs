namespace Yorunami.Client;

/// <summary>
/// Who closes the window in a fight loses it, and is asked first; only one against one counts for nothing. Closing it once more
/// is an answer too, once that can have been read. The fight waits for the answer; a match can't. One that is won already only
/// has to be reported first.
/// </summary>
public static class ClosingQuestion
{
    // A fight is paid for before its scene is loaded, and reported once its result has been announced.
    private static bool IsFightOpen =>
        SceneConstant.sceneController is { sceneConstant: SceneEnum.Battle }
        && BattleManage.GetInstance() is not { HasResult: true };

    // Who retires from a raid keeps the damage done, and the pause menu says so.
    private static string Words => BattleData.GetInstance() switch
    {
        { isPVP: true } => PvpMatching.IsPairs ? "closeInMatch" : "closeInDuel",
        { isRaid: true } => "closeInRaid",
        _ => DataManage.Player.isTutorial ? "closeInGuide" : "closeInFight",
    };

    /// <summary>True keeps the window open for now.</summary>
    /// <param name="isRepeated">It comes before anybody can have read the question.</param>
    public static bool HoldsWindow(bool isRepeated)
    {
        if (!MessageBoxManage.IsIdle) return isRepeated;
        if (DueVictory.Precedes(CloseUnlessSomethingIsWrong)) return true;
        if (!IsFightOpen) return false;

        var question = new MessageBoxData
        {
            msg = LanguageManager.Get(Words),
            enterLabel = LanguageManager.Get("closeInFightDeed"),
            cancelLabel = LanguageManager.Get("pauseGoOn"),
            enterCallBack = Device.Quit,
            hasHeadline = true,
            isDanger = true,

            // Somebody may be speaking, and their words would cover it.
            isService = true,
        };
        question.Show();
        SceneConstant.routineHost.StartRoutine(HoldFight(question));
        return true;
    }

    private static void CloseUnlessSomethingIsWrong()
    {
        if (!IsFightOpen && MessageBoxManage.IsIdle) Device.Quit();
    }

    // During a title nothing can be paused yet, and what can't be paused may be won or over without an answer.
    private static IEnumerable<Wait> HoldFight(MessageBoxData question)
    {
        var wasPaused = BattleUIManage.instance is { Menu.IsOpen: true };
        while (IsFightOpen && !DueVictory.IsToCome && !question.Ended.IsDone)
        {
            BattleUIManage.instance?.Menu.Open();
            yield return Wait.NextFrame;
        }

        question.Close();
        if (!wasPaused) BattleUIManage.instance?.Menu.Close();
    }
}
