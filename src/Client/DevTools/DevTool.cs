namespace Yorunami.Client;

/// <summary>A scene for developers, which runs without the start-up, a server or a player.</summary>
public sealed record DevTool(string Name, string Scene, string Purpose)
{
    private const int SceneNumber = 100;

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

    /// <summary>Starts the tool on the current host.</summary>
    /// <param name="servedContent">The folder of what the server would hand out.</param>
    public void Open(string servedContent)
    {
        ToolFolder.Furnish(servedContent);
        ResoucesManage.Connect();
        LoadTables(isInitLoad: true);
        Scenes.Register(SceneNumber, () => ResoucesManage.Load<Template>(Scene)?.CopyAsScene());
        Scenes.Load(SceneNumber);
    }

    /// <summary>Feeds one half of the master tables at once, as the start-up does over many frames.</summary>
    internal static void LoadTables(bool isInitLoad)
    {
        if (ResoucesManage.LoadAssetBundle(ResourcePaths.MasterBundle) is not { } tables) return;
        _ = ResoucesManage.InitCSV(tables, isInitLoad, isTutorial: false).Count();
        tables.Close(withObjects: true);
    }

    /// <summary>A table from its plain file in the resource folder; empty without that file.</summary>
    internal static Dictionary<RecordKey, T> ReadPlainTable<T>(string path) where T : MDataCache, new() =>
        MDataCache.GetHashtable<T>(FileManage.ReadString(FileManage.PathFormat(path + ".csv")));
}
