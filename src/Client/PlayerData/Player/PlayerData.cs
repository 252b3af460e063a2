namespace Yorunami.Client;

/// <summary>A player: the one who is logged in, or another whom a reply describes. Times are server milliseconds.</summary>
public sealed partial class PlayerData
{
    private const string OpenedHardQuestsKey = "OPENED_HARD_QUESTS";

    private bool readsUpdates;

    public int playerId { get; set; } = -1;
    public int platform { get; set; }
    public string name { get; set; } = "";
    public string motto { get; set; } = "";
    public int gender { get; set; }
    public int age_range { get; set; }

    /// <summary>The kind of account.</summary>
    public int type { get; set; }

    public PlayerStatus status { get; set; }
    public int mainUnitId { get; set; }
    public int societyId { get; set; } = -1;
    public int fansArtistId { get; set; }
    public int snsType { get; set; } = -1;
    public string snsIconUrl { get; set; } = "";
    public string deviceToken { get; set; } = "";

    /// <summary>The secret with which the account logs in; empty unless a reply has named it.</summary>
    public string verificationCode { get; set; } = "";

    public long created { get; set; }
    public long lastLogin { get; set; }
    public long historyLoginTime { get; set; }
    public int _rank { get; set; }
    public int experience { get; set; }
    public int gold { get; set; }

    /// <summary>Crystals, paid and free together.</summary>
    public int coin { get; set; }

    public int freeCoin { get; set; }
    public int gachaPt { get; set; }
    public int winPt { get; set; }
    public int redwhiteCoin { get; set; }
    public int ticketPlatinum { get; set; }
    public int ticketRed { get; set; }
    public int ticketBlue { get; set; }
    public int ticketGreen { get; set; }
    public int ticketWhite { get; set; }
    public int ticketBlack { get; set; }

    public int _missionEn { get; set; }
    public int _arenaEn { get; set; }
    public int raidEn { get; set; } = 1000;
    public int digEn { get; set; }
    public int gvgEn { get; set; }
    public long missionEnLastRecoveryTime { get; set; }
    public long arenaEnLastRecoveryTime { get; set; }
    public long raidBossEnLastRecoveryTime { get; set; }
    public long digEnLastRecoveryTime { get; set; }

    public int _unitGridNum { get; set; } = 50;
    public int expandedUnitGridTimes { get; set; }
    public int expandedDiscGridTimes { get; set; }
    public float expIncreaseRate { get; set; } = 1;
    public long expIncreaseEnd { get; set; }
    public float goldIncreaseRate { get; set; } = 1;
    public long goldIncreaseEnd { get; set; }
    public long automaticBattleEnd { get; set; }

    /// <summary>The story has come far enough for battles to be sped up.</summary>
    public bool isOpenAutomaticBattle { get; set; }

    public int tutorialStep { get; set; }
    public int tutorialFriendlyStep { get; set; }
    public string tutorialInfo { get; set; } = "";
    public long tutorialEndTime { get; set; }
    public bool isReceiveTutorial { get; set; }

    /// <summary>The day of the daily calendar, from 0.</summary>
    public int loginBonusDailyCount { get; set; }

    public int loginBonusSpecialCount { get; set; }
    public int loginBonusBeginCount { get; set; }
    public int beginnerGachaCount { get; set; }

    /// <summary>The free draw to which the tutorial leads is still to come.</summary>
    public bool hasTreat { get; set; }

    public long gaybarReceiveTime { get; set; }
    public string invitationCode { get; set; } = "";
    public int invitationCount { get; set; }
    public int invitationRewardRecived { get; set; }

    public int pvpRedWhite { get; set; } = -1;
    public EColourBattleType colour { get; set; } = EColourBattleType.UNKNOWN;
    public ArenaPlayerData arenaData { get; set; } = new();
    public PVPRecordData pvpRecordData { get; set; } = new();

