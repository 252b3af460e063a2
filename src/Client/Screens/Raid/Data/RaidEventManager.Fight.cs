using System.Text.Json.Nodes;

namespace Yorunami.Client;

public sealed partial class RaidEventManager
{
    /// <summary>Tells the player why a fight isn't possible, or why a fight that is over doesn't count.</summary>
    /// <param name="back">Called when the player has closed the message.</param>
    /// <param name="afterFight">
    /// Whether the fight is over. A player without a guild is then told that they have left the guild during the fight.
    /// </param>
    public static void ShowFightPopup(ERaidFailCode code, Action? back, bool afterFight = false)
    {
        // For any other code there is no key, and the language table has a text under the code itself.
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

    /// <summary>Whether the player is in a guild, without which there are no raids. If not, this tells them so.</summary>
    public bool CheckMembership()
    {
        var isMember = SocietyId > 0 && DataManage.GetInstance().guildInfo is not null;
        if (!isMember) ShowFightPopup(ERaidFailCode.NoGuild, back: null);
        return isMember;
    }

    /// <summary>Whether the boss can be fought. If not, this tells the player why.</summary>
    public bool CheckFight(RaidEventData data)
    {
        if (!CheckMembership()) return false;

        var isThere = IsStillThere(data);
        if (isThere && data.SurTime > 0) return true;

        ShowFightPopup(isThere ? ERaidFailCode.TimeOut : ERaidFailCode.NotHave, back: null);
        return false;
    }

    public void ReadyFight(RaidEventData data)
    {
        if (CheckFight(data)) OpenStandby(data);
    }

    public static void OpenStandby(RaidEventData data)
    {
        var choice = MyPageManager.GetInstance();

        // If another boss is still chosen, this brings back the quest that was chosen before it.
        choice.LeaveRaid();
        var questBeforeRaid = choice.Chosen;
        choice.Chosen = new ChosenRaidBoss(data, Before: questBeforeRaid);
        StandbyUI.OpenForChosenQuest();
    }

    /// <summary>
    /// Finds out how much energy a fight against the boss costs the player, and then calls <paramref name="back"/>. The first
    /// fight to help somebody is free, and only the server knows whether the player has had that fight.
    /// </summary>
    /// <param name="apiObj">
    /// The object that waits for the server's reply. It isn't needed for a boss that the player has found. For any other boss,
    /// nothing happens while the object still waits for the reply to another raid request.
    /// </param>
    public void CheckRaidEn(RaidEventData data, SceneObject apiObj, Action back)
    {
        var isOwnFind = data.finderId == DataManage.Player.playerId;
        if (isOwnFind)
        {
            Settle(isFree: false);
            return;
        }

        if (IsBusy(apiObj)) return;

        // A free fight costs 0 too. In that case the server is asked again, since only the first fight is free.
        var isCostKnown = data.raidEn != 0;
        if (isCostKnown)
        {
            back();
            return;
        }

        apiObj.Ask<RaidEventApi>(request => request.CheckFirstFight(data)).Then(answer =>
        {
            if (answer.IsFree is { } isFree) Settle(isFree);
        });

        void Settle(bool isFree)
        {
            data.raidEn = isFree ? 0 : data.baseData?.mission_en ?? 0;
            back();
        }
    }

    /// <param name="granted">Called if the fight can begin. If it can't, the player is told why.</param>
    public void TryStartBattle(RaidEventData data, BattleTeam team, SceneObject apiObj, Action granted) =>
        UpdateRaidEventData(apiObj, data, ifThere: () => AskForFight(data, team, apiObj, granted));

    /// <summary>Asks the server whether the boss can still be fought.</summary>
    /// <param name="ifOver">Called if the boss can't be fought any more, after the player has been told why.</param>
    public void UpdateRaidEventData(SceneObject go, RaidEventData data, Action ifThere, Action? ifOver = null) =>
        GetData(go, RaidEventStatus.canFight)?.Refused(() => ifOver?.Invoke()).Then(() =>
        {
            if (IsStillThere(data)) ifThere();
            else ShowFightPopup(ERaidFailCode.NotHave, ifOver);
        });

    /// <summary>
    /// Reports a fight that is over to the server. Until the reply comes, the points and the boss's HP are estimated. If the
    /// asker still waits for another raid request, nothing happens.
    /// </summary>
    /// <param name="apiObj">The asker: the object that waits for the reply.</param>
    /// <param name="giveUp">Called if the fight brings nothing, after the player has been told why.</param>
    public void FightEnd(RaidEventData data, SceneObject apiObj, Action<JsonObject> call, Action giveUp)
    {
        if (IsBusy(apiObj)) return;
        var boss = MasterDataManage.Require<MRaidBoss>(data.bossId);
        data.remainderBlood = Math.Max(data.remainderBlood - data.hitHp, 0);

        // This is 0, since the server never sends such points.
        var shared = data.getPt;

        var forDamage = (int)(data.hitHp * boss.personal_pt_hurt_modulus);
        var forVictory = data.isWin ? boss.kill_personal_pt : 0;
        personalPt += shared + forDamage + forVictory;
        guildPt += shared + (data.isWin ? boss.society_pt : 0);

        if (DataManage.GetInstance().guildInfo is not null) Report();
        else ShowFightPopup(ERaidFailCode.NoGuild, giveUp, afterFight: true);

        void Report()
        {
            var request = apiObj.Ask<RaidEventApi>(report => report.FightEnd(data));
            request.Then(answer => call(answer.Result)).Refused(OnRefused);
        }

        void OnRefused(RaidEventApi answer)
        {
            if (ApiInfoCode.IsServersFault(answer.Code)) RequestBoxes.OfferToReportAgain(answer.Code, Report, giveUp);
            else giveUp();
        }
    }

    private static void AskForFight(RaidEventData data, BattleTeam team, SceneObject apiObj, Action granted)
    {
        BattleData.GetInstance().CreatRaidEvent(new BattleRaidEventQuestData(team.Units, team.UnionSkills, data));
        apiObj.Ask<RaidEventApi>(request => request.Fight(data.id)).Then(granted);
    }
}
