using System.Text.Json.Nodes;

namespace Yorunami.Client;

/// <summary>
/// Keeps what the client knows of the running raid event: its times, the points, and the guild's bosses. All times are in
/// milliseconds of the server's clock.
/// </summary>
public sealed partial class RaidEventManager : AbsSingleBase<RaidEventManager>
{
    // A timer runs out this many milliseconds after its moment, so that the moment has passed for certain.
    private const long TimerSlack = 1000;

    private const string HelpWantedMessage = "20", BossBeatenMessage = "21";

    private readonly EventListeners listeners = new();
    private readonly Dictionary<string, RaidEventData> bosses = [];

    // The id of the guild whose bosses have been asked for, or 0.
    private int knownGuild;

    public RaidEventManager()
    {
        listeners.Add(MEvent.CheckEvent_MyPage, CheckRaidEventMypage);
        listeners.Add(MEvent.CheckEvent_MapWorld, CheckRaidEventWorldMap);
        listeners.Add(GlobalEventType.OnJoinGuild, OnJoinGuild);
        listeners.Add(GlobalEventType.OnExitGuild, OnExitGuild);
        listeners.Add(EngineEventType.LOGIN_COMPLETE_EVENT, OnNewLogin);
    }

    /// <summary>The events by which a screen with a raid banner tells that it has appeared.</summary>
    public enum MEvent
    {
        CheckEvent_MyPage,
        CheckEvent_MapWorld,
    }

    /// <summary>The reasons why the server refuses something in a raid. The values are the server's codes.</summary>
    public enum ERaidFailCode
    {
        /// <summary>The boss is gone.</summary>
        NotHave = 430,

        NotRaidEventTime = 432,
        NoGuild = 433,

        /// <summary>The boss is gone. The server uses <see cref="NotHave"/> instead.</summary>
        C434 = 434,

        /// <summary>The boss is gone. This also stands for an answer whose code isn't a number.</summary>
        C435 = 435,

        /// <summary>The player has already got the reward.</summary>
        C436 = 436,

        /// <summary>The player is in no guild. The server uses <see cref="NoGuild"/> instead.</summary>
        C438 = 438,

        /// <summary>The time in which the boss could be fought is over.</summary>
        TimeOut = 439,
    }

    public long startTime { get; set; }
    public long endTime { get; set; }
    public long findEndTime { get; set; }
    public long feverStartTime { get; set; }
    public long feverEndTime { get; set; }

    /// <summary>
    /// The milliseconds from the start of one fever to that of the next, or 0 if no further fever comes. During a fever, fights
    /// bring more points.
    /// </summary>
    public long feverInterval { get; set; }

    public int societyRanking { get; set; } = RaidPlace.None;
    public int personalPt { get; set; }
    public SocietyPt? societyPt { get; set; }

    /// <summary>How many bosses there are whose rewards the player can still collect.</summary>
    public int awardCount { get; set; }

    /// <summary>The ids of the rewards for the player's points that have been claimed.</summary>
    public List<int> personalPtRewardIdList { get; set; } = [];

    /// <summary>The type of the quest that was chosen before the raid boss.</summary>
    public QuestType lastQuestType =>
        (MyPageManager.GetInstance().Chosen as ChosenRaidBoss)?.Before?.Type ?? QuestType.NormalNPC;

    /// <summary>
    /// The bosses, by the list to which they belong. Of a list with several pages, this has only the page that was asked for
    /// last.
    /// </summary>
    public Dictionary<RaidEventStatus, List<RaidEventData>> cache { get; } =
        Enum.GetValues<RaidEventStatus>().ToDictionary(status => status, _ => new List<RaidEventData>());

    /// <summary>How many pages each list has. The list of the bosses to fight always has only one.</summary>
    public Dictionary<RaidEventStatus, int> pageCount { get; } = new()
    {
        [RaidEventStatus.canGetAward] = 0,
        [RaidEventStatus.history] = 0,
    };

    /// <summary>How many bosses each list has on all its pages together.</summary>
    public Dictionary<RaidEventStatus, int> totalCount { get; } = [];

