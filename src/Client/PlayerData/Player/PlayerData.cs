namespace Yorunami.Client;

/// <summary>
/// The player who is logged in, or another one whom a reply of the server describes. Times are in milliseconds of the server's
/// clock.
/// </summary>
public sealed partial class PlayerData
{
    /// <summary>The id of a player before their record has arrived.</summary>
    public const int UnknownId = -1;

    private const string OpenedHardQuestsKey = "OPENED_HARD_QUESTS";
    private const int UsualDiscGridNum = 200;
    private const float BoostRate = 2;

    private bool isOfLoggedInPlayer;

    public int playerId { get; set; } = UnknownId;
    public int platform { get; set; }
    public string name { get; set; } = "";
    public string motto { get; set; } = "";
    public int gender { get; set; }
    public int age_range { get; set; }

    /// <summary>The type of the account. 3 and 4 are official ones.</summary>
    public int type { get; set; }

    public PlayerStatus status { get; set; }

    /// <summary>The id of the unit that is shown beside the player's name.</summary>
    public int mainUnitId { get; set; }

    /// <summary>The id of the player's guild, or 0 if they are in none. It is -1 until a reply has told it.</summary>
    public int societyId { get; set; } = -1;
    public int snsType { get; set; } = -1;
    public string snsIconUrl { get; set; } = "";

    /// <summary>The secret code with which the account logs in. It is empty as long as no reply has told it.</summary>
    public string verificationCode { get; set; } = "";

    public long created { get; set; }
    public long lastLogin { get; set; }

    /// <summary>The time of the login before <see cref="lastLogin"/>.</summary>
    public long historyLoginTime { get; set; }

    public int _rank { get; set; }
    public int experience { get; set; }
    public int gold { get; set; }

    /// <summary>How many crystals the player has, both those that were paid for and the free ones.</summary>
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

    /// <summary>The number of penlights. It is 1000 until a reply has told it.</summary>
    public int raidEn { get; set; } = 1000;
    public long missionEnLastRecoveryTime { get; set; }
    public long arenaEnLastRecoveryTime { get; set; }
    public long raidBossEnLastRecoveryTime { get; set; }

    public int _unitGridNum { get; set; } = 50;
    public float expIncreaseRate { get; set; } = 1;
    public long expIncreaseEnd { get; set; }
    public float goldIncreaseRate { get; set; } = 1;
    public long goldIncreaseEnd { get; set; }

    /// <summary>Until when the player has the right to automatic battles. It stays 0, because the server grants none.</summary>
    public long automaticBattleEnd { get; set; }

    /// <summary>
    /// Whether the player has come far enough in the story to speed battles up. Despite its name, this has nothing to do with
    /// automatic battles.
    /// </summary>
    public bool isOpenAutomaticBattle { get; set; }

    /// <summary>
    /// A flag for each stage of the main tutorial that is still to do, or <see cref="TutorialSteps.Finished"/>.
    /// </summary>
    public int tutorialStep { get; set; }

    /// <summary>The guides of single features that the player has seen, with a flag for each.</summary>
    public int tutorialFriendlyStep { get; set; }
    public string tutorialInfo { get; set; } = "";
    public long tutorialEndTime { get; set; }

    /// <summary>Whether the player has finished the tutorial, and so may get the login bonus for beginners.</summary>
    public bool isReceiveTutorial { get; set; }

    /// <summary>The day that the daily login bonus has reached, from 0.</summary>
    public int loginBonusDailyCount { get; set; }

    public int loginBonusSpecialCount { get; set; }
    public int loginBonusBeginCount { get; set; }
    public int beginnerGachaCount { get; set; }

    /// <summary>Whether the player still has the free draw that the tutorial shows.</summary>
    public bool hasTreat { get; set; }

    /// <summary>When the player last took a gift from the night stall.</summary>
    public long gaybarReceiveTime { get; set; }

    public string invitationCode { get; set; } = "";
    public int invitationCount { get; set; }

    /// <summary>For how many invited players the rewards have been received.</summary>
    public int invitationRewardRecived { get; set; }

    /// <summary>The player's camp as the server sends it: 0 for red, 1 for white, and -1 for none.</summary>
    public int pvpRedWhite { get; set; } = -1;

    /// <summary>The same camp as <see cref="pvpRedWhite"/>.</summary>
    public EColourBattleType colour { get; set; } = EColourBattleType.UNKNOWN;
    public ArenaPlayerData arenaData { get; set; } = new();
    public PVPRecordData pvpRecordData { get; set; } = new();

    public int fansArtistId { get; set; }
    public string deviceToken { get; set; } = "";
    public int digEn { get; set; }
    public long digEnLastRecoveryTime { get; set; }
    public int gvgEn { get; set; }
    public int expandedUnitGridTimes { get; set; }
    public int expandedDiscGridTimes { get; set; }

