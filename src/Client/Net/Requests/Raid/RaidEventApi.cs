using System.Globalization;
using ERaidFailCode = Yorunami.Client.RaidEventManager.ERaidFailCode;

namespace Yorunami.Client;

/// <summary>
/// Begins and ends a fight against a raid boss. The callback hears of a refusal as an <see cref="ERaidFailCode"/>, and it is
/// for the caller to show it.
/// </summary>
public sealed class RaidEventApi : ServiceAPI
{
    private Action<object?>? callBackObj;

    private static GuildItemInfo? Guild => DataManage.GetInstance().guildInfo;

    /// <param name="callBack">Gets the whole reply.</param>
    public void Fight(string foundRecordId, Action<object?> callBack)
    {
        callBackObj = callBack;
        if (Guild is null)
        {
            Answer(ERaidFailCode.NoGuild);
            return;
        }

        Launch(ApiPaths.RaidEventFight, ("playerId", CachedPlayerId), ("foundRecordId", foundRecordId));
    }

    /// <param name="callBack">Gets the reply's result.</param>
    public void FightEnd(RaidEventData boss, Action<object?> callBack)
    {
        callBackObj = callBack;
        if (Guild is not { } guild)
        {
            Answer(ERaidFailCode.NoGuild);
            return;
        }

        Launch(
            boss.isWin ? ApiPaths.RaidVictory : ApiPaths.RaidDefeat,
            ("playerId", CachedPlayerId),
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

    /// <summary>The reply's update brings the energy; a refusal is shown.</summary>
    public void BuyRaidEn()
    {
        callBackObj = answer =>
        {
            if (answer is ERaidFailCode code) RequestBoxes.ShowCode($"{(int)code}", null);
        };
        Launch(ApiPaths.RaidEnentBuyRaidEn, ("playerId", CachedPlayerId));
    }

    protected override void APIInfoCodeCheck(ResponseModel responseModel)
    {
        if (responseModel.code == ApiInfoCode.SUCCESS)
        {
            SuccessCallBack(responseModel);
            return;
        }

        var isNumber = int.TryParse(responseModel.code, CultureInfo.InvariantCulture, out var code);
        Answer(isNumber ? (ERaidFailCode)code : ERaidFailCode.C435);
    }

    protected override void SuccessCallBack(ResponseModel responseModel) => Answer(
        reuqest.Path == ApiPaths.RaidEventFight
            ? responseModel
            : responseModel.API_INFO.Object("result") ?? responseModel.API_INFO);

    // Gone before the callback runs: an object that carries a raid request takes no other.
    private void Answer(object answer)
    {
        DestroyNow();
        callBackObj?.Invoke(answer);
    }
}
