namespace Yorunami.Server;

/// <summary>A townsperson says in a guild's chat that points are doubled now. The deed's subject is the guild.</summary>
[Stored("raid-fever")]
internal sealed class FeverIsCheered(RaidMates mates) : Deed
{
    public override TimeSpan Patience => TimeSpan.FromMinutes(5);

    public override void Run(Appointment appointment) => mates.Say("fever", (int)appointment.Subject);
}
