using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// The client's view of the running raid event: its times in server milliseconds, the points, the guild's bosses.
/// </summary>
public sealed partial class RaidEventManager : AbsSingleBase<RaidEventManager>
{
    private const long TimerSlack = 1000;

    private readonly EventListeners listeners = new();
    private readonly Dictionary<string, RaidEventData> bosses = [];

    // The guild whose raid is known here.
    private int initialised;

    public RaidEventManager()
    {
        listeners.Add(MEvent.CheckEvent_MyPage, CheckRaidEventMypage);
        listeners.Add(MEvent.CheckEvent_MapWorld, CheckRaidEventWorldMap);
        listeners.Add(GlobalEventType.OnJoinGuild, OnJoinGuild);
        listeners.Add(GlobalEventType.OnExitGuild, OnExitGuild);
        listeners.Add(EngineEventType.LOGIN_COMPLETE_EVENT, OnNewLogin);
    }

    /// <summary>Keys of the global bus with which screens that show a raid banner announce themselves.</summary>
    public enum MEvent
    {
        CheckEvent_MyPage,
        CheckEvent_MapWorld,
    }

    /// <summary>Why a raid action failed; the values are the server's codes.</summary>
    public enum ERaidFailCode
    {
        NotHave = 430,
        NotRaidEventTime = 432,
        NoGuild = 433,
        C434 = 434,
        C435 = 435,
        C436 = 436,
        C438 = 438,
        TimeOut = 439,
    }

    public long startTime { get; set; }
    public long endTime { get; set; }
    public long findEndTime { get; set; }
    public long feverStartTime { get; set; }
    public long feverEndTime { get; set; }

    /// <summary>From the start of one fever to that of the next; 0 when none follows.</summary>
    public long feverInterval { get; set; }

    public int societyRanking { get; set; } = RaidPlace.None;
    public int personalPt { get; set; }
    public SocietyPt? societyPt { get; set; }

    /// <summary>How many bosses have rewards waiting.</summary>
    public int awardCount { get; set; }

    /// <summary>The point rewards that have been claimed.</summary>
    public List<int> personalPtRewardIdList { get; set; } = [];

    /// <summary>The kind of quest that was chosen before the raid.</summary>
    public QuestType lastQuestType =>
        (MyPageManager.GetInstance().Chosen as ChosenRaidBoss)?.Before?.Type ?? QuestType.NormalNPC;

    public Dictionary<RaidEventStatus, List<RaidEventData>> cache { get; } =
        Enum.GetValues<RaidEventStatus>().ToDictionary(status => status, _ => new List<RaidEventData>());

    public Dictionary<RaidEventStatus, int> pageCount { get; } = new()
    {
        [RaidEventStatus.canGetAward] = 0,
        [RaidEventStatus.history] = 0,
    };

    public Dictionary<RaidEventStatus, int> totalCount { get; } = [];

    public int guildPt
    {
        get => (societyPt ??= new SocietyPt()).pt;
        set => (societyPt ??= new SocietyPt()).pt = value;
    }

    public long Now => GlobalManager.GetInstance().NowTotaMilillisecond;
    public long SurTime => startTime == 0 || Now < startTime ? 0 : endTime - Now;
    public long SurFeverTime => feverStartTime == 0 || Now < feverStartTime ? 0 : feverEndTime - Now;

    /// <summary>Past when none follows. A reply names the present fever while it runs, and for a moment after.</summary>
    public long NextFeverTime => feverStartTime > Now ? feverStartTime : feverStartTime + feverInterval;

    public long SurFindTime => Now < startTime ? 0 : findEndTime - Now;
    public bool isOpen => SurTime > 0 && SocietyId > 0 && PlayerData.IsOpen(PlayerData.IsOpenType.isOpenRaidEvent, "");
    public int MyId => Cookies.GetInstance().GetUserLocalCacheByName(Cookies.PlayerIdKey).ToInt();
    public int SocietyId => DataManage.Player.societyId;

    private int FeverSeconds => (int)(SurFeverTime / 1000);
    private List<RaidEventData> Fightable => cache[RaidEventStatus.canFight];

    /// <summary>A host waits for one request at a time. What is asked for a busy one is dropped.</summary>
    public static bool IsBusy(SceneObject host) =>
        SceneConstant.networkController.Owner.GetAll<RaidEventApi>().Any(request => !request.IsDone && request.Asker == host);

    /// <summary>Asks a member, once, for the event's times and the guild's bosses: in a new guild, and whenever home is shown.</summary>
    public void InitBaseData()
    {
        // No screen's question keeps this host busy: a new member would miss the raid until home is shown.
        var (host, guild) = (SceneConstant.networkController.Owner, SocietyId);
        if (guild < 1 || guild == initialised || Ask(host, request => request.GetOpenStatus()) is not { } asked) return;
        initialised = guild;
        asked.Then(() => GetData(host, RaidEventStatus.canFight)?.Then(Begin).Refused(Begin)).Ended(answer =>
        {
            if (answer.Code != ApiInfoCode.SUCCESS) initialised = 0;
        });

        void Begin()
        {
            CheckAllTime();
            StartRaidHandel();
            EngineEventManager.Post(EngineEventType.RAID_NEW_STANDING);
        }
    }

