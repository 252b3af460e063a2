namespace Yorunami.Client;

/// <summary>Makes the townspeople's clients of one server. They share the tables, which nobody changes.</summary>
/// <param name="contentFolder">What the server hands out.</param>
public sealed class BattleSeats(string contentFolder)
{
    private static readonly string[] TableFolders = ["Master", "Skill", "Unit", "CameraWork"];

    private readonly Lock reading = new();
    private LoadedTables? tables;

    // Whoever comes after a failure tries again.
    private LoadedTables Tables
    {
        get
        {
            lock (reading) return tables ??= ReadTables(contentFolder);
        }
    }

    public IBattleSeat Make() => new BattleSeat(OptionsFor(contentFolder), Tables);

    // Nobody's data is there, and a battle writes none.
    private static HostOptions OptionsFor(string contentFolder) => new() { ProfileFolder = Path.Combine(contentFolder, "seat") };

    private static LoadedTables ReadTables(string contentFolder)
    {
        using var aside = Host.Interlude();
        using var host = new HeadlessHost(OptionsFor(contentFolder));
        foreach (var table in PackedTable.ReadServed(contentFolder))
        {
            if (TableFolders.Contains(table.FileName.Split('/')[1]))
                MasterDataManage.AddMasterDAta(table.FileName, table.ToText());
        }

        SeatRehearsal.Play(new BattleSeat(host.Options, LoadedTables.Current));
        return LoadedTables.Current;
    }
}
