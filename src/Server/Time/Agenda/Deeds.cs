namespace Yorunami.Server;

/// <summary>Runs what the agenda has due. Catching up after a pause is the same loop, and has the same results.</summary>
internal sealed class Deeds(
    Services services, Agenda agenda, City city, Town town, PlayerStore players, Transactions transactions, Dice dice,
    ILogger log)
{
    private readonly Dictionary<string, Deed> byName =
        services.GetAll<Deed>().ToDictionary(deed => StoredAttribute.KeyOf(deed.GetType()));

    public void CatchUp(long now)
    {
        while (RunNext(now))
        {
        }
    }

    /// <summary>One that the store doesn't take stays due, and all that follow it wait with it.</summary>
    public Agenda.Entry? FirstDue(long now) => transactions.MustWait ? null : agenda.FirstDue(now);

    /// <returns>False when none was due, or could be stored.</returns>
    public bool RunNext(long now) => FirstDue(now) is { } entry && Run(entry, now);

    /// <summary>
    /// After the clock has been set back: what recurs is due again when it would be if it had just been done, unless it is due now.
    /// </summary>
    public void BookAnew(long now)
    {
        agenda.LookAnew();
        foreach (var entry in agenda.All().Where(entry => entry.Due > now))
        {
            if (After(entry.Deed, entry.Appointment with { Due = now }) is { } next) Move(entry, next);
        }
    }

    /// <summary>
    /// After a lost clock has been found: nobody could fetch anything in the days that were passed over, so what they owe is
    /// paid now.
    /// </summary>
    public void PayNow(long now)
    {
        foreach (var entry in agenda.All().Where(entry => entry.Due < now && byName.GetValueOrDefault(entry.Deed) is PayDay))
            Move(entry, entry.Appointment with { Due = now });
    }

    /// <summary>Inside the caller's transaction, and without the agenda.</summary>
    public void Act<TDeed>(Appointment appointment) where TDeed : Deed => Act(StoredAttribute.KeyOf<TDeed>(), appointment);

    private bool Run(Agenda.Entry entry, long now)
    {
        var next = NextOf(entry, now);
        var isDone = !IsStale(entry.Deed, entry.Due, now) && transactions.Try(entry.Due, $"The deed {entry.Deed}", () =>
        {
            Move(entry, next);
            Act(entry.Deed, entry.Appointment);
        });
        return isDone
            || (!transactions.MustWait && transactions.Try(entry.Due, $"Striking off {entry.Deed}", () => Move(entry, next)));
    }

    private void Move(Agenda.Entry entry, Appointment? next)
    {
        agenda.Strike(entry);
        if (next is not null) agenda.Book(entry.Deed, next);
    }

    private void Act(string deed, Appointment appointment)
    {
        // Whoever acts has just been there. The many deeds of an ordinary visit, which concern nobody else, share its login.
        if (town.Find(appointment.Who) is { } actor && (appointment.Subject != 0 || !actor.IsAwake(appointment.Due)))
            players.Get(actor.Id).LastLogin = appointment.Due;
        WithOwnDice(deed, appointment, () => byName[deed].Run(appointment));
    }

    // Times that would be skipped are not even booked: a year's pause costs no more than a week's.
    private Appointment? NextOf(Agenda.Entry entry, long now)
    {
        var next = entry.Appointment;
        try
        {
            do
            {
                next = After(entry.Deed, next);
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

    private Appointment? After(string deed, Appointment appointment)
    {
        long? due = null;
        WithOwnDice($"after {deed}", appointment, () => due = byName.GetValueOrDefault(deed)?.NextAfter(appointment));
        return due is null ? null
            : due > appointment.Due ? appointment with { Due = due.Value }
            : throw new InvalidOperationException("Its next time is not later than its last.");
    }

    private bool IsStale(string deed, long due, long now) =>
        now - due > byName.GetValueOrDefault(deed)?.Patience.TotalMilliseconds;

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
