namespace Yorunami.Server;

/// <summary>
/// The wall is a guild's, and who is in none cannot go there: what it owes them comes by mail, however they have left, and also
/// when mates calm a boss later that they had fought.
/// </summary>
internal sealed class RewardsByMail(RaidRewards rewards, Bosses bosses, Guilds guilds, PlayerStore players, PostOffice post)
    : Feature, IGuildWatcher, IRaidWatcher
{
    public void OnLeft(Guild guild, int playerId) => Send(playerId);

    public void OnCalmed(Boss boss) => bosses.FightersOf(boss).FindAll(id => guilds.GuildIdOf(id) == 0).ForEach(Send);

    private void Send(int playerId)
    {
        if (Player.IsPerson(playerId) && players.Get(playerId) is var player)
            post.Send(player, post.LetterOf("mail.raid-left"), rewards.TakeAll(player));
    }
}
