namespace Yorunami.Server;

/// <summary>Describes raid bosses to clients, and tells a guild's members what happens to its bosses.</summary>
internal sealed class BossMessages(
    Raids raids, RaidRewards rewards, RaidSecrets secrets, Guilds guilds, Cards cards, Sessions sessions, Pushes pushes)
    : Feature, IRaidWatcher
{
    private const int CallForHelpPush = 20, CalmedPush = 21;

    public JsonObject Write(int playerId, Boss boss)
    {
        var finder = cards.Get(boss.Finder);
        var share = rewards.ShareOf(playerId, boss);
        return new JsonObject
        {
            ["id"] = $"{boss.Id}",
            ["societyId"] = boss.Guild,
            ["finderId"] = finder.Id,
            ["finderName"] = finder.Name,
            ["finderIcon"] = finder.IconUrl,
            ["finderGender"] = finder.Gender,

            // The client's "bossId" is the id of the kind.
            ["bossId"] = boss.Kind,
            ["remainderBlood"] = boss.Hp,
            ["ptRate"] = boss.Rate,
            ["isDeath"] = boss.IsCalmed,
            ["isHelp"] = boss.IsCalled,
            ["findFlag"] = share.HasFound,
            ["attackFlag"] = share.HasAttacked,
            ["killFlag"] = share.HasCalmed,
            ["startTime"] = boss.Found,
            ["endTime"] = boss.Ends,
            ["raidEn"] = raids.CostFor(playerId, boss),
        };
    }

    public void OnCalled(Boss boss) => Tell(CallForHelpPush, boss);

    // After each blow, members get the call for help again, with the HP that the boss has left.
    public void OnHurt(Boss boss)
    {
        if (boss.IsCalled) Tell(CallForHelpPush, boss);
    }

    public void OnCalmed(Boss boss) => Tell(CalmedPush, boss);

    private void Tell(int pushType, Boss boss)
    {
        var members = sessions.PlayersOn(ConnectionKind.Main).Where(id => guilds.GuildIdOf(id) == boss.Guild);
        foreach (var id in members.Where(id => secrets.Shows(id, boss)))
            pushes.Send(id, new Push(ConnectionKind.Main, pushType, WireJson.Write(Write(id, boss))));
    }
}
