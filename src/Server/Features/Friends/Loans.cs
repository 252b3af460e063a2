namespace Yorunami.Server;

/// <summary>Lends players the main units of their friends for a quest. The unit then has to rest for a while.</summary>
internal sealed class Loans(Friendships friendships, PlayerStore players, Merits merits, GameClock clock)
{
    /// <summary>Borrows a friend's main unit, and returns it as the "friendUnit" of the battle's JSON.</summary>
    public JsonObject Borrow(Player player, int friendId)
    {
        var bond = friendships.BondOf(player.Id, friendId) ?? throw new Refusal(ApiInfoCode.NoFriend);
        Refusal.Unless(bond.MayBorrow(clock.Now), ApiInfoCode.FriendResting);
        friendships.NoteLoan(player.Id, friendId);
        merits.Record(player, Merit.FriendUnitBorrowed);

        var friend = players.Get(friendId);
        var unit = friend.Unit(friend.MainUnitId).ToJsonForOthersWithDiscs(friend);

        // The client reads the unit's discs by a key of their own.
        return new() { ["unit"] = unit, ["equipments"] = unit["discs"]!.DeepClone() };
    }

    /// <summary>Gives back a unit that was not needed after all, and so doesn't have to rest.</summary>
    public void Return(Player player, int friendId) => friendships.NoteReturn(player.Id, friendId);
}
