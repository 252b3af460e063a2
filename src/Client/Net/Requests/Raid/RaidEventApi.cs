using System.Globalization;
using System.Text.Json.Nodes;
using ERaidFailCode = Yorunami.Client.RaidEventManager.ERaidFailCode;

namespace Yorunami.Client;

/// <summary>
/// One request of the raid event. A callback that takes an object hears of a refusal as an <see cref="ERaidFailCode"/>, and it
/// is for the caller to show it; every other refusal is shown here, and calls nothing back.
/// </summary>
public sealed partial class RaidEventApi : ServiceAPI
{
    public const int WholeList = -1;

    private Action<object?>? callBackObj;
    private Action<ResponseModel>? read;
    private Action? failed;

    private static GuildItemInfo? Guild => DataManage.GetInstance().guildInfo;
    private static RaidEventManager Raid => RaidEventManager.GetInstance();

    /// <param name="whenFailed">Runs when the request was refused, or could not be sent.</param>
    public void GetOpenStatus(Action callBack, Action? whenFailed = null)
    {
        failed = whenFailed;
        Ask(ApiPaths.RaidEventGetOpenStatus, reply => ReadStanding(reply, callBack), Me);
    }

    public void GetPtRankFeverInfo(Action callBack) => Ask(
        ApiPaths.RaidEventGetPtRankFeverInfo, reply => ReadStanding(reply, callBack),
        Me, ("societyId", Raid.SocietyId));

    /// <param name="callBack">Gets a list of <see cref="RaidEventData"/>.</param>
    public void GetData(RaidEventStatus status, int societyId, int pageIndex, Action<object?> callBack)
    {
        callBackObj = callBack;
        Ask(ApiPaths.RaidEventGetData, reply => GetDataBack(reply, status), Me, ("societyId", societyId),
            ("queryType", (int)status), ("pageIndex", pageIndex == WholeList ? null : pageIndex));
    }

    public void SendHelp(RaidEventData boss, Action? callBack) =>
        Ask(ApiPaths.RaidEventHelp, _ => callBack?.Invoke(), Me, ("foundRecordId", boss.id));

    /// <param name="callBackIO">True: the fight costs nothing.</param>
    public void CheckFirstFight(RaidEventData boss, Action<bool> callBackIO) => Ask(
        ApiPaths.RaidCheckFirstFight, reply => CheckFirstFightBack(reply, callBackIO), Me, ("societyId", Raid.SocietyId),
        ("foundRecordId", boss.id), ("bossId", boss.bossId), ("finderId", boss.finderId));

    /// <param name="callBack">Gets the whole reply.</param>
    public void Fight(string foundRecordId, Action<object?> callBack)
    {
        callBackObj = callBack;
        if (Guild is null) RefuseWithoutGuild();
        else Ask(ApiPaths.RaidEventFight, callBack, Me, ("foundRecordId", foundRecordId));
    }

    /// <param name="callBack">Gets the reply's result.</param>
    public void FightEnd(RaidEventData boss, Action<object?> callBack)
    {
        callBackObj = callBack;
        if (Guild is not { } guild)
        {
            RefuseWithoutGuild();
            return;
        }

        Ask(boss.isWin ? ApiPaths.RaidVictory : ApiPaths.RaidDefeat, FightEndBack, Me,
            ("damageAmount", boss.hitHp),
            ("foundRecordId", boss.id),
            ("societyId", guild.societyId),
            ("societyName", guild.name),
            ("societyIcon", guild.icon),
            ("bossId", boss.bossId),
            ("finderId", boss.finderId),
            ("finderName", boss.finderName),
            ("finderIcon", boss.finderIcon),
            ("finderGender", boss.finderGender));
    }

    /// <param name="callBack">Gets a list of <see cref="RaidAwardData"/>.</param>
    public void GetAward(IEnumerable<string> ids, Action<object?> callBack)
    {
        callBackObj = callBack;
        Ask(ApiPaths.RaidEventGetAward, GetAwardBack, Me, ("ids", IdList(ids)));
    }

    /// <param name="callBack">Gets nothing when the rewards were given.</param>
    public void GetRaidBossPersonalPtReward(IEnumerable<int> ids, Action<object?> callBack)
    {
        callBackObj = callBack;
        Ask(ApiPaths.RaidPersonalPtReward, GetRaidBossPtRewardBack, Me, ("csvIds", IdList(ids)));
    }

    /// <summary>The places from <paramref name="start"/>, counted from 0, up to but without <paramref name="end"/>.</summary>
    public void GetRankList(int societyId, int start, int end, Action<List<RaidEventRankData>, RaidEventRankData> callback2) =>
        Ask(ApiPaths.RaidEventRank, reply => GetRankListBack(reply, start, callback2),
            ("start", start), ("end", end), ("societyId", societyId == 0 ? null : societyId), Me);

    public void GetOwnRankList(int societyId, Action<List<RaidEventRankData>, RaidEventRankData> callback2) => Ask(
        ApiPaths.RaidEventOwnRank, reply => GetOwnRankListBack(reply, callback2),
        ("societyId", societyId == 0 ? null : societyId), Me);

    /// <summary>The reply's update brings the energy.</summary>
    public void BuyRaidEn(Action? callBack = null) => Ask(ApiPaths.RaidEnentBuyRaidEn, _ => callBack?.Invoke(), Me);

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code == ApiInfoCode.SUCCESS || callBackObj is null)
        {
            base.APIInfoCodeCheck(responseModel);
            return;
        }

        var isNumber = int.TryParse(responseModel.code, CultureInfo.InvariantCulture, out var code);
        callBackObj(isNumber ? (ERaidFailCode)code : ERaidFailCode.C435);
    }

    // Gone before the callback runs, which may send the next request: an object that carries one takes no other.
    protected override void SuccessCallBack(ResponseModel responseModel)
    {
        failed = null;
        DestroyNow();
        read?.Invoke(responseModel);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        failed?.Invoke();
    }

    private static string IdList<T>(IEnumerable<T> ids) => $"[{string.Join(',', ids)}]";

    private void Ask(string path, Action<ResponseModel> onReply, params ReadOnlySpan<(string, JsonNode?)> parameters)
    {
        read = onReply;
        Launch(path, parameters);
    }

    private void RefuseWithoutGuild()
    {
        DestroyNow();
        callBackObj?.Invoke(ERaidFailCode.NoGuild);
    }
}
