namespace Yorunami.Server;

/// <summary>
/// Knows which player an SNS account belongs to. An SNS id alone logs in, and is made from words that a player has chosen, so it
/// could be guessed. Therefore each unknown id counts as a wrong guess, whichever request asks. All callers share one count,
/// because nothing but the id tells one guesser from another.
/// </summary>
internal sealed class SnsAccounts(PlayerStore players, Guesses guesses)
{
    private const string Subject = "SNS";

    // Unknown ids that have counted as a guess, and can be asked for again at once. Whoever registers or links an account asks
    // for the same one two or three times.
    private readonly HashSet<string> alreadyCounted = [];

    /// <summary>Finds the player to whom an SNS account belongs, or counts a wrong guess and returns null.</summary>
    public Player? FindOwner(SnsLink link)
    {
        if (alreadyCounted.Contains(link.Digest)) return players.FindBySns(link);

        guesses.RefuseWhileTooEarly(Subject);
        if (players.FindBySns(link) is { } owner) return owner;

        guesses.CountWrong(Subject);
        alreadyCounted.Add(link.Digest);
        return null;
    }

    public void Link(Player player, SnsLink link)
    {
        var owner = FindOwner(link);
        Refusal.Unless(owner is null || owner == player, ApiInfoCode.CODE_024);
        player.Account.Sns = link;
        alreadyCounted.Remove(link.Digest);
    }
}
