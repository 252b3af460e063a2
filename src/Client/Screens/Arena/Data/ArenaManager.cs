namespace Yorunami.Client;

/// <summary>What the arena's lobby, battle and result screens share.</summary>
public sealed partial class ArenaManager : AbsSingleBase<ArenaManager>
{
    public const int ArenaEnergyExpend = 1;

    private long ticketAskedFor;

    /// <summary>The opponents of the current fight, one a wave.</summary>
    public List<ArenaPlayerData> EnemyArenaDataList { get; set; } = [];

    /// <summary>The class of the running bonus wave; none in any other wave.</summary>
    public MArenaClass? nowWaveMData { get; set; }

    public int nowTimer { get; set; }
    public int nowBonusTimer { get; set; }
    public bool waveIsTimeOut { get; set; }
    public bool isWin { get; set; }

    /// <summary>1 won, 2 lost, 3 out of time.</summary>
    public int resultType { get; set; }

    public ArenaBattleResultData? resultData { get; set; }

    /// <summary>What the last fight has brought, which only its answer tells.</summary>
    public ArenaBattleResultData Result => resultData ?? new();

    public ArenaBattleClearData battleClearData { get; set; } = new();

    public List<ArenaRankPlayerData> ArenaRankPlayerList { get; set; } = [];
    public List<ArenaRankPlayerData> ArenaSelfRankList { get; set; } = [];

    /// <summary>The index of the ranking's last row, as of the last page that came.</summary>
    public int RankPlayerTotal { get; set; } = 1000;

    public int singlePageNum { get; set; } = 50;
    public int selfRankNum { get; set; }
    public int selfTotalPt { get; set; }
    public int selfIndex { get; set; } = -1;
    public int upStartIndex { get; set; } = -1;

    /// <summary>The last row that the page has room for: how many there are by now is for the server to say.</summary>
    public int rankEndIndex => rankStartIndex + singlePageNum - 1;

    /// <summary>The first row of the ranking's page. A start beyond the ranking is refused.</summary>
    public int rankStartIndex
    {
        get;
        set => field = Math.Max(0, value <= RankPlayerTotal ? value : field);
    }

    /// <summary>
    /// Only the server counts tickets up, and tells them with the own place. Whoever shows them calls this in every frame.
    /// </summary>
    public void AskForDueTicket(Component asker)
    {
        var countedSince = DataManage.Player.arenaEnLastRecoveryTime;
        if (!GameTimeManager.GetInstance().IsTicketDue || ticketAskedFor == countedSince) return;
        ticketAskedFor = countedSince;
        asker.Ask<ArenaCheckRankApi>(request => request.RequestQuietly());
    }

    public ArenaPlayerData nowWavePlayer(int wave)
    {
        Log.Warning(wave, EnemyArenaDataList.Count);
        return EnemyArenaDataList[wave];
    }

    /// <summary>A team by places, for the ranking: "101^2001^30^4500^1#3001^^3005^^^|…".</summary>
    public static string CreateArenaUnitDiscStr(IEnumerable<UserUnitData?>? places) =>
        string.Join('|', (places ?? []).Select(unit => unit is null ? "" : ArenaTexts.RankingEntry(unit)));

    public static List<UserUnitData?> AnalysisArenaRankUnitDiscList(string? text)
    {
        Log.Warning(text);
        return [.. (text?.Split('|') ?? []).Select(entry => entry.Length == 0 ? null : UserUnitData.CreateOfArenaStr(entry))];
    }

    /// <summary>
    /// The player and their team as opponents will meet them. It numbers the units' places and marks the leader.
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
