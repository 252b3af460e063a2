namespace Yorunami.Server;

/// <summary>A townsperson remarks in the guild's chat that a boss has fled. The deed's subject is the boss.</summary>
[Stored("raid-gone")]
internal sealed class BossHasFled(RaidMates mates, Bosses bosses) : Deed
{
    public override TimeSpan Patience => TimeSpan.FromMinutes(5);

    public override void Run(Appointment appointment)
    {
        if (bosses.Find((int)appointment.Subject) is { IsCalmed: false } boss) mates.Say("gone", boss.Guild, boss);
    }
}
