namespace Yorunami.Server;

/// <summary>Somebody tells the guild, the subject, that the points are doubled.</summary>
[Stored("raid-fever")]
internal sealed class FeverIsCheered(RaidMates mates) : Deed
{
    public override TimeSpan Patience => TimeSpan.FromMinutes(5);

    public override void Run(Appointment appointment) => mates.Say("fever", (int)appointment.Subject);
}
