namespace Yorunami.Client;

/// <summary>The state that the arena's lobby, battle and result screens share.</summary>
public sealed partial class ArenaManager : AbsSingleBase<ArenaManager>
{
    /// <summary>How many tickets a fight costs.</summary>
    public const int ArenaEnergyExpend = 1;
    private long lastRecoveryWhenAsked;

    /// <summary>The opponents of the current fight, one for each wave.</summary>
    public List<ArenaPlayerData> EnemyArenaDataList { get; set; } = [];

    /// <summary>The arena class whose bonus wave is running. It is always null, because no fight has a bonus wave now.</summary>
    public MArenaClass? nowWaveMData { get; set; }

    /// <summary>The seconds that are left for the fight.</summary>
    public int nowTimer { get; set; }

    /// <summary>The seconds that are left for the bonus wave.</summary>
    public int nowBonusTimer { get; set; }

    public bool waveIsTimeOut { get; set; }
    public bool isWin { get; set; }

    /// <summary>How the last fight has ended, as a number of <see cref="ArenaVerdict"/>.</summary>
    public int resultType { get; set; }

    public ArenaBattleResultData? resultData { get; set; }

    public ArenaBattleResultData Result => resultData ?? new();

    public ArenaBattleClearData battleClearData { get; set; } = new();

    public List<ArenaRankPlayerData> ArenaRankPlayerList { get; set; } = [];

    /// <summary>The rows of the ranking around the player's own.</summary>
    public List<ArenaRankPlayerData> ArenaSelfRankList { get; set; } = [];

    /// <summary>The index of the last row in the whole ranking, as the server told it with the last page.</summary>
    public int RankPlayerTotal { get; set; } = 1000;

    /// <summary>The number of rows on a page of the ranking.</summary>
    public int singlePageNum { get; set; } = 50;

    /// <summary>The player's place in the ranking, from 1. It is 0 while they have none.</summary>
    public int selfRankNum { get; set; }

    public int selfTotalPt { get; set; }

    /// <summary>The index of the player's own row in <see cref="ArenaSelfRankList"/>.</summary>
    public int selfIndex { get; set; } = -1;

    /// <summary>
    /// The <see cref="rankStartIndex"/> of the page that is shown. Until the player first pulls the list to change the page, this
    /// is −1.
    /// </summary>
    public int upStartIndex { get; set; } = -1;

    /// <summary>The index of the last row for which the ranking's page has room. The ranking may end before it.</summary>
    public int rankEndIndex => rankStartIndex + singlePageNum - 1;

    /// <summary>
    /// The index in the whole ranking at which the page begins. When the player pulls the list to change the page, this changes
    /// at once, and the rows of the new page are loaded later. Setting it beyond the ranking's end does nothing.
    /// </summary>
    public int rankStartIndex
    {
        get;
        set
        {
            if (value <= RankPlayerTotal) field = Math.Max(0, value);
        }
    }

    /// <summary>Called in every frame by the screens that show the tickets.</summary>
    public void AskForDueTicket(Component asker)
    {
        if (!GameTimeManager.GetInstance().IsTicketDue) return;

        // If no ticket has come since the server was last asked, it isn't asked again.
        var lastRecovery = DataManage.Player.arenaEnLastRecoveryTime;
        if (lastRecovery == lastRecoveryWhenAsked) return;
        lastRecoveryWhenAsked = lastRecovery;

        // Only the server adds tickets. It tells them together with the player's place in the ranking.
        asker.Ask<ArenaCheckRankApi>(request => request.RequestQuietly());
    }

    public ArenaPlayerData nowWavePlayer(int wave)
    {
        Log.Warning(wave, EnemyArenaDataList.Count);
        return EnemyArenaDataList[wave];
    }

    /// <summary>
    /// The text with which the ranking stores a team, such as "101^2001^30^4500^1#^3001^^3005^^|…". It has an entry for each
    /// place of the team: the unit's fields, and after "#" the ids of its discs. Each id ends with "^", and the first is always
    /// empty.
    /// </summary>
    public static string CreateArenaUnitDiscStr(IEnumerable<UserUnitData?>? places) =>
        string.Join('|', (places ?? []).Select(unit => unit is null ? "" : ArenaTexts.RankingEntry(unit)));

    /// <summary>Reads a team from a text of <see cref="CreateArenaUnitDiscStr"/>. An empty place is null.</summary>
    public static List<UserUnitData?> AnalysisArenaRankUnitDiscList(string? text)
    {
        Log.Warning(text);
        var entries = text?.Split('|') ?? [];
        return [.. entries.Select(entry => entry == "" ? null : UserUnitData.CreateOfArenaStr(entry))];
    }

    /// <summary>
    /// The text with which the server stores the player's team, as an opponent for others. Writing it also numbers the places of
    /// the units and marks the leader.
    /// </summary>
    public static string CreateArenaPbm(IReadOnlyList<UserUnitData?>? places)
    {
        if (places is not { Count: > 0 }) return "";
        foreach (var (place, unit) in places.Index())
        {
            unit?.isLeader = place == 0;
            unit?.pos = place + 1;
        }

        return ArenaTexts.Team(DataManage.Player, [.. places.OfType<UserUnitData>()]);
    }
}
