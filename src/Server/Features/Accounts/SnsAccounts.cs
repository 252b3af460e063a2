namespace Yorunami.Server;

/// <summary>
/// Whose an SNS account is. Its id alone logs in, and comes from words that a player has chosen: ids that lead nowhere are
/// guesses, whichever request asks, and nothing but the id tells one guesser from another.
/// </summary>
internal sealed class SnsAccounts(PlayerStore players, Guesses guesses)
{
    private const string Subject = "SNS";

    // Whoever registers or links an account asks for the same unused id two or three times.
    private readonly HashSet<string> knownUnused = [];

    public Player? OwnerOf(SnsLink link)
    {
        if (knownUnused.Contains(link.Digest)) return players.FindBySns(link);
        guesses.RequireTime(Subject);
        if (players.FindBySns(link) is { } owner) return owner;
        guesses.CountWrong(Subject);
        knownUnused.Add(link.Digest);
        return null;
    }

    public void Link(Player player, SnsLink link)
    {
        Refusal.Unless((OwnerOf(link) ?? player) == player, ApiInfoCode.CODE_024);
        player.Account.Sns = link;
        knownUnused.Remove(link.Digest);
    }
}
