namespace Yorunami.Client;

/// <summary>
/// A victory counts once it is reported, which is seconds after the last blow. What would end the game in between waits for that.
/// </summary>
public static class DueVictory
{
    private const float ReportSeconds = 0.2f, Haste = 5;

    /// <summary>The last blow has fallen, and its result is still to be announced.</summary>
    public static bool IsToCome => BattleManage.GetInstance() is { IsVictoryDue: true } && !DataManage.Player.isTutorial;

    private static bool IsBeingReported =>
        BattleManage.GetInstance() is { HasResult: true } && NoReturnSendServiceAPI.AreAnyAwaited;

    /// <summary>Brings it home, if there is one, and only then goes on.</summary>
    /// <returns>False where there is nothing to wait for.</returns>
    public static bool Precedes(Action next)
    {
        if (!IsToCome && !IsBeingReported) return false;
        SceneConstant.routineHost.StartRoutine(BringHome(next));
        return true;
    }

    private static IEnumerable<Wait> BringHome(Action next)
    {
        while (IsToCome)
        {
            // The last blow and the cheers take five seconds, in which the game would seem to hang.
            BattleUIManage.instance?.Menu.Close();
            Clock.Scale = Haste;
            yield return Wait.NextFrame;
        }

        // Where the report fails, the game goes on, and at its own pace.
        Clock.Scale = 1;

        // The report leaves a moment after the announcement.
        do yield return Wait.UnscaledSeconds(ReportSeconds);
        while (IsBeingReported);
        next();
    }
}
