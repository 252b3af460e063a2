namespace Yorunami.Client;

/// <summary>
/// The fight that the player has paid for, from the request that starts it until the server has answered its result. It says
/// which result to report, and what the player would lose by closing the window.
/// </summary>
public sealed class FightUnderWay : AbsSingleBase<FightUnderWay>
{
    private ServiceAPI? startRequest;
    private Func<bool, FightResult>? makeResult;
    private bool? isWon;

    /// <summary>
    /// The number that the server has given the fight. It is null if there is no fight, or if the fight has no number yet.
    /// </summary>
    public string? Number { get; private set; }

    /// <summary>
    /// Whether there is a fight that isn't decided yet. It counts from the moment when the request that starts it is sent.
    /// </summary>
    public bool IsOpen => IsStarting || (Number is not null && isWon is null);

    /// <summary>Whether the fight is decided, but the server hasn't answered its result yet.</summary>
    public bool IsDecided => Number is not null && isWon is not null;

    // Whether the request that starts the fight was sent and isn't answered yet. Before it is sent, it is checked for a new day.
    // This check is left out while a fight is open, so the fight must not count as open before.
    private bool IsStarting => startRequest is { IsDone: false, AwaitsNewDayCheck: false };

    /// <summary>
    /// Prepares for the fight that a request starts. If the server hasn't accepted the results of earlier fights yet, they are
    /// sent before this request.
    /// </summary>
    /// <param name="makeResult">Makes the fight's result from its present state. The argument says whether it is won.</param>
    public void Await(ServiceAPI request, Func<bool, FightResult> makeResult)
    {
        FightResultApi.HandIn();
        startRequest = request;
        request.Answered += reply =>
        {
            if (reply.API_INFO.Has("fight")) Begin(reply.API_INFO.Text("fight"), makeResult);
        };
    }

    public void Begin(string number, Func<bool, FightResult> makeResult)
    {
        Number = number;
        this.makeResult = makeResult;
        isWon = null;
    }

    /// <summary>
    /// Makes the result of a fight that is won, lost or given up. The result is also stored on the device, in case the game ends
    /// before the server has answered.
    /// </summary>
    /// <returns>
    /// The result, or null if the fight has no number. In the tutorial it is null too, because an interrupted fight is simply
    /// played again there.
    /// </returns>
    public FightResult? Decide(bool isWin)
    {
        if (Number is null || DataManage.Player.isTutorial) return null;

        // Once a fight is decided, it can't be reported with another outcome.
        isWon ??= isWin;
        var result = makeResult!(isWon.Value);
        result.Keep();
        return result;
    }

    /// <param name="makeUnstored">Makes the result if <see cref="Decide"/> returns none.</param>
    public void Report(ServiceAPI request, bool isWin, Func<bool, FightResult> makeUnstored)
    {
        var result = Decide(isWin) ?? makeUnstored(isWin);
        result.SendBy(request);
    }

    /// <summary>Forgets the fight because the player is home again. The server may not have answered its result yet.</summary>
    public void Forget() => Number = null;

    /// <summary>Forgets a fight and its result, because the server has accepted the result or never will.</summary>
    internal void End(string? number)
    {
        if (Number == number) Number = null;
        FightResult.Forget(number);
    }
}
