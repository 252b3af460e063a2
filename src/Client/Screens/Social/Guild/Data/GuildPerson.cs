using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>A member of a guild, or a player who has applied to one.</summary>
public abstract class GuildPerson : KnownPlayer
{
    public int playerId => Card.Id;
    public long lastLogin => Card.LastLogin;
    public string motto => Card.MottoOrGreeting;
    public PlayerStatus status => Card.Status;

    /// <summary>The person's medals. It is always 0, because the server doesn't send their number here.</summary>
    public int redwhiteCoin { get; private set; }

    protected void Read(JsonObject record)
    {
        Card = Card.With(record);
        redwhiteCoin = record.Int("redwhiteCoin", 0);
    }
}
