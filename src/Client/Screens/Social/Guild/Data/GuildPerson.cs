using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>What a guild's lists tell of a player.</summary>
public abstract class GuildPerson : KnownPlayer
{
    public int playerId => Card.Id;
    public long lastLogin => Card.LastLogin;
    public string motto => Card.MottoOrGreeting;
    public PlayerStatus status => Card.Status;
    public int redwhiteCoin { get; private set; }

    protected void Read(JsonObject record) => (Card, redwhiteCoin) = (Card.With(record), record.Int("redwhiteCoin", 0));
}