    public int guildPt
    {
        get => (societyPt ??= new SocietyPt()).pt;
        set => (societyPt ??= new SocietyPt()).pt = value;
    }

    public long Now => GlobalManager.GetInstance().NowTotaMilillisecond;

    /// <summary>The milliseconds until the event ends. It is 0 or less while there is no event.</summary>
    public long SurTime => startTime == 0 || Now < startTime ? 0 : endTime - Now;

    /// <summary>The milliseconds until the present fever ends. It is 0 or less while there is no fever.</summary>
    public long SurFeverTime => feverStartTime == 0 || Now < feverStartTime ? 0 : feverEndTime - Now;

    /// <summary>When the next fever starts. This lies in the past if no further fever comes.</summary>
    public long NextFeverTime
    {
        get
        {
            // During a fever and for a moment after it, feverStartTime is still the start of that fever.
            return feverStartTime > Now ? feverStartTime : feverStartTime + feverInterval;
        }
    }

    /// <summary>For how many milliseconds bosses can still be found. It is 0 or less while none can be found.</summary>
    public long SurFindTime => Now < startTime ? 0 : findEndTime - Now;

    // Without a feature's name, no message box appears.
    public bool isOpen =>
        SurTime > 0 && SocietyId > 0 && PlayerData.IsOpen(PlayerData.IsOpenType.isOpenRaidEvent, feature: "");

    public int MyId => DataManage.Player.playerId;
    public int SocietyId => DataManage.Player.societyId;

    private int FeverSeconds => (int)(SurFeverTime / 1000);

    // The bosses that aren't beaten yet. Until the finder of a boss calls for help, only the finder can fight it.
    private List<RaidEventData> Fightable => cache[RaidEventStatus.canFight];

    /// <summary>
    /// Whether an object still waits for the reply to a raid request. Until the reply comes, the object can't send another
    /// request.
    /// </summary>
    public static bool IsBusy(SceneObject asker) => SceneConstant.networkController.Owner.GetAll<RaidEventApi>()
        .Any(request => !request.IsDone && request.Asker?.Self == asker);

    /// <summary>Asks the server for the event's times and the guild's bosses, unless they are known.</summary>
    public void InitBaseData()
    {
        var guild = SocietyId;
        if (guild < 1 || guild == knownGuild) return;

        // No screen sends raid requests through the network controller's object. So only an earlier call of this method can keep
        // that object busy.
        var asker = SceneConstant.networkController.Owner;
        var asked = Ask(asker, request => request.GetOpenStatus());
        if (asked is null) return;

        knownGuild = guild;
        asked.Then(AskForBosses);
        asked.Ended(answer =>
        {
            // After a failure, the next call of this method asks again.
            if (answer.Code != ApiInfoCode.SUCCESS) knownGuild = 0;
        });

        // The banners and timers need only the event's times, so they begin even if the server refuses the list of bosses.
        void AskForBosses() => GetData(asker, RaidEventStatus.canFight)?.Then(Begin).Refused(Begin);

        void Begin()
        {
            CheckAllTime();
            ShowBanners();
            EngineEventManager.Post(EngineEventType.RAID_NEW_STANDING);
        }
    }

    public RaidEventApi? GetData(SceneObject obj, RaidEventStatus status, int pageIndex = RaidEventApi.WholeList) =>
        Ask(obj, request => request.GetData(status, SocietyId, pageIndex));

    public RaidEventApi? GetPtRankFeverInfo(SceneObject apiObj) => Ask(apiObj, request => request.GetPtRankFeverInfo());

    /// <param name="start">The first place, counted from 0.</param>
    /// <param name="end">The place after the last one.</param>
    public RaidEventApi? GetRankList(SceneObject apiObj, int start, int end) =>
        Ask(apiObj, request => request.GetRankList(SocietyId, start, end));

    public RaidEventApi? GetRankOwnList(SceneObject apiObj) => Ask(apiObj, request => request.GetOwnRankList(SocietyId));

    /// <summary>
    /// Updates the record of a boss, and returns it. There is only one record of each boss, so all screens that have it see the
    /// change.
    /// </summary>
    public RaidEventData Update(JsonObject news)
    {
        var id = news.Text("id", news.Text("foundRecordId", ""));
        if (bosses.TryGetValue(id, out var known))
        {
            known.Decode(news);
            return known;
        }

        var boss = new RaidEventData(news);
        bosses[id] = boss;
        return boss;
    }