    /// <summary>Stamina. Every write to the own record is announced; <see cref="_missionEn"/> is the silent way.</summary>
    public int missionEn
    {
        get => _missionEn;
        set
        {
            _missionEn = value;
            if (IsOwn) EngineEventManager.Post(EngineEventType.PLAYER_UPDATE_ENERGY, value);
        }
    }

    public int arenaEn
    {
        get => _arenaEn;
        set
        {
            _arenaEn = value;
            if (IsOwn) EngineEventManager.Post(EngineEventType.PLAYER_UPDATE_ARENA_ENERGY, value);
        }
    }

    /// <summary>Every write to the own record is announced beforehand, also one that changes nothing.</summary>
    public int rank
    {
        get => _rank;
        set
        {
            if (IsOwn) GlobalEvent.inst.Dispatch(GlobalEventType.OnRankUp, _rank, value);
            _rank = value;
            if (IsOwn && Preferences.GetInt("PlayerRank", -1) != value)
            {
                Preferences.SetInt("PlayerRank", value);
                Preferences.Save();
            }
        }
    }

    public int StaminaCap => MasterDataManage.Require<MPlayerRank>(rank).missEn;
    public float nowExp => experience - Growth.ExpAtStartOf(rank, ExpToLeave);
    public float maxExp => ExpToLeave(rank) - Growth.ExpAtStartOf(rank, ExpToLeave);
    public bool IsAtTopRank => MasterDataManage.GetMasterData<MPlayerRank>(rank + 1) is null;

    /// <summary>How much of the way to the next rank is done; all of it where there is none.</summary>
    public float RankProgress => IsAtTopRank ? 1 : nowExp / maxExp;

    public int unitGridNum => _unitGridNum;
    public int discGridNum => Store.systemInfoData?.discGridBaseNum ?? 200;
    public int FreeUnitPlaces => Math.Max(unitGridNum - Store.unitList.Count, 0);
    public bool UnitIsFull => FreeUnitPlaces == 0;

    /// <summary>A draw of ten would not fit.</summary>
    public bool UnitIsFullMulti => FreeUnitPlaces < GachaLimits.SeriesLength;

    public bool DiscIsFull => Store.discList.Count >= discGridNum;
    public int ticketNum => ticketRed + ticketBlue + ticketGreen + ticketWhite + ticketBlack + ticketPlatinum;
    public bool isTutorial => tutorialStep != TutorialSteps.Finished;
    public string Motto => MottoOrGreeting(motto);
    public bool IsOfficial => PlayerCard.Of(this).IsOfficial;

    /// <summary>The finished guides as ",12,15,". Writing appends one.</summary>
    public string TutorialInfoValue
    {
        get => tutorialInfo;
        set => tutorialInfo = Appended(tutorialInfo, value);
    }

    /// <summary>The hard quests whose opening this device has announced, in the same form. Writing appends one.</summary>
    public string OpenedHardQuests
    {
        get => Preferences.GetText(OpenedHardQuestsKey);
        set => Preferences.SetText(OpenedHardQuestsKey, Appended(OpenedHardQuests, value));
    }

    private static DataManage Store => DataManage.GetInstance();

    private bool IsOwn => readsUpdates || Store.playerData == this;

    public bool IsAutomaticBattle() =>
        GlobalManager.GetTime(automaticBattleEnd) > GlobalManager.GetInstance().NowDateTime;

    internal static float RateOfBoostUntil(long? end) => end > GlobalManager.GetInstance().NowTotaMilillisecond ? 2 : 1;

    internal static string MottoOrGreeting(string? motto) =>
        string.IsNullOrEmpty(motto) ? LanguageManager.Get("qingduoduoguanzhao") : motto;

    private static int ExpToLeave(int rank) => MasterDataManage.Require<MPlayerRank>(rank).exp;

    private static string Appended(string list, string item) => $"{(list.Length == 0 ? "," : list)}{item},";
}
