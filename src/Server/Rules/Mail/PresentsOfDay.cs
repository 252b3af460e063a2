/*
 * Counts the presents a player got this game day; PostOffice.SendPresent stops at 10.
 */
namespace Yorunami.Server;

[Stored("Presents"), Lasts(Period.GameDay)]
internal sealed class PresentsOfDay
{
    public int Count { get; set; }
}
