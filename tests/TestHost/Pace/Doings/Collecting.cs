using Yorunami.Protocol;
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>Takes every reward that is due, but goes out of its way for none.</summary>
internal sealed class Collecting(Seat seat)
{
    private MissionTables Missions => seat.Get<MissionTables>();

    private TakenMissions Taken => seat.Me.State<TakenMissions>();

    public void Arrive()
    {
        seat.Do(ApiPaths.LOGIN_BONUS_BEGIN);
        seat.Do(ApiPaths.LOGIN_BONUS_SPECIAL, takes: seat.Habits.Arriving);
        seat.Try(ApiPaths.PLAYER_RECEIVE_GAYBAR, new { gaybarId = seat.Get<StallTables>().Treats[1].Id });
        TakeRewards();
    }

    public void TakeRewards()
    {
        TakeMail();
        while (EarnedStep() is { } step) seat.Do(ApiPaths.MISSION_RECEIVE_AWARD, new { mId = step.Id }, seat.Habits.Errand);
        foreach (var daily in seat.Consult((Feats feats) => EarnedDailies(feats)))
        {
            seat.Do(ApiPaths.MISSION_RECEIVE_DAILY_AWARD, new { mId = daily.Id }, seat.Habits.Errand);
        }
    }

    private void TakeMail()
    {
        var (playerMsgIds, sysMsgIds) = (Waiting(MailKind.Player), Waiting(MailKind.System));
        if (playerMsgIds + sysMsgIds != "")
            seat.Do(ApiPaths.BOX_MAIL_ITEM_ALL, new { playerMsgIds, sysMsgIds }, seat.Habits.Errand);
    }

    private string Waiting(MailKind kind) =>
        string.Join(',', seat.Me.State<MailBox>().Waiting(kind, seat.Now).Select(mail => mail.Id));

    private Mission? EarnedStep() => Missions.Achievements.Values
        .Where(step => !Taken.Achievements.Contains(step.Id) && Feats.Total(seat.Me, step.Counter) >= step.Target)
        .MinBy(step => step.Target);

    private List<Mission> EarnedDailies(Feats feats) =>
    [
        .. Missions.Dailies.Values.Where(daily => daily.IsOfferedOn(GameCalendar.WeekdayOf(seat.Now))
            && !Taken.Today.Contains(daily.Id) && feats.Today(seat.Me, daily.Counter) >= daily.Target),
    ];
}
