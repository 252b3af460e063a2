/*
 * Claims what mail, achievement steps and daily missions have to give, either after the errands in
 * Arrive or through TakeRewards alone. What is due is worked out from the player's state whenever
 * it is asked for, so the while loops see the effect of the previous claim and stop when nothing
 * is left.
 */
using Yorunami.Server;

namespace Yorunami.TestHost;

/// <summary>Takes every reward that is due, but does nothing only to earn one.</summary>
internal sealed class Collecting(Seat seat)
{
    private MissionTables Missions => seat.Get<MissionTables>();

    private List<Mail> Mails =>
        seat.Me.State<MailBox>().Mails.FindAll(mail => mail.Kind != MailKind.Present && seat.Now < mail.Lapses);

    /// <summary>
    /// Boosts are left out because they are used one by one, and gifts without room or use stay in
    /// the box.
    /// </summary>
    private List<Mail> TakeableMails => Mails.FindAll(mail => !IsBoost(mail.Gift) && FindsRoom(mail.Gift));

    private bool IsStallOpen => Unlocks.IsOpen(seat.Me, Unlock.NightStall) && StallRequests.IsDue(seat.Me, seat.Now);

    public void Arrive()
    {
        seat.Use(hands => hands.StampTheCards(), seat.Habits.Arriving);
        if (IsStallOpen) seat.Do(new Wish.VisitTheStall(seat.Get<StallTables>().Treats[1].Id));
        TakeRewards();
    }

    public void TakeRewards()
    {
        TakeMail();
        while (EarnedStep() is { } step) seat.Do(new Wish.ClaimStep(step.Id));
        // This list is fixed before its first claim, unlike the steps above, which are looked up
        // again after each one.
        foreach (var daily in EarnedDailies()) seat.Do(new Wish.ClaimDaily(daily.Id));
    }

    private void TakeMail()
    {
        while (TakeableMails is { Count: > 0 } mails) seat.Do(new Wish.TakeMail(mails));
        while (Mails.Find(mail => IsBoost(mail.Gift)) is { } boost) seat.Do(new Wish.UseBoost(boost));
    }

    private bool IsBoost(Gift gift) => seat.Get<Boosts>().IsBoost(gift);

    private bool FindsRoom(Gift gift) => UnitBox.HasRoom(seat.Me, gift) && seat.Get<Economy>().HasUseFor(seat.Me, gift);

    /// <summary>
    /// Of several earned steps, the one with the lowest target comes first.
    /// </summary>
    private Mission? EarnedStep() => Missions.Achievements.Values
        .Where(step => !seat.Me.State<TakenMissions>().Achievements.Contains(step.Id)
            && Merits.Total(seat.Me, step.Counter) >= step.Target)
        .MinBy(step => step.Target);

    private List<Mission> EarnedDailies() =>
    [
        .. Missions.Dailies.Values.Where(daily => daily.IsOfferedOn(GameCalendar.WeekdayOf(seat.Now))
            && !seat.Me.State<TakenDailies>().Ids.Contains(daily.Id) && Merits.Today(seat.Me, daily.Counter) >= daily.Target),
    ];
}
