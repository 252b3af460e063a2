using System.Text.Json.Nodes;

namespace Yorunami.Client;

// The start and the report of a fight, and what the player is told when the server refuses one.
public sealed partial class RaidEventManager
{
    /// <param name="afterFight">Who had a guild at its start has lost that meanwhile.</param>
    public static void ShowFightPopup(ERaidFailCode code, Action? back, bool afterFight = false)
    {
        var key = code switch
        {
            ERaidFailCode.NotHave or ERaidFailCode.C434 or ERaidFailCode.C435 => "raidBoss13",
            ERaidFailCode.NoGuild when afterFight => "raidLeftGuild",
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

    /// <summary>Says why, if the player has no guild to fight with.</summary>
    public bool CheckMembership()
    {
        var isMember = SocietyId > 0 && DataManage.GetInstance().guildInfo is not null;
        if (!isMember) ShowFightPopup(ERaidFailCode.NoGuild, null);
        return isMember;
    }

    /// <summary>Says why, if the boss cannot be fought.</summary>
    public bool CheckFight(RaidEventData data)
    {
        if (!CheckMembership()) return false;
        ERaidFailCode? failure = !CanBeFought(data) ? ERaidFailCode.NotHave
            : data.SurTime <= 0 ? ERaidFailCode.TimeOut
            : null;
        if (failure is { } code) ShowFightPopup(code, null);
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
        if (data.finderId == DataManage.Player.playerId)
        {
            Settle(isFree: false);
        }
        else if (data.raidEn == 0)
        {
            Ask(apiObj, request => request.CheckFirstFight(data))?.Then(answer =>
            {
                if (answer.IsFree is { } isFree) Settle(isFree);
            });
        }
        else if (!IsBusy(apiObj))
        {
            back();
        }

        void Settle(bool isFree)
        {
            data.raidEn = isFree ? 0 : data.baseData?.mission_en ?? 0;
            back();
        }
    }

    /// <summary>Asks how the boss is now, sets the battle up and asks for the fight.</summary>
    /// <param name="granted">Runs only then: every refusal has been told.</param>
    public void TryStartBattle(RaidEventData data, BattleTeam team, SceneObject apiObj, Action granted)
    {
        if (IsBusy(apiObj)) return;
        UpdateRaidEventData(apiObj, data, () => AskForFight(data, team, apiObj, granted));
    }

    /// <summary>Asks how the boss is now.</summary>
    /// <param name="isThere">The boss can be fought still.</param>
    /// <param name="isOver">The player has read why not.</param>
    public void UpdateRaidEventData(SceneObject go, RaidEventData data, Action isThere, Action? isOver = null) =>
        GetData(go, RaidEventStatus.canFight)?.Refused(() => isOver?.Invoke()).Then(() =>
        {
            if (CanBeFought(data)) isThere();
            else ShowFightPopup(ERaidFailCode.NotHave, isOver);
        });

    /// <summary>Books the fight as an estimate and reports it, unless the host waits for another raid request.</summary>
    /// <param name="call">Gets what it has brought.</param>
    /// <param name="giveUp">The player has read why it brings nothing.</param>
    public void FightEnd(RaidEventData data, SceneObject apiObj, Action<JsonObject> call, Action giveUp)
    {
        if (IsBusy(apiObj)) return;
        var boss = MasterDataManage.Require<MRaidBoss>(data.bossId);
        data.remainderBlood = Math.Max(data.remainderBlood - data.hitHp, 0);
        personalPt += data.getPt + (int)(data.hitHp * boss.personal_pt_hurt_modulus) + (data.isWin ? boss.kill_personal_pt : 0);
        guildPt += data.getPt + (data.isWin ? boss.society_pt : 0);
        if (DataManage.GetInstance().guildInfo is not null) Report();
        else ShowFightPopup(ERaidFailCode.NoGuild, giveUp, afterFight: true);

        void Report() => apiObj.Ask<RaidEventApi>(report => report.FightEnd(data))
            .Then(answer => call(answer.Result))
            .Refused(answer =>
            {
                if (ApiInfoCode.IsServersFault(answer.Code)) RequestBoxes.OfferToReportAgain(answer.Code, Report, giveUp);
                else giveUp();
            });
    }

    private static void AskForFight(RaidEventData data, BattleTeam team, SceneObject apiObj, Action granted)
    {
        BattleData.GetInstance().CreatRaidEvent(new BattleRaidEventQuestData(team.Units, team.UnionSkills, data));
        apiObj.Ask<RaidEventApi>(request => request.Fight(data.id)).Then(granted);
    }
}
