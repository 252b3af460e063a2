namespace Yorunami.Client;

/// <summary>
/// The paid fight, from the sending of its start until its result is answered. Whoever reports it, keeps its result or asks
/// what closing the window would cost reads this. The first word on how it has ended holds.
/// </summary>
public sealed class FightUnderWay : AbsSingleBase<FightUnderWay>
{
    private ServiceAPI? start;
    private Func<bool, FightResult>? tell;
    private bool? isWon;

    /// <summary>What the server calls it; none before it has answered the start.</summary>
    public string? Number { get; private set; }

    /// <summary>It can still be won.</summary>
    public bool IsOpen => start is { IsDone: false, AwaitsNewDayCheck: false } || (Number is not null && isWon is null);

    /// <summary>Only the answer to its result is missing.</summary>
    public bool IsDecided => Number is not null && isWon is not null;

    /// <summary>A result that the server couldn't take goes first.</summary>
    /// <param name="tell">What would be said of it now, as a victory or not.</param>
    public void Await(ServiceAPI request, Func<bool, FightResult> tell)
    {
        FightResultApi.HandIn();
        start = request;
        request.Answered += reply =>
        {
            if (reply.API_INFO.Has("fight")) Begin(reply.API_INFO.Text("fight"), tell);
        };
    }

    public void Begin(string number, Func<bool, FightResult> tell) => (Number, this.tell, isWon) = (number, tell, null);

    /// <summary>
    /// It is won, lost or given up: from now on its result is kept on the device, whatever becomes of the game before the server
    /// has answered it. The tutorial begins its own again.
    /// </summary>
    /// <returns>None for a fight that isn't counted.</returns>
    public FightResult? Decide(bool isWin)
    {
        if (Number is null || DataManage.Player.isTutorial) return null;
        isWon ??= isWin;
        var result = tell!(isWon.Value);
        result.Keep();
        return result;
    }

    /// <summary>The player is home again, with or without an answer to its result.</summary>
    public void Leave() => Number = null;

    /// <summary>The server has taken the result of that fight, or won't.</summary>
    internal void End(string? number)
    {
        if (Number == number) Number = null;
        FightResult.Forget(number);
    }
}
