namespace Yorunami.Server;

/// <summary>Lets players like their friends. Each friend can be liked once a game day, and gets a present with it.</summary>
internal sealed class Likes(
    Friendships friendships, PlayerStore players, PostOffice post, Merits merits, Town town, GameClock clock)
{
    public void Like(Player player, int friendId)
    {
        var bond = friendships.BondOf(player.Id, friendId) ?? throw new Refusal(ApiInfoCode.NoFriend);
        Refusal.Unless(bond.MayLike(clock.Now), ApiInfoCode.LikedToday);
        friendships.NoteLike(player.Id, friendId);
        merits.Record(player, Merit.LikeGiven);
        post.SendPresent(players.Get(friendId), player);
        if (!player.IsTownsperson) town.React<LikeBack>(friendId, player.Id);
    }

    public void LikeAll(Player player) =>
        friendships.BondsOf(player.Id).FindAll(bond => bond.MayLike(clock.Now)).ForEach(bond => Like(player, bond.FriendId));
}
