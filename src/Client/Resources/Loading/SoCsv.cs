namespace Yorunami.Client;

/// <summary>One master table as an asset of the master bundle.</summary>
public sealed class SoCsv(PackedTable table) : Asset, IAssetKind<SoCsv>
{
    public static string Extension => PackedTable.Extension;

    public string fileName => table.FileName;
    public bool isInitLoad => table.IsInitLoad;
    public bool isTutorial => table.IsTutorial;

    /// <summary>The CSV text, scrambled with <see cref="fileName"/> as password.</summary>
    public byte[] content => table.Content;

    public static SoCsv Read(AssetSource source) => new(PackedTable.FromBytes(source.Bytes));
}
