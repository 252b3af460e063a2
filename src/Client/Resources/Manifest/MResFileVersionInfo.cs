namespace Yorunami.Client;

/// <summary>One row of the resource manifest. Rows are keyed by their hash.</summary>
public sealed class MResFileVersionInfo : DataBase
{
    public const string columns = ResourcePaths.ManifestHeader;

    /// <summary>A bundle's key, or a plain file's relative path.</summary>
    public string fileName { get; private set; } = "";

    public int size { get; private set; }
    public bool isInitLoad { get; private set; }
    public bool isAssetBundle { get; private set; }
    public bool isTutorial { get; private set; }
    public ResourceType resFileType { get; private set; }
    public string hashCode { get; private set; } = "";

    /// <summary>The file's path from the resource folder, on the server as on the device.</summary>
    public string RelativePath => isAssetBundle ? ResoucesManage.GetAssetBundlePath(fileName) : fileName;

    /// <summary>The rows of a manifest by their hash, without any whose file would lie outside the resource folder.</summary>
    /// <exception cref="TableException"/>
    public static Dictionary<string, MResFileVersionInfo> ReadAll(string manifest) =>
        GetHashtable<MResFileVersionInfo>(manifest).Values.Where(IsAccepted).ToDictionary(row => row.hashCode);

    public override void Decode(TableReader row)
    {
        id = row.Int(0);
        fileName = row[1];
        size = row.Int(2);
        isInitLoad = row.TextFlag(3);
        isAssetBundle = row.TextFlag(4);
        isTutorial = row.TextFlag(5);
        resFileType = row.Member<ResourceType>(6);
        hashCode = row[7];
        cacheKey = hashCode;
    }

    /// <summary>The canonical row, which must equal the server's letter for letter.</summary>
    public override string ToString() =>
        $"{id},{fileName},{size},{Flag(isInitLoad)},{Flag(isAssetBundle)},{Flag(isTutorial)},{(int)resFileType},{hashCode}";

    private static int Flag(bool set) => set ? 1 : 0;

    private static bool IsAccepted(MResFileVersionInfo row)
    {
        var staysInside = ResourcePaths.StaysInside(row.fileName);
        if (!staysInside) EngineLog.Error($"Manifest row {row.id} is refused: '{row.fileName}' leaves the resource folder");
        return staysInside;
    }
}
