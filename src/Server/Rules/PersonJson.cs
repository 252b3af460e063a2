namespace Yorunami.Server;

/// <summary>Writes what every client may know about a player.</summary>
internal sealed class PersonJson(Presence presence, Town town)
{
    // The record of a guild's member has a field for medals, which no screen shows. So it is always 0.
    public JsonObject Of(Card card) => card.ToJson()
        .With("type", town.AccountTypeOf(card.Id))
        .With("lastLogin", card.LastLogin)
        .With("redwhiteCoin", 0)
        .With("motto", card.Motto)
        .With("status", presence.StatusOf(card.Id));
}
