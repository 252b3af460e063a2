/*
 * Turns friends and strangers into the positional texts of the friend lists; both public methods
 * look up each player's card and share one formatter, which gets a bond only for friends.
 */
namespace Yorunami.Server;

/// <summary>A player as the friend lists carry one: a text of twenty fields.</summary>
internal sealed class FriendForms(Cards cards, Guilds guilds, Presence presence, Town town)
{
    public JsonArray Friends(IEnumerable<Bond> bonds) => bonds.ToJsonArray(bond => Text(cards.Get(bond.FriendId), bond));

    public JsonArray Strangers(IEnumerable<int> playerIds) => playerIds.ToJsonArray(id => Text(cards.Get(id), null));

    private string Text(Card card, Bond? bond)
    {
        var guild = guilds.GuildOf(card.Id);
        // A stranger has no bond, and the official account follows nobody back, so both give 0.
        var isMutual = bond is not null && town.Find(card.Id) is not { IsOfficial: true };
        var mainUnit =
            string.Join('~', card.MainUnitId, card.Id, 0, card.MainLevel, card.MainMasterId, card.IsMainEvolved ? 1 : 0, 0);
        // Fields are told apart by position, so the empty ones must stay.
        return WireForms.Fields(
            "", "", "", "", card.Id, card.Name, "", town.AccountTypeOf(card.Id), card.Gender, card.LastLogin,
            card.IconUrl, card.Rank, presence.StatusOf(card.Id), card.Motto, guild?.Id, guild?.Icon,
            bond?.LastLike, bond?.LastLoan, isMutual ? 1 : 0, mainUnit);
    }
}
