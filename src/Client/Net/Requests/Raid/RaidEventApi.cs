using System.Globalization;
using System.Text.Json.Nodes;
using static Yorunami.Client.RaidEventManager;

namespace Yorunami.Client;

/// <summary>One request of the raid event. What the player wanted done is refused in the raid's own words.</summary>
public sealed partial class RaidEventApi : ServiceAPI
{
    public const int WholeList = -1;

    private Action<ResponseModel>? read;
    private bool hasOwnWords, isReport;

    /// <summary>Why it was refused, for a request with words of its own.</summary>
    public ERaidFailCode FailCode =>
        int.TryParse(Code, CultureInfo.InvariantCulture, out var code) ? (ERaidFailCode)code : ERaidFailCode.C435;

    // Who has been sent away meanwhile hears of that alone.
    private bool IsOutdated => reuqest.Path == ApiPaths.RaidEventGetData && Raid.SocietyId == 0;

    private static RaidEventManager Raid => RaidEventManager.GetInstance();

    public void GetOpenStatus() => Send(ApiPaths.RaidEventGetOpenStatus, ReadStanding, Me);

    public void GetPtRankFeverInfo() =>
        Send(ApiPaths.RaidEventGetPtRankFeverInfo, ReadStanding, Me, ("societyId", Raid.SocietyId));

    /// <summary>Brings <see cref="Bosses"/>.</summary>
    public void GetData(RaidEventStatus status, int societyId, int pageIndex)
    {
        hasOwnWords = true;
        Send(ApiPaths.RaidEventGetData, reply => GetDataBack(reply, status), Me, ("societyId", societyId),
            ("queryType", (int)status), ("pageIndex", pageIndex == WholeList ? null : pageIndex));
    }

    public void SendHelp(RaidEventData boss) =>
        Send(ApiPaths.RaidEventHelp, _ => boss.isHelp = true, Me, ("foundRecordId", boss.id));

    /// <summary>Brings <see cref="IsFree"/>.</summary>
    public void CheckFirstFight(RaidEventData boss) => Send(
        ApiPaths.RaidCheckFirstFight, CheckFirstFightBack, Me, ("societyId", Raid.SocietyId),
        ("foundRecordId", boss.id), ("bossId", boss.bossId), ("finderId", boss.finderId));

    public void Fight(string foundRecordId)
    {
        hasOwnWords = true;
        FightUnderWay.GetInstance().Await(
            this, isWin => ResultOf(((BattleRaidEventQuestData)BattleData.GetInstance().questData).data, isWin));
        Send(ApiPaths.RaidEventFight, null, Me, ("foundRecordId", foundRecordId), FightResult.StillToCome);
    }

    /// <summary>Brings <see cref="Result"/>. A server that has failed has settled nothing, which is for the sender to tell.</summary>
    public void FightEnd(RaidEventData boss)
    {
        hasOwnWords = isReport = true;
        read = FightEndBack;
        (FightUnderWay.GetInstance().Decide(boss.isWin) ?? ResultOf(boss, boss.isWin)).SendBy(this);
    }

    /// <summary>Brings <see cref="Awards"/>.</summary>
    public void GetAward(List<string> ids)
    {
        hasOwnWords = true;
        Send(ApiPaths.RaidEventGetAward, reply => GetAwardBack(reply, ids), Me, ("ids", IdList(ids)));
    }

    public void GetRaidBossPersonalPtReward(List<int> ids)
    {
        hasOwnWords = true;
        Send(ApiPaths.RaidPersonalPtReward, _ => Raid.personalPtRewardIdList.AddRange(ids), Me, ("csvIds", IdList(ids)));
    }

    /// <summary>
    /// The places from <paramref name="start"/>, counted from 0, up to but without <paramref name="end"/>: brings
    /// <see cref="Ranks"/> and <see cref="OwnRank"/>.
    /// </summary>
    public void GetRankList(int societyId, int start, int end) =>
        Send(ApiPaths.RaidEventRank, reply => GetRankListBack(reply, start),
            ("start", start), ("end", end), ("societyId", societyId == 0 ? null : societyId), Me);

    /// <summary>The places around the guild's own.</summary>
    public void GetOwnRankList(int societyId) => Send(
        ApiPaths.RaidEventOwnRank, GetOwnRankListBack, ("societyId", societyId == 0 ? null : societyId), Me);

    /// <summary>The reply's update brings the energy.</summary>
    public void BuyRaidEn() => Send(ApiPaths.RaidEnentBuyRaidEn, null, Me);

    // Each host has steps of its own to go on with.
    internal override bool AsksTheSameAs(NoReturnSendServiceAPI other) => false;

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code == ApiInfoCode.SUCCESS || !hasOwnWords) base.APIInfoCodeCheck(responseModel);
        else if (IsOutdated || (isReport && ApiInfoCode.IsServersFault(responseModel.code))) Refuse();
        else ShowFightPopup(FailCode, Refuse, afterFight: isReport);
    }

    protected override void SuccessCallBack(ResponseModel responseModel) => read?.Invoke(responseModel);

    private static FightResult ResultOf(RaidEventData boss, bool isWin)
    {
        var guild = DataManage.GetInstance().guildInfo;
        return FightResult.At(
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
