using Yorunami.Server;

namespace Yorunami.Tour;

/// <summary>
/// Compares what the client believes about its player with what the server has stored. Each fact is a line of text.
/// </summary>
public static class Agreement
{
    /// <summary>The facts about the player's belongings on which client and server differ.</summary>
    public static List<string> Differences(Journey game)
    {
        var ours = Believed();
        var theirs = Stored(game.Server, DataManage.Player.playerId);

        // A team whose save was refused keeps its edits in the client until the next save.
        var unsaved = Enum.GetValues<TeamKind>().Where(kind => UnitTeamManager.GetInstance().Draft.HasEdits((int)kind))
            .Select(kind => $"team of kind {(int)kind}").ToList();
        return Between(ours.FindAll(IsSaved), theirs.FindAll(IsSaved));

        bool IsSaved(string fact) => !unsaved.Exists(fact.StartsWith);
    }

    /// <summary>
    /// A player's guild and friends, as the server has them. Others can change these at any time, so the client is sure to agree
    /// only when it has just read the reply to a login.
    /// </summary>
    public static List<string> Ties(TestServer server, int playerId) => server.Do(() =>
        Ties(server.Get<Friendships>().FriendsOf(playerId), server.Get<Guilds>().GuildIdOf(playerId)));

    /// <summary>The player's guild and friends, as the client has them.</summary>
    public static List<string> BelievedTies()
    {
        var friends = DataManage.GetInstance().friendList.ConvertAll(friend => friend.playerID);
        return Ties(friends, guild: Math.Max(0, DataManage.Player.societyId));
    }

    /// <summary>The first differences between the client's facts and the server's.</summary>
    public static List<string> Between(List<string> ours, List<string> theirs) =>
    [
        .. ours.Except(theirs).Select(fact => $"Only the client has: {fact}").Take(5),
        .. theirs.Except(ours).Select(fact => $"Only the server has: {fact}").Take(5),
    ];

    /// <summary>A player's belongings, teams and progress, as the server has stored them.</summary>
    public static List<string> Stored(TestServer server, int playerId) => server.Read(playerId, Stored);

    /// <summary>The player's belongings, teams and progress, as the client has them.</summary>
    public static List<string> Believed() => Believed(DataManage.GetInstance(), DataManage.Player);

    internal static List<string> Stored(Player player) =>
    [
        Purse(player.Gold, player.Crystals, player.GachaPoints, player.Medals, player.FestivalCoins),
        $"rank {player.Rank} with {player.Experience}, main unit {player.MainUnitId}, room for {player.UnitBoxSize}",
        .. player.Units.Select(unit => $"unit {unit.Id}, a {unit.MasterId} of level {unit.Level} with {unit.Experience}"),
        .. player.Discs.Select(disc => $"disc {disc.Id}, a {disc.MasterId} on {disc.UnitId}"),
        .. player.Items.Select(item => $"{item.Value} of item {item.Key}"),
        .. player.Teams.Select(team => TeamOf((int)team.Kind, team.Number, team.Members.Cast<int?>())),
        .. player.Progress.Select(quest => $"quest {quest.QuestId} cleared"),
    ];

    private static List<string> Believed(DataManage store, PlayerData player) =>
    [
        Purse(player.gold, player.coin, player.gachaPt, player.redwhiteCoin, store.dropEventShopCoin),
        $"rank {player.rank} with {player.experience}, main unit {player.mainUnitId}, room for {player.unitGridNum}",
        .. store.unitList.Select(unit => $"unit {unit.unitId}, a {unit.mUnitId} of level {unit.lv} with {unit.exp}"),
        .. store.discList.Select(disc => $"disc {disc.discId}, a {disc.mDiscId} on {(disc.IsWorn ? disc.equipedUnitId : null)}"),
        .. store.propList.Where(item => item.num > 0).Select(item => $"{item.num} of item {item.mItemId}"),
        .. UnitTeamManager.GetInstance().AllTeams.Select(team =>
            TeamOf(team.team.type, team.team.number, team.details.Select(member => member?.unitId))),
        .. Cleared(store.npcBattleProcess).Select(quest => $"quest {quest.mQuestId} cleared"),
    ];

    // The last quest that was cleared in the normal story, and those of the hard modes.
    private static IEnumerable<NpcBattleProcessItem> Cleared(NpcBattleProcess? story) =>
        story?.normalProcess is { } normal ? story.hardPocessItems.Values.Prepend(normal) : [];

    private static string TeamOf(int kind, int page, IEnumerable<int?> members) =>
        $"team of kind {kind}, page {page}: {string.Join(' ', members.Where(id => id > 0))}";

    private static List<string> Ties(List<int> friends, int guild) => [$"guild {guild}", .. friends.Select(id => $"friend {id}")];

    private static string Purse(int gold, int crystals, int points, int medals, int coins) =>
        $"{gold} gold, {crystals} crystals, {points} points, {medals} medals, {coins} festival coins";
}
