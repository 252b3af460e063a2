using Yorunami.Server;

namespace Yorunami.Tour;

/// <summary>What the client believes of its player, beside what the server has stored.</summary>
public static class Agreement
{
    public static List<string> Differences(Journey game)
    {
        var ours = Believed();
        var theirs = Stored(game.Server, DataManage.Player.playerId);

        // Edits whose save was refused stand until the next one.
        var waiting = Enum.GetValues<TeamKind>().Where(kind => UnitTeamManager.GetInstance().Draft.Has((int)kind))
            .Select(kind => $"team of kind {(int)kind}").ToList();
        return Between(ours.FindAll(IsSettled), theirs.FindAll(IsSettled));

        bool IsSettled(string fact) => !waiting.Exists(fact.StartsWith);
    }

    /// <summary>Others change these at any time, so they are sure to agree only as a login's reply arrives.</summary>
    public static List<string> Ties(TestServer server, int playerId) => server.Do(() =>
        Ties(server.Get<Friendships>().FriendsOf(playerId), server.Get<Guilds>().GuildIdOf(playerId)));

    public static List<string> BelievedTies() => Ties(
        DataManage.GetInstance().friendList.ConvertAll(friend => friend.playerID), Math.Max(0, DataManage.Player.societyId));

    public static List<string> Between(List<string> ours, List<string> theirs) =>
    [
        .. ours.Except(theirs).Select(fact => $"Only the client has: {fact}").Take(5),
        .. theirs.Except(ours).Select(fact => $"Only the server has: {fact}").Take(5),
    ];

    public static List<string> Stored(TestServer server, int playerId) => server.Read(playerId, Stored);

    public static List<string> Believed() => Believed(DataManage.GetInstance(), DataManage.Player);

    internal static List<string> Stored(Player player) =>
    [
        Purse(player.Gold, player.Crystals, player.GachaPoints, player.Medals, player.FestivalCoins),
        $"rank {player.Rank} with {player.Experience}, main unit {player.MainUnitId}, room for {player.UnitBoxSize}",
        .. player.Units.Select(unit => $"unit {unit.Id}, a {unit.MasterId} of level {unit.Level} with {unit.Experience}"),
        .. player.Discs.Select(disc => $"disc {disc.Id}, a {disc.MasterId} on {disc.UnitId}"),
        .. player.Items.Select(item => $"{item.Value} of item {item.Key}"),
        .. player.Teams.Select(team => $"team of kind {(int)team.Kind}, page {team.Number}: {Join(team.Members.Cast<int?>())}"),
        .. player.Progress.Select(quest => $"quest {quest.QuestId} cleared"),
    ];

    private static List<string> Believed(DataManage store, PlayerData player) =>
    [
        Purse(player.gold, player.coin, player.gachaPt, player.redwhiteCoin, store.dropEventShopCoin),
        $"rank {player.rank} with {player.experience}, main unit {player.mainUnitId}, room for {player.unitGridNum}",
        .. store.unitList.Select(unit => $"unit {unit.unitId}, a {unit.mUnitId} of level {unit.lv} with {unit.exp}"),
        .. store.discList.Select(disc => $"disc {disc.discId}, a {disc.mDiscId} on {(disc.IsWorn ? disc.equipedUnitId : null)}"),
        .. store.propList.Where(item => item.num > 0).Select(item => $"{item.num} of item {item.mItemId}"),
        .. UnitTeamManager.GetInstance().AllTeams.Select(
            team => $"team of kind {team.team.type}, page {team.team.number}: {Join(team.details.Select(member => member?.unitId))}"),
        .. Cleared(store.npcBattleProcess).Select(quest => $"quest {quest.mQuestId} cleared"),
    ];

    private static IEnumerable<NpcBattleProcessItem> Cleared(NpcBattleProcess? story) =>
        story?.normalProcess is { } normal ? story.hardPocessItems.Values.Prepend(normal) : [];

    private static string Join(IEnumerable<int?> members) => string.Join(' ', members.Where(id => id > 0));

    private static List<string> Ties(List<int> friends, int guild) => [$"guild {guild}", .. friends.Select(id => $"friend {id}")];

    private static string Purse(int gold, int crystals, int points, int medals, int coins) =>
        $"{gold} gold, {crystals} crystals, {points} points, {medals} medals, {coins} festival coins";
}
