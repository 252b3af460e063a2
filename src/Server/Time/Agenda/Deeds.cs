namespace Yorunami.Server;

/// <summary>
/// Runs the deeds that are due. If the server was off for a while, the missed deeds are run in the same order and with the same
/// results as if it had been on.
/// </summary>
internal sealed class Deeds(
    Services services, Agenda agenda, City city, Town town, PlayerStore players, Transactions transactions, Dice dice,
    ILogger log)
{
    private readonly Dictionary<string, Deed> byName =
        services.GetAll<Deed>().ToDictionary(deed => StoredAttribute.KeyOf(deed.GetType()));

    public void CatchUp(long now)
    {
        var mayBeMore = true;
        while (mayBeMore) mayBeMore = RunNext(now);
    }

    /// <summary>
    /// The next deed to run, or null if none is due. It is also null while the store can't be written to, as on a full disk. All
    /// deeds then wait, because they have to run in their order.
    /// </summary>
    public Agenda.Entry? FirstDue(long now) => transactions.MustWait ? null : agenda.FirstDue(now);

    /// <summary>Runs the next deed that is due, and returns whether there may be more to run.</summary>
    public bool RunNext(long now)
    {
        var entry = FirstDue(now);
        return entry is not null && Run(entry, now);
    }

    /// <summary>
    /// Books the recurring deeds anew after the clock has been set back, as if they had just been done. Their bookings were moved
    /// back with all other stored times, so a pay day, for example, may no longer be at the end of a week.
    /// </summary>
    public void BookAnew(long now)
    {
        agenda.LookAnew();
        foreach (var entry in agenda.All().Where(entry => entry.Due > now))
        {
            if (AppointmentAfter(entry.Deed, entry.Appointment with { Due = now }) is { } next) Rebook(entry, next);
        }
    }

    /// <summary>
    /// Makes all overdue pay days due at the present time. To be called when a clock that was far behind has been put right. The
    /// rewards are then mailed with today's date. If the mails had the date at which the pay day was due, they might have lapsed
    /// before anybody could receive them.
    /// </summary>
    public void PayNow(long now)
    {
        foreach (var entry in agenda.All().Where(entry => entry.Due < now && byName.GetValueOrDefault(entry.Deed) is PayDay))
            Rebook(entry, entry.Appointment with { Due = now });
    }

    /// <summary>Does a deed at once, inside the caller's transaction and without a booking.</summary>
    public void Act<TDeed>(Appointment appointment) where TDeed : Deed => Act(StoredAttribute.KeyOf<TDeed>(), appointment);

    private bool Run(Agenda.Entry entry, long now)
    {
        var next = NextOf(entry, now);
        if (!IsStale(entry.Deed, entry.Due, now))
        {
            var isDone = transactions.Try(entry.Due, $"The deed {entry.Deed}", () =>
            {
                Rebook(entry, next);
                Act(entry.Deed, entry.Appointment);
            });
            if (isDone) return true;
        }

        // If the deed couldn't be stored, as on a full disk, it stays in the agenda. If it is too late or has failed, it is
        // removed.
        if (transactions.MustWait) return false;

        return transactions.Try(entry.Due, $"Striking off {entry.Deed}", () => Rebook(entry, next));
    }

    private void Rebook(Agenda.Entry entry, Appointment? next)
    {
        agenda.Remove(entry);
        if (next is not null) agenda.Book(entry.Deed, next);
    }

    private void Act(string deed, Appointment appointment)
    {
        // Players can see when a townsperson last logged in. That must not be hours before the townsperson does something.
        if (town.Find(appointment.Who) is { } actor && !IsPartOfVisit(actor, appointment))
            players.Get(actor.Id).LastLogin = appointment.Due;

        WithOwnDice(deed, appointment, () => byName[deed].Run(appointment));
    }

    // Whether a townsperson does this during a visit, which has counted as a login already. This is taken to be so for all deeds
    // without a subject that happen in waking hours.
    private static bool IsPartOfVisit(Townsperson actor, Appointment appointment) =>
        actor.IsAwake(appointment.Due) && appointment.Subject == 0;

    // The next appointment of a recurring deed, or null. This leaves out all appointments that would be skipped because they are
    // too long ago. So the server needs no more time to catch up on a year than on a week.
    private Appointment? NextOf(Agenda.Entry entry, long now)
    {
        var next = entry.Appointment;
        try
        {
            do
            {
                next = AppointmentAfter(entry.Deed, next);
            }
            while (next is not null && IsStale(entry.Deed, next.Due, now));
            return next;
        }
        catch (Exception e)
        {
            log.LogError(e, "The deed {Deed} cannot be booked again", entry.Deed);
            return null;
        }
    }

    private Appointment? AppointmentAfter(string deed, Appointment appointment)
    {
        long? due = null;
        WithOwnDice($"after {deed}", appointment, () => due = byName.GetValueOrDefault(deed)?.NextAfter(appointment));
        if (due is null) return null;
        if (due <= appointment.Due) throw new InvalidOperationException("Its next time is not later than its last.");

        return appointment with { Due = due.Value };
    }

    // Whether a deed is overdue by more than its patience allows. A deed that this game doesn't know is never stale. It fails
    // when it is run, and is then logged and removed from the agenda.
    private bool IsStale(string deed, long due, long now) =>
        now - due > byName.GetValueOrDefault(deed)?.Patience.TotalMilliseconds;

    // With dice of its own, a deed has the same results whenever it is run.
    private void WithOwnDice(string purpose, Appointment appointment, Action action)
    {
        var common = dice.Random;
        dice.Random = city.GeneratorFor($"{purpose} {appointment.Who} {appointment.Subject} {appointment.Due}");
        try
        {
            action();
        }
        finally
        {
            dice.Random = common;
        }
    }
}
