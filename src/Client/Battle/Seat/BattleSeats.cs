namespace Yorunami.Client;

/// <summary>
/// Makes the clients with which a server's townspeople play matches. They all read the same copy of the tables.
/// </summary>
/// <param name="contentFolder">The folder with the content that the server hands out.</param>
public sealed class BattleSeats(string contentFolder)
{
    private static readonly string[] BattleTableFolders = ["Master", "Skill", "Unit", "CameraWork"];

    private readonly Lock reading = new();
    private LoadedTables? tables;

    private LoadedTables Tables
    {
        get
        {
            lock (reading) return tables ??= ReadTables(contentFolder);
        }
    }

    public IBattleSeat Make() => new BattleSeat(OptionsFor(contentFolder), Tables);

    // A host needs a profile's folder, but this one stays empty: a battle keeps nothing on the device.
    private static HostOptions OptionsFor(string contentFolder) => new() { ProfileFolder = Path.Combine(contentFolder, "seat") };

    private static LoadedTables ReadTables(string contentFolder)
    {
        using var interlude = Host.Interlude(); // Whichever host was the current one is so again afterwards.
        using var host = new HeadlessHost(OptionsFor(contentFolder));
        foreach (var table in PackedTable.ReadServed(contentFolder))
        {
            // A table's name begins with its two folders, such as "MasterCsvs/Skill/".
            if (BattleTableFolders.Contains(table.FileName.Split('/')[1]))
                MasterDataManage.AddMasterDAta(table.FileName, table.ToText());
        }

        SeatRehearsal.Play(new BattleSeat(host.Options, LoadedTables.Current));
        return LoadedTables.Current;
    }
}
