namespace Yorunami.Server;

internal sealed class ArenaRequests : Feature
{
    // None is the record of a player who has never fought.
    public override void AddSections(Sections sections) => sections.Add("arenaLog", _ => null);
}
