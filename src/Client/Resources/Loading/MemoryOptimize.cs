using System.Text.Json;

namespace Yorunami.Client;

/// <summary>
/// Counts how many views and unit models need each bundle. When the last of them is gone, this closes the bundle at once, even if
/// some of its assets still count as in use.
/// </summary>
public sealed class MemoryOptimize : AbsSingleBase<MemoryOptimize>
{
    private const string Table = "MemoryOptimize/MemoryOptimizeData";

    private readonly Dictionary<string, int> assetBundleData = [];

    // An error in the table is only logged. No view has bundles to close then, and the game goes on.
    public MemoryOptimize() => EngineLog.Guard(ReadTable, Table);

    /// <summary>
    /// The bundles that each view needs, by the view's name. The bundles' keys are written without the "Game/" at their
    /// beginning.
    /// </summary>
    internal Dictionary<string, string[]> memoryOptimizeData { get; private set; } = [];

    public void AddGameView(string viewName)
    {
        foreach (var name in memoryOptimizeData.GetValueOrDefault(viewName, [])) Add(name);
    }

    public void RemoveGameView(string viewName)
    {
        foreach (var name in memoryOptimizeData.GetValueOrDefault(viewName, [])) Remove(name, ResourceType.Game, $"Game/{name}");
    }

    public void AddUnit(string modelPath) => Add(FolderOfModel(modelPath));

    public void RemoveUnit(string modelPath) =>
        Remove(FolderOfModel(modelPath), ResourceType.Units, ResoucesManage.GetAssetBundleKey(ResourceType.Units, modelPath));

    public void AddUnitAnimation(string path) => Add(path);

    public void RemoveUnitAnimation(string path) =>
        Remove(path, ResourceType.UnitAnimations, ResoucesManage.GetAssetBundleKey(ResourceType.UnitAnimations, path));

    private static string FolderOfModel(string modelPath) => modelPath.Split("/FBX/")[0];

    private void ReadTable() =>
        memoryOptimizeData = JsonSerializer.Deserialize<Dictionary<string, string[]>>(ResoucesManage.LoadText(Table) ?? "{}")
            ?? [];

    private void Add(string name) => assetBundleData[name] = assetBundleData.GetValueOrDefault(name) + 1;

    private void Remove(string name, ResourceType type, string bundleKey)
    {
        if (!assetBundleData.ContainsKey(name)) return;

        assetBundleData[name]--;
        if (assetBundleData[name] > 0) return;

        assetBundleData.Remove(name);
        AssetPool.Dispose(type, bundleKey, unloadAllLoadedObjects: true);
    }
}
