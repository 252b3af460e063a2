using System.Globalization;
using System.Text.Json.Nodes;
using static Yorunami.Client.RaidEventManager;

namespace Yorunami.Client;

public sealed partial class RaidEventApi : ServiceAPI
{
    /// <summary>The page index that asks for all pages at once.</summary>
    public const int WholeList = -1;

    private Action<ResponseModel>? read;

    private bool refusalHasRaidMessage;

    private bool reportsFight;

    /// <summary>
    /// The reason of a refusal. If the reply's code isn't a number, this is C435, and the player is told that the boss is gone.
    /// </summary>
    public ERaidFailCode FailCode =>
        int.TryParse(Code, CultureInfo.InvariantCulture, out var code) ? (ERaidFailCode)code : ERaidFailCode.C435;

    private bool AsksForBossesOfLeftGuild => reuqest.Path == ApiPaths.RaidEventGetData && Raid.SocietyId == 0;

    private static RaidEventManager Raid => RaidEventManager.GetInstance();

    private static RaidEventData BossInBattle => ((BattleRaidEventQuestData)BattleData.GetInstance().questData).data;

    /// <summary>Fetches the times of the event, and the points and the place of the player's guild.</summary>
    public void GetOpenStatus() => Send(ApiPaths.RaidEventGetOpenStatus, ReadStanding, Me);

    /// <summary>Fetches the points and the place of the player's guild again, while the event runs.</summary>
    public void GetPtRankFeverInfo() =>
        Send(ApiPaths.RaidEventGetPtRankFeverInfo, ReadStanding, Me, ("societyId", Raid.SocietyId));

    /// <summary>Fetches the guild's bosses that are in the given state: see <see cref="Bosses"/>.</summary>
    public void GetData(RaidEventStatus status, int societyId, int pageIndex)
    {
        refusalHasRaidMessage = true;
        Send(ApiPaths.RaidEventGetData, reply => GetDataBack(reply, status), Me, ("societyId", societyId),
            ("queryType", (int)status), ("pageIndex", pageIndex == WholeList ? null : pageIndex));
    }

    /// <summary>Asks the other members of the guild to help with a boss.</summary>
    public void SendHelp(RaidEventData boss) =>
        Send(ApiPaths.RaidEventHelp, _ => boss.isHelp = true, Me, ("foundRecordId", boss.id));

    /// <summary>Asks whether the next fight with a boss is free: see <see cref="IsFree"/>.</summary>
    public void CheckFirstFight(RaidEventData boss) => Send(
        ApiPaths.RaidCheckFirstFight, CheckFirstFightBack, Me, ("societyId", Raid.SocietyId),
        ("foundRecordId", boss.id), ("bossId", boss.bossId), ("finderId", boss.finderId));

    public void Fight(string foundRecordId)
    {
        refusalHasRaidMessage = true;

        // If the fight is given up or interrupted, its result is made from the battle's data at that moment.
        FightUnderWay.GetInstance().Await(this, isWin => ResultOf(BossInBattle, isWin));
        Send(ApiPaths.RaidEventFight, onReply: null, Me, ("foundRecordId", foundRecordId), FightResult.UnreportedFights);
    }

    /// <summary>
    /// Reports the result of a fight. <see cref="Result"/> then says what the fight has brought. If the server fails, the asker
    /// has to tell the player.
    /// </summary>
    public void FightEnd(RaidEventData boss)
    {
        refusalHasRaidMessage = true;
        reportsFight = true;
        read = FightEndBack;
        FightUnderWay.GetInstance().Report(this, boss.isWin, isWin => ResultOf(boss, isWin));
    }

    /// <summary>Collects the rewards for the bosses with the given ids: see <see cref="Awards"/>.</summary>
    public void GetAward(List<string> ids)
    {
        refusalHasRaidMessage = true;
        Send(ApiPaths.RaidEventGetAward, reply => GetAwardBack(reply, ids), Me, ("ids", IdList(ids)));
    }

    public void GetRaidBossPersonalPtReward(List<int> ids)
    {
        refusalHasRaidMessage = true;
        Send(ApiPaths.RaidPersonalPtReward, _ => Raid.personalPtRewardIdList.AddRange(ids), Me, ("csvIds", IdList(ids)));
    }

    /// <summary>Fetches a part of the guilds' ranking: see <see cref="Ranks"/> and <see cref="OwnRank"/>.</summary>
    /// <param name="start">The first place, counted from 0.</param>
    /// <param name="end">The place after the last one.</param>
    public void GetRankList(int societyId, int start, int end) =>
        Send(ApiPaths.RaidEventRank, reply => GetRankListBack(reply, start),
            ("start", start), ("end", end), ("societyId", societyId == 0 ? null : societyId), Me);

    /// <summary>Fetches the part of the ranking around the player's guild: see <see cref="Ranks"/>.</summary>
    public void GetOwnRankList(int societyId) => Send(
        ApiPaths.RaidEventOwnRank, GetOwnRankListBack, ("societyId", societyId == 0 ? null : societyId), Me);

    /// <summary>Buys the penlights that raid fights cost. They come in the reply's update block.</summary>
    public void BuyRaidEn() => Send(ApiPaths.RaidEnentBuyRaidEn, onReply: null, Me);

    // Even equal requests are all sent, because each is followed by steps of its own.
    internal override bool AsksTheSameAs(NoReturnSendServiceAPI other) => false;

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code == ApiInfoCode.SUCCESS || !refusalHasRaidMessage)
        {
            base.APIInfoCodeCheck(responseModel);
            return;
        }

        // The guild's news tell the player that they have left it. If the server has failed, the asker tells them.
        var isToldElsewhere = AsksForBossesOfLeftGuild || (reportsFight && ApiInfoCode.IsServersFault(responseModel.code));
        if (isToldElsewhere) Refuse();
        else RaidEventManager.ShowFightPopup(FailCode, Refuse, afterFight: reportsFight);
    }

    protected override void SuccessCallBack(ResponseModel responseModel) => read?.Invoke(responseModel);

    private static FightResult ResultOf(RaidEventData boss, bool isWin)
    {
        var guild = DataManage.GetInstance().guildInfo;
        return FightResult.OfFightUnderWay(
            isWin ? ApiPaths.RaidVictory : ApiPaths.RaidDefeat,
            ("damageAmount", boss.hitHp),
            ("foundRecordId", boss.id),
            ("societyId", guild?.societyId),
            ("societyName", guild?.name),
            ("societyIcon", guild?.icon),
            ("bossId", boss.bossId),
            ("finderId", boss.finderId),
            ("finderName", boss.finderName),
            ("finderIcon", boss.finderIcon),
            ("finderGender", boss.finderGender));
    }

    private static string IdList<T>(IEnumerable<T> ids) => $"[{string.Join(',', ids)}]";

    private void Send(string path, Action<ResponseModel>? onReply, params ReadOnlySpan<(string, JsonNode?)> parameters)
    {
        read = onReply;
        Launch(path, parameters);
    }
}
