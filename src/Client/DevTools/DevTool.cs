namespace Yorunami.Client;

/// <summary>A tool for developers: a scene that runs by itself, without the game's start-up, a server or a player.</summary>
public sealed record DevTool(string Name, string Scene, string Purpose)
{
    private const int UnusedSceneNumber = 100;

    public static IReadOnlyList<DevTool> All =>
    [
        new("units", "Game/DevTools/UnitEdit", "a figure with its HP bars: tune its row of the structure table"),
        new("effects", "Game/DevTools/EffectPreview", "eight figures on a stage: try effects with their movements"),
        new("effect-times", "Game/DevTools/EffectTimes", "play an effect list, change its times, save the effect table"),
        new("components", "Game/DevTools/Components", "orbiting camera, exchange of a figure's parts, bundle loading, probes"),
        new("shots", "Game/DevTools/Shots", "a flying effect that is used again, and load tests"),
        new("camera", "Game/DevTools/CameraMoves", "camera moves, a path tween, the screen-to-world probe"),
    ];

    public static DevTool? Named(string name) => All.FirstOrDefault(tool => tool.Name == name);

    /// <param name="servedContent">The folder with the files that a server would let clients download.</param>
    public void Open(string servedContent)
    {
        ToolFolder.Furnish(servedContent);
        ResoucesManage.Connect();
        LoadTables(isInitLoad: true);
        Scenes.Register(UnusedSceneNumber, () => ResoucesManage.Load<Template>(Scene)?.CopyAsScene());
        Scenes.Load(UnusedSceneNumber);
    }

    /// <summary>
    /// Loads the master tables at once: those that the game needs first, or if <paramref name="isInitLoad"/> is false, the
    /// others.
    /// </summary>
    internal static void LoadTables(bool isInitLoad)
    {
        if (ResoucesManage.LoadAssetBundle(ResourcePaths.MasterBundle) is not { } tables) return;

        // These steps wait for the next frame again and again. Here the waits are left out.
        foreach (var _ in ResoucesManage.InitCSV(tables, isInitLoad, isTutorial: false)) { }
        tables.Close(withAssets: true);
    }

    /// <summary>Reads a table from its CSV file in the resource folder. It is empty if there is no such file.</summary>
    internal static Dictionary<RecordKey, T> ReadPlainTable<T>(string path) where T : MDataCache, new() =>
        MDataCache.GetHashtable<T>(FileManage.ReadString(FileManage.PathFormat(path + ".csv")));
}
