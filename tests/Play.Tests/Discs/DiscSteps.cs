using Yorunami.Server;

namespace Yorunami.Play.Tests;

/// <summary>What the journeys through the disc screen share.</summary>
internal static class DiscSteps
{
    public const int Guitar = 20001, Wall = 20002, QuickRemix = 20008, SignalRemix = 20013, Drum = 20014, Umbrella = 20015;

    public static List<DiscData> Discs => DataManage.GetInstance().discList;

    public static DiskControl Panel => DiskControl.Shown!;

    /// <summary>The slot pairs of the board's lines that are shown, such as "12 61".</summary>
    public static string Pairs(List<Image> ring, List<Image> centre) => string.Join(' ',
        ring.Concat(centre).Zip("12 23 34 45 51 61 62 63 64 65".Split(' '))
            .Where(line => line.First.Owner.ActiveSelf).Select(line => line.Second));

    extension(Journey game)
    {
        public int DiscRequests =>
            game.Line.Requests.Count(request => request.Path.Contains("Disc", StringComparison.Ordinal));

        public DiscData TapStock(int masterId) => game.TapDisc(disc => disc.mDiscId == masterId && !disc.IsWorn);

        public void Equip(int masterId, int slot)
        {
            if (Panel.curSelectSlot != slot) game.Tap($"ImageDisk{slot}");
            var discId = game.TapStock(masterId).discId;
            game.Tap("ButtonEmquip");
            game.WaitUntil(() => Panel.diskEquipArea.Discs[slot - 1]?.discId == discId);
        }

        /// <summary>Every disc with its wearer and slot, as the server has them.</summary>
        public Dictionary<int, (int Unit, int Slot)> StoredDiscs() => game.Server.Read(game.Account.PlayerId, player =>
            player.Discs.ToDictionary(disc => disc.Id, disc => (disc.UnitId ?? DiscData.None, disc.Slot ?? DiscData.None)));
    }
}
