namespace Yorunami.Server;

/// <summary>
/// Something that the server does by itself at a booked time. Subclasses are found and made like features, and carry a <see
/// cref="StoredAttribute"/> with their name in the agenda. Each deed runs in a transaction of its own. Meanwhile the <see
/// cref="GameClock"/> shows the time at which it was due, and the <see cref="Dice"/> fall the same way whenever it is run.
/// </summary>
internal abstract class Deed
{
    /// <summary>How late the deed may still be run. When it is overdue by more, it is skipped.</summary>
    public virtual TimeSpan Patience => TimeSpan.MaxValue;

    /// <summary>
    /// If this throws, its changes are undone. The deed is then only tried again if the store couldn't be written to, as on a
    /// full disk.
    /// </summary>
    public abstract void Run(Appointment appointment);

    /// <summary>
    /// When the deed is due again after an appointment, or null if it doesn't recur. The answer must not depend on whether that
    /// appointment was kept, was skipped or has failed, and this method must not change anything.
    /// </summary>
    public virtual long? NextAfter(Appointment appointment) => null;
}
