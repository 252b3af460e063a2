using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>What the journeys through the disc screen share.</summary>
internal static class DiscSteps
{
    public const int Guitar = 20001, Wall = 20002, QuickRemix = 20008, SignalRemix = 20013, Drum = 20014, Umbrella = 20015;

    public static List<DiscData> Discs => DataManage.GetInstance().discList;

    public static DiskControl Panel => DiskControl.Shown!;

    /// <summary>The pairs of slots between which the board shows a line, such as "12 61".</summary>
    public static string Pairs(List<Image> ring, List<Image> centre)
    {
        var lines = ring.Concat(centre).Zip("12 23 34 45 51 61 62 63 64 65".Split(' '));
        return string.Join(' ', lines.Where(line => line.First.Owner.ActiveSelf).Select(line => line.Second));
    }

    extension(Journey game)
    {
        /// <summary>How many requests about discs have been sent.</summary>
        public int DiscRequests =>
            game.Line.Requests.Count(request => request.Path.Contains("Disc", StringComparison.Ordinal));

        /// <summary>Taps a disc of that kind that no unit wears.</summary>
        public DiscData TapStock(int masterId) => game.TapDisc(disc => disc.mDiscId == masterId && !disc.IsWorn);

        /// <summary>Puts a disc of that kind into the slot, and waits until it is there.</summary>
        public void Equip(int masterId, int slot)
        {
            if (Panel.curSelectSlot != slot) game.Tap($"ImageDisk{slot}");
            var discId = game.TapStock(masterId).discId;
            game.Tap("ButtonEmquip");
            game.WaitUntil(() => Panel.diskEquipArea.Discs[slot - 1]?.discId == discId);
        }

        /// <summary>The player's discs as the server has them: by the id of each, its wearer and slot.</summary>
        public Dictionary<int, (int Unit, int Slot)> StoredDiscs()
        {
            return game.Server.Read(game.Account.PlayerId, player => player.Discs.ToDictionary(disc => disc.Id, PlaceOf));

            static (int, int) PlaceOf(OwnedDisc disc) => (disc.UnitId ?? DiscData.None, disc.Slot ?? DiscData.None);
        }
    }
}
