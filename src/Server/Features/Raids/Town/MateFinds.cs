namespace Yorunami.Server;

/// <summary>A townsperson finds a boss, and calls their guild for help at once.</summary>
[Stored("raid-find")]
internal sealed class MateFinds(Raids raids) : Deed
{
    public override TimeSpan Patience => Visit.LongestDelay;

    public override void Run(Appointment appointment) => FindAndCall(appointment.Who);

    public void FindAndCall(int mateId)
    {
        if (!raids.CanFind(mateId)) return;

        var boss = raids.Discover(mateId);
        raids.CallForHelp(mateId, boss.Id);
    }
}
