namespace Yorunami.Server;

/// <summary>
/// Mails the rewards for bosses to players without a guild, who can't open the wall to collect them. They get a letter when they
/// leave their guild, and another when its members later calm a boss that they had fought.
/// </summary>
internal sealed class RewardsByMail(RaidRewards rewards, Bosses bosses, Guilds guilds, PlayerStore players, PostOffice post)
    : Feature, IGuildWatcher, IRaidWatcher
{
    public void OnLeft(Guild guild, int playerId) => Send(playerId);

    public void OnCalmed(Boss boss) => bosses.FightersOf(boss).FindAll(id => guilds.GuildIdOf(id) == 0).ForEach(Send);

    private void Send(int playerId)
    {
        if (!Player.IsPerson(playerId)) return;

        var player = players.Get(playerId);
        post.Send(player, post.LetterOf("mail.raid-left"), rewards.MarkAllCollected(player));
    }
}
