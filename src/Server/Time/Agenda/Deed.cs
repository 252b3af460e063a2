namespace Yorunami.Server;

/// <summary>
/// Something that the server does by itself at a booked time. Subclasses are found and made like features, and carry a
/// <see cref="StoredAttribute"/> with their name in the agenda. One runs in a transaction of its own, with its due time on
/// the <see cref="GameClock"/> and <see cref="Dice"/> that fall the same way whenever it is run.
/// </summary>
internal abstract class Deed
{
    /// <summary>Overdue by more than this, it is skipped.</summary>
    public virtual TimeSpan Patience => TimeSpan.MaxValue;

    /// <summary>
    /// A refusal drops it; so does any other exception, which is logged. Where it is the store that takes nothing, it stays due.
    /// </summary>
    public abstract void Run(Appointment appointment);

    /// <summary>When it is due again, whether this time is run, skipped or fails. It changes nothing.</summary>
    public virtual long? NextAfter(Appointment appointment) => null;
}
