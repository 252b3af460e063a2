/*
 * Reads a player's profile from the current card, so replacing the card changes all these
 * properties together.
 */
namespace Yorunami.Client;

public abstract class KnownPlayer
{
    public PlayerCard Card { get; set; } = new();

    public string name => Card.Name;
    public int gender => Card.Gender;
    public int rank => Card.Rank;
    public int type => Card.Type;
    public string snsIconUrl => Card.IconUrl;
}
