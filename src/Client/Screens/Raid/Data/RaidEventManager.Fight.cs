namespace Yorunami.Client;

// The start and the report of a fight, and what the player is told when the server refuses one.
public sealed partial class RaidEventManager
{
    public static void ShowFightPopup(ERaidFailCode code, Action? back)
    {
        var key = code switch
        {
            ERaidFailCode.NotHave or ERaidFailCode.C434 or ERaidFailCode.C435 => "raidBoss13",
            ERaidFailCode.NoGuild or ERaidFailCode.C438 => "raidBoss23",
            ERaidFailCode.TimeOut => "raidBoss14",
            _ => null,
        };
        var box = MessageBoxData.Unavoidable(LanguageManager.Get(key ?? $"{(int)code}"), () =>
        {
            EngineEventManager.Post(EngineEventType.RAID_CANNT_FIGHT, code);
            back?.Invoke();
        });
        box.isError = key is null;
        box.title = LanguageManager.Get(box.isError ? "tishi" : "queren");
        box.Show();
    }

    /// <summary>Says why, if the boss cannot be fought.</summary>
    public bool CheckFight(RaidEventData data)
    {
        ERaidFailCode? failure = SocietyId <= 0 || DataManage.GetInstance().guildInfo is null ? ERaidFailCode.NoGuild
            : !CanBeFought(data) ? ERaidFailCode.NotHave
            : data.SurTime <= 0 ? ERaidFailCode.TimeOut
            : null;
        if (failure is { } code)
            ShowFightPopup(code, null);
        return failure is null;
    }

    /// <summary>Opens the standby screen for a boss that can be fought.</summary>
    public void ReadyFight(RaidEventData data)
    {
        if (CheckFight(data)) OpenStandby(data);
    }

    public static void OpenStandby(RaidEventData data)
    {
        var choice = MyPageManager.GetInstance();

        // From one raid fight straight to the next, the quest before both is still the one to come back to.
        choice.LeaveRaid();
        choice.Chosen = new ChosenRaidBoss(data, Before: choice.Chosen);
        StandbyUI.OpenForChosenQuest();
    }

    /// <summary>Settles what a fight against the boss costs the player, then runs <paramref name="back"/>.</summary>
    public void CheckRaidEn(RaidEventData data, SceneObject apiObj, Action back)
    {
        if (data.finderId == DataManage.Player.playerId) Settle(isFree: false);
        else if (data.raidEn == 0) RequestFrom(apiObj)?.CheckFirstFight(data, Settle);
        else if (!IsBusy(apiObj)) back();

        void Settle(bool isFree)
        {
            data.raidEn = isFree ? 0 : data.baseData?.mission_en ?? 0;
            back();
        }
    }

    /// <summary>
    /// Asks how the boss is now, sets the battle up and asks for the fight. A check that refuses calls nothing back.
    /// </summary>
    /// <param name="call">Gets the reply, or the failure code once its message has been closed.</param>
    public void TryStartBattle(RaidEventData data, SceneObject apiObj, Action<object?> call)
    {
        var energy = EnManager.GetInstance().GetEn(EnManager.EnType.raidEn);
        if (IsBusy(apiObj) || !energy.CheckEnough(data.raidEn) || !CheckFight(data)) return;
        UpdateRaidEventData(apiObj, data, answer =>
        {
            if (answer is ERaidFailCode) call(answer);
            else AskForFight(data, apiObj, call);
        });
    }

    /// <param name="back">
    /// Gets the boss's record, or the failure code once its message has been closed; that the boss has gone is one.
    /// </param>
    public void UpdateRaidEventData(SceneObject go, RaidEventData data, Action<object?> back) =>
        GetData(go, RaidEventStatus.canFight, answer =>
        {
            if (answer is ERaidFailCode) back(answer);
            else PassOn(CanBeFought(data) ? data : ERaidFailCode.NotHave, back);
        });

    /// <summary>Books the fight as an estimate and reports it, unless the host waits for another raid request.</summary>
    /// <param name="call">Gets the reply's result, or the failure code once its message has been closed.</param>
    public void FightEnd(RaidEventData data, SceneObject apiObj, Action<object?>? call)
    {
        if (IsBusy(apiObj)) return;
        var boss = MasterDataManage.Require<MRaidBoss>(data.bossId);
        data.remainderBlood = Math.Max(data.remainderBlood - data.hitHp, 0);
        personalPt += data.getPt + (int)(data.hitHp * boss.personal_pt_hurt_modulus) + (data.isWin ? boss.kill_personal_pt : 0);
        guildPt += data.getPt + (data.isWin ? boss.society_pt : 0);
        Report(data, apiObj, call);
    }

    private static void Report(RaidEventData data, SceneObject apiObj, Action<object?>? call) =>
        apiObj.Add<RaidEventApi>().FightEnd(data, answer =>
        {
            if (answer is ERaidFailCode code && $"{(int)code}" == ApiInfoCode.ServerFailure)
                RequestBoxes.OfferToReportAgain(() => Report(data, apiObj, call), giveUp: () => call?.Invoke(answer));
            else
                PassOn(answer, call);
        });

    private static void AskForFight(RaidEventData data, SceneObject apiObj, Action<object?> call)
    {
        if (apiObj == null) return;
        var team = UnitBeforeBattleTeamManager.GetInstance();
        var unionSkills = SkillManager.GetInstance().combinedSkillList;
        BattleData.GetInstance().CreatRaidEvent(new BattleRaidEventQuestData(team.GetNowPageUnidDataList(), unionSkills, data));
        apiObj.Add<RaidEventApi>().Fight(data.id, answer =>
        {
            team.friendUnit = null;
            PassOn(answer, call);
        });
    }

    private static void PassOn(object? answer, Action<object?>? call)
    {
        if (answer is ERaidFailCode code)
            ShowFightPopup(code, () => call?.Invoke(code));
        else
            call?.Invoke(answer);
    }
}
