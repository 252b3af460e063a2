namespace Yorunami.Server;

/// <summary>A friend's main unit comes along on a quest, for nothing; then it rests a while.</summary>
internal sealed class Loans(Friendships friendships, PlayerStore players, Merits merits, GameClock clock)
{
    /// <returns>The "friendUnit" of the battle.</returns>
    public JsonObject Borrow(Player player, int friendId)
    {
        var bond = friendships.BondOf(player.Id, friendId) ?? throw new Refusal(ApiInfoCode.NoFriend);
        Refusal.Unless(bond.MayBorrow(clock.Now), ApiInfoCode.HelperResting);
        friendships.NoteLoan(player.Id, friendId);
        merits.Record(player, Merit.FriendUnitBorrowed);

        var friend = players.Get(friendId);
        var unit = friend.Unit(friend.MainUnitId).ToJsonOf(friend);
        return new() { ["unit"] = unit, ["equipments"] = unit["discs"]!.DeepClone() };
    }

    /// <summary>The unit was not needed after all, and doesn't have to rest.</summary>
    public void Return(Player player, int friendId) => friendships.NoteReturn(player.Id, friendId);
}
