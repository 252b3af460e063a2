namespace Yorunami.Client;

// The report of a fight, and what the player is told when the server refuses one.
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

    /// <summary>Books the fight as an estimate and reports it, unless the host waits for another raid request.</summary>
    /// <param name="call">Gets the reply's result, or the failure code once its message has been closed.</param>
    public void FightEnd(RaidEventData data, SceneObject apiObj, Action<object?>? call)
    {
        if (apiObj.Get<RaidEventApi>() != null)
            return;

        var boss = MasterDataManage.Require<MRaidBoss>(data.bossId);
        data.remainderBlood = Math.Max(data.remainderBlood - data.hitHp, 0);
        personalPt += data.getPt + (int)(data.hitHp * boss.personal_pt_hurt_modulus) + (data.isWin ? boss.kill_personal_pt : 0);
        guildPt += data.getPt + (data.isWin ? boss.society_pt : 0);
        apiObj.Add<RaidEventApi>().FightEnd(data, answer =>
        {
            if (answer is ERaidFailCode code)
                ShowFightPopup(code, () => call?.Invoke(code));
            else
                call?.Invoke(answer);
        });
    }
}