    /// <summary>Adds a boss that the player has just found.</summary>
    public void NewRaidBoss(RaidEventData data)
    {
        bosses[data.id] = data;
        Fightable.Add(data);
    }

    public bool IsStillThere(RaidEventData boss) => Fightable.Contains(boss);

    public bool CheckHaveRare()
    {
        foreach (var boss in Fightable)
        {
            var mayFight = boss.isHelp || boss.finderId == DataManage.Player.playerId;
            if (mayFight && boss is { baseData.is_rare: true, SurTime: > 0 }) return true;
        }

        return false;
    }

    public void DecodeMesseage(JsonObject dic)
    {
        string type = dic.Text("type", "");
        if (type is not (HelpWantedMessage or BossBeatenMessage) || !dic.Has("content")) return;
        if (JsonNode.Parse(dic.Text("content")) is not JsonObject boss) return;

        if (type == HelpWantedMessage) NewFindBoss(Update(boss));
        else NewKilledBoss(Update(boss));
    }

    public override void Destroy()
    {
        base.Destroy();
        listeners.RemoveAll();
    }

    private static RaidEventApi? Ask(SceneObject asker, Action<RaidEventApi> fill) => IsBusy(asker) ? null : asker.Ask(fill);

    private void CallAt(long time, Action handler)
    {
        if (time > Now) TimeDelay.inst.RestartAt(handler, time + TimerSlack);
    }

    private void CheckAllTime()
    {
        CallAt(startTime, StartRaidHandel);
        CallAt(endTime, EndRaidHandel);
        CallAt(feverStartTime, StartFeverTimeHandel);
        CallAt(feverEndTime, EndFeverTimeHandel);
    }

    private void StartRaidHandel() => ShowBanners();

    private void EndRaidHandel() => EngineEventManager.Post(EngineEventType.RAID_END);

    private void StartFeverTimeHandel() => EngineEventManager.Post(EngineEventType.RAID_FEVER_START, FeverSeconds);

    private void EndFeverTimeHandel()
    {
        EngineEventManager.Post(EngineEventType.RAID_FEVER_END);
        if (feverInterval > 0) AwaitNextFever();
    }

    private void AwaitNextFever()
    {
        // A reply may already have brought the times of the next fever. If not, they are computed here. Several fevers may have
        // passed while the computer slept.
        if (feverEndTime <= Now)
        {
            var ahead = ((Now - feverEndTime) / feverInterval + 1) * feverInterval;
            feverStartTime += ahead;
            feverEndTime += ahead;
        }

        CheckAllTime();

        // If the next fever has begun already, no timer announces its start.
        if (SurFeverTime > 0) StartFeverTimeHandel();
    }

    // Adds a boss for which another member of the guild has called for help.
    private void NewFindBoss(RaidEventData boss)
    {
        Log.Warning("NewFindBoss  ", boss.id, boss.bossId);
        if (!boss.isHelp || cache.Values.Any(list => list.Contains(boss))) return;
        Fightable.Add(boss);
        EngineEventManager.Post(EngineEventType.RAID_BOSS_CALLED, boss);

        // During a fight there is no home screen. The player couldn't go and help then, so they aren't told.
        if (GameView.TryGetView<MyPage>() == null) return;
        Toast.Show(LanguageManager.Get("raidCallHeard", boss.finderName), "icon/guild");
    }

    private void NewKilledBoss(RaidEventData boss)
    {
        Log.Warning("NewKilledBoss  ", boss.id, boss.bossId);
        boss.remainderBlood = 0;
        Fightable.Remove(boss);
        EngineEventManager.Post(EngineEventType.RAID_NEW_KILLBOSS, boss);
    }

    /// <summary>The entry of the player's guild in the ranking.</summary>
    public sealed class SocietyPt
    {
        public int id { get; set; }
        public string name { get; set; } = "";
        public string icon { get; set; } = "";
        public int pt { get; set; }
    }
}