    /// <summary>
    /// The player's stamina. For the player who is logged in, setting it raises an event, even if nothing changes. Setting
    /// <see cref="_missionEn"/> doesn't.
    /// </summary>
    public int missionEn
    {
        get => _missionEn;
        set
        {
            _missionEn = value;
            if (IsOwn) EngineEventManager.Post(EngineEventType.PLAYER_UPDATE_ENERGY, value);
        }
    }

    /// <summary>The number of arena tickets. Setting it raises an event, as with <see cref="missionEn"/>.</summary>
    public int arenaEn
    {
        get => _arenaEn;
        set
        {
            _arenaEn = value;
            if (IsOwn) EngineEventManager.Post(EngineEventType.PLAYER_UPDATE_ARENA_ENERGY, value);
        }
    }

    /// <summary>
    /// The player's rank. For the player who is logged in, an event is raised right before the rank changes, even if the new rank
    /// is the same.
    /// </summary>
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

    /// <summary>Up to how much stamina recovers by itself at the player's rank.</summary>
    public int StaminaCap => MasterDataManage.Require<MPlayerRank>(rank).missEn;

    /// <summary>The experience that the player has gained since they reached their rank.</summary>
    public float nowExp => experience - Growth.ExpAtStartOf(rank, TotalExpToLeave);

    /// <summary>The experience from the player's rank to the next one.</summary>
    public float maxExp => TotalExpToLeave(rank) - Growth.ExpAtStartOf(rank, TotalExpToLeave);
    public bool IsAtTopRank => MasterDataManage.GetMasterData<MPlayerRank>(rank + 1) is null;

    /// <summary>How far the player is on the way to the next rank, from 0 to 1. It is 1 at the highest rank.</summary>
    public float RankProgress => IsAtTopRank ? 1 : nowExp / maxExp;

    /// <summary>How many units the player can have.</summary>
    public int unitGridNum => _unitGridNum;

    public int discGridNum => Store.systemInfoData?.discGridBaseNum ?? UsualDiscGridNum;
    public int FreeUnitPlaces => Math.Max(unitGridNum - Store.unitList.Count, 0);
    public bool UnitIsFull => FreeUnitPlaces == 0;

    /// <summary>Whether the player has too little room for the units of a multiple draw.</summary>
    public bool UnitIsFullMulti => FreeUnitPlaces < GachaLimits.SeriesLength;

    public bool DiscIsFull => Store.discList.Count >= discGridNum;

    public int ticketNum => ticketRed + ticketBlue + ticketGreen + ticketWhite + ticketBlack + ticketPlatinum;

    public bool isTutorial => tutorialStep != TutorialSteps.Finished;

    /// <summary>The player's <see cref="motto"/>, or a greeting if they have none.</summary>
    public string Motto => MottoOrGreeting(motto);
    public bool IsOfficial => PlayerCard.Of(this).IsOfficial;

    /// <summary>The ids of the guide pages that the player has seen, as ",12,15,". Setting this adds an id to them.</summary>
    public string TutorialInfoValue
    {
        get => tutorialInfo;
        set => tutorialInfo = Appended(tutorialInfo, value);
    }

    /// <summary>
    /// The ids of the chapters whose hard quests were announced on this device, as ",2,3,". Setting this adds an id to them.
    /// </summary>
    public string OpenedHardQuests
    {
        get => Preferences.GetText(OpenedHardQuestsKey);
        set => Preferences.SetText(OpenedHardQuestsKey, Appended(OpenedHardQuests, value));
    }

    private static DataManage Store => DataManage.GetInstance();

    // ReadData needs the flag, because it stores this object only after it has read the first update.
    private bool IsOwn => isOfLoggedInPlayer || Store.playerData == this;

    public void AddTutorialInfo(int id) => TutorialInfoValue = $"{id}";

    public void AddOpenedHardQuests(int chapterId) => OpenedHardQuests = $"{chapterId}";

    public bool IsAutomaticBattle() =>
        GlobalManager.GetTime(automaticBattleEnd) > GlobalManager.GetInstance().NowDateTime;

    internal static float RateOfBoostUntil(long? end) => end > GlobalManager.GetInstance().NowTotaMilillisecond ? BoostRate : 1;

    internal static string MottoOrGreeting(string? motto) =>
        string.IsNullOrEmpty(motto) ? LanguageManager.Get("qingduoduoguanzhao") : motto;

    private static int TotalExpToLeave(int rank) => MasterDataManage.Require<MPlayerRank>(rank).exp;

    private static string Appended(string list, string item) => $"{(list.Length == 0 ? "," : list)}{item},";
}