    public RaidEventApi? GetData(SceneObject obj, RaidEventStatus status, int pageIndex = RaidEventApi.WholeList) =>
        Ask(obj, request => request.GetData(status, SocietyId, pageIndex));

    public RaidEventApi? GetPtRankFeverInfo(SceneObject apiObj) => Ask(apiObj, request => request.GetPtRankFeverInfo());

    public RaidEventApi? GetRankList(SceneObject apiObj, int start, int end) =>
        Ask(apiObj, request => request.GetRankList(SocietyId, start, end));

    public RaidEventApi? GetRankOwnList(SceneObject apiObj) => Ask(apiObj, request => request.GetOwnRankList(SocietyId));

    /// <summary>
    /// Takes what a reply or a push says of a boss into its one record, so that whoever holds that sees how the boss is now.
    /// </summary>
    public RaidEventData Update(JsonObject news)
    {
        var id = news.Text("id", news.Text("foundRecordId", ""));
        if (bosses.TryGetValue(id, out var known)) known.Decode(news);
        else bosses[id] = known = new RaidEventData(news);
        return known;
    }

    public void NewRaidBoss(RaidEventData data)
    {
        bosses[data.id] = data;
        Fightable.Add(data);
    }

    public bool CanBeFought(RaidEventData boss) => Fightable.Contains(boss);

    /// <summary>Whether a rare boss waits that the player found or was asked to help with.</summary>
    public bool CheckHaveRare()
    {
        foreach (var boss in Fightable)
        {
            if (boss is { baseData.is_rare: true, SurTime: > 0 } && (boss.isHelp || boss.finderId == DataManage.Player.playerId))
                return true;
        }

        return false;
    }

    /// <summary>Takes the push that asks for help with a boss, or the one that reports a kill.</summary>
    public void DecodeMesseage(JsonObject dic)
    {
        string type = dic.Text("type", "");
        if (type is not ("20" or "21") || !dic.Has("content") || JsonNode.Parse(dic.Text("content")) is not JsonObject boss)
            return;
        if (type == "20")
            NewFindBoss(Update(boss));
        else
            NewKilledBoss(Update(boss));
    }

    public override void Destroy()
    {
        base.Destroy();
        listeners.RemoveAll();
    }

    private static RaidEventApi? Ask(SceneObject host, Action<RaidEventApi> fill) => IsBusy(host) ? null : host.Ask(fill);

    private void Arm(Action handler, long time)
    {
        if (time > Now) TimeDelay.inst.RestartAt(handler, time + TimerSlack);
    }

    private void CheckAllTime()
    {
        Arm(StartRaidHandel, startTime);
        if (SurTime > 0) Arm(EndRaidHandel, endTime);
        Arm(StartFeverTimeHandel, feverStartTime);
        Arm(EndFeverTimeHandel, feverEndTime);
    }

    private void StartRaidHandel() => ShowBanners();

    private void EndRaidHandel() => EngineEventManager.Post(EngineEventType.RAID_END);

    private void StartFeverTimeHandel() => EngineEventManager.Post(EngineEventType.RAID_FEVER_START, FeverSeconds);

    private void EndFeverTimeHandel()
    {
        EngineEventManager.Post(EngineEventType.RAID_FEVER_END);
        if (feverInterval > 0) AwaitNextFever();
    }

    // A reply may have named the next one already, and a machine that has slept may have missed some.
    private void AwaitNextFever()
    {
        var ahead = feverEndTime > Now ? 0 : ((Now - feverEndTime) / feverInterval + 1) * feverInterval;
        (feverStartTime, feverEndTime) = (feverStartTime + ahead, feverEndTime + ahead);
        CheckAllTime();
        if (SurFeverTime > 0) StartFeverTimeHandel();
    }

    private void NewFindBoss(RaidEventData boss)
    {
        Log.Warning("NewFindBoss  ", boss.id, boss.bossId);
        if (!boss.isHelp || cache.Values.Any(list => list.Contains(boss))) return;
        Fightable.Add(boss);
        EngineEventManager.Post(EngineEventType.RAID_BOSS_CALLED, boss);

        // In a fight there is no way to go and help.
        if (GameView.TryGetView<MyPage>() != null) Toast.Show(LanguageManager.Get("raidCallHeard", boss.finderName), "icon/guild");
    }

    private void NewKilledBoss(RaidEventData boss)
    {
        Log.Warning("NewKilledBoss  ", boss.id, boss.bossId);
        boss.remainderBlood = 0;
        Fightable.Remove(boss);
        EngineEventManager.Post(EngineEventType.RAID_NEW_KILLBOSS, boss);
    }

    /// <summary>The own guild's entry in the ranking.</summary>
    public sealed class SocietyPt
    {
        public int id { get; set; }
        public string name { get; set; } = "";
        public string icon { get; set; } = "";
        public int pt { get; set; }
    }
}
