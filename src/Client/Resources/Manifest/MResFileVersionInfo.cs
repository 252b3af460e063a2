namespace Yorunami.Client;

/// <summary>A file in the manifest, the list of all files that the game downloads.</summary>
public sealed class MResFileVersionInfo : DataBase
{
    public const string columns = ResourcePaths.ManifestHeader;

    /// <summary>The key of a bundle, or the relative path of any other file.</summary>
    public string fileName { get; private set; } = "";

    /// <summary>The file's size, in bytes.</summary>
    public int size { get; private set; }

    /// <summary>Whether the file is loaded at each start of the game.</summary>
    public bool isInitLoad { get; private set; }

    public bool isAssetBundle { get; private set; }

    /// <summary>Whether the tutorial needs the file. The other files are downloaded after the tutorial's first battle.</summary>
    public bool isTutorial { get; private set; }

    public ResourceType resFileType { get; private set; }
    public string hashCode { get; private set; } = "";

    /// <summary>The file's path, seen from the resource folder. It is the same on the server and on the device.</summary>
    public string RelativePath => isAssetBundle ? ResoucesManage.GetAssetBundlePath(fileName) : fileName;

    /// <summary>
    /// Reads a manifest. Returns its files by their hashes, without those that would be stored outside the resource folder.
    /// </summary>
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

    /// <summary>
    /// The line of the file in a manifest. It has to be exactly the same as the server's, because the hashes of whole manifests
    /// are compared.
    /// </summary>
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
