namespace Yorunami.Server;

/// <summary>Writes players as entries of the client's friend lists.</summary>
internal sealed class FriendJson(Cards cards, Guilds guilds, PersonJson people, Town town)
{
    public JsonArray Friends(IEnumerable<Bond> bonds) => bonds.ToJsonArray(bond => Text(cards.Get(bond.FriendId), bond));

    public JsonArray Strangers(IEnumerable<int> playerIds) => playerIds.ToJsonArray(id => Text(cards.Get(id), null));

    private string Text(Card card, Bond? bond)
    {
        var guild = guilds.GuildOf(card.Id);

        // The official account follows nobody back.
        var isMutual = bond is not null && town.Find(card.Id) is not { IsOfficial: true };
        return people.Of(card)
            .With("societyId", guild?.Id)
            .With("societyIcon", guild?.Icon)
            .With("lastAttentionTime", bond?.LastLike)
            .With("lastNpcHelpTime", bond?.LastLoan)
            .With("isEachOther", isMutual ? 1 : 0)

            // The two zeros are the unit's experience and lock, which other players don't see.
            .With("mainUnit", string.Join(
                '~', card.MainUnitId, card.Id, 0, card.MainLevel, card.MainFormId, card.IsMainEvolved ? 1 : 0, 0))
            .ToText(PlayerTexts.Friend);
    }
}
