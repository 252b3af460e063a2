namespace Yorunami.Client;

/// <summary>A table in the bundle of all tables.</summary>
public sealed class SoCsv(PackedTable table) : Asset, IAssetKind<SoCsv>
{
    public static string Extension => PackedTable.Extension;

    public string fileName => table.FileName;
    public bool isInitLoad => table.IsInitLoad;
    public bool isTutorial => table.IsTutorial;

    /// <summary>The table's text as CSV, encrypted with <see cref="fileName"/> as the key.</summary>
    public byte[] content => table.Content;

    public static SoCsv Read(AssetSource source) => new(PackedTable.FromBytes(source.Bytes));
}
