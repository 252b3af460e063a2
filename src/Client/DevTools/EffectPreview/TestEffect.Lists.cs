using System.Text;

namespace Yorunami.Client;

// The effects of each figure and state, and the file in which they are saved. The file has a line for each effect. The line
// begins with the figure's id in the structure table. Then come the state and the effect's own values.
public sealed partial class TestEffect
{
    public const string effectConfigPath = "/Scripts/Tests/TestEffect", effectConfig = "/Effect.txt";

    private Dictionary<int, Dictionary<string, List<EffectItem>>> mdsEffectDic = [];

    private static string Folder => Device.ProfileFolder + effectConfigPath;

    private List<EffectItem> CurrentItems => GetCurrentEffectItems(mCurrentHeroId, mCurrentState);

    /// <summary>If there is no list for the figure and the state yet, this adds an empty one.</summary>
    public List<EffectItem> GetCurrentEffectItems(int structureId, string state)
    {
        if (!mdsEffectDic.TryGetValue(structureId, out var states)) mdsEffectDic[structureId] = states = [];
        if (!states.TryGetValue(state, out var items)) states[state] = items = [];
        return items;
    }

    /// <summary>
    /// Reads the saved effects from the file. The effects of a figure that is no longer in the table are kept. A line that can't
    /// be read is logged and skipped.
    /// </summary>
    public void LoadEffects()
    {
        // Each figure gets its entry now, so that the effects are saved in the order of the structure table.
        mdsEffectDic = mds.ToDictionary(structure => structure.id, _ => new Dictionary<string, List<EffectItem>>());
        if (!FileManage.Exists(Folder + effectConfig)) return;

        foreach (var (index, line) in FileManage.ReadLines(Folder + effectConfig).Index())
        {
            if (line == "") continue;
            if (!TryAdd(line)) EngineLog.Warning($"{Folder}{effectConfig}({index + 1}): this is no row of an effect list");
        }
    }

    private bool TryAdd(string line)
    {
        if (line.Split(',') is not [var unit, var state, .. var rest]) return false;
        if (unit.TypedInt() is not { } id || EffectItem.Read(rest) is not { } item) return false;
        GetCurrentEffectItems(id, state).Add(item);
        return true;
    }

    public void SaveEffects()
    {
        var effectStr = new StringBuilder();
        foreach (var (id, states) in mdsEffectDic)
        {
            foreach (var (state, items) in states)
                items.ForEach(item => effectStr.AppendLine($"{id},{state},{item}"));
        }

        EngineLog.Info(Folder);
        Directory.CreateDirectory(Folder + "/backup");

        // If the user saves twice within a second, the first backup stays.
        var backup = $"{Folder}/backup/{Clock.LocalNow:yyyy-MM-ddTHH-mm-ss}{Path.GetFileName(effectConfig)}";
        if (FileManage.Exists(Folder + effectConfig) && !FileManage.Exists(backup))
            FileManage.Copy(Folder + effectConfig, backup);
        SafeFile.Write(Folder + effectConfig, effectStr.ToString());
    }

    /// <summary>
    /// An effect that is played with a figure's state. The delay and the offsets are kept as they were typed. A text that isn't a
    /// number counts as 0.
    /// </summary>
    public sealed class EffectItem
    {
        public string effectName = "NULL", effectType = "NULL", delay = "0", offsetX = "0", offsetY = "0", offsetZ = "0";
        public int effectId;

        public Vector3 offset => new(offsetX.TypedFloat() ?? 0, offsetY.TypedFloat() ?? 0, offsetZ.TypedFloat() ?? 0);

        public void CopyTo(EffectItem other)
        {
            other.effectId = effectId;
            other.effectName = effectName;
            other.effectType = effectType;
            other.delay = delay;
            other.offsetX = offsetX;
            other.offsetY = offsetY;
            other.offsetZ = offsetZ;
        }

        public override string ToString() => string.Join(',', effectId, effectName, effectType, delay, offsetX, offsetY, offsetZ);

        /// <summary>
        /// Reads an effect from the values of a line, or returns null if they aren't valid. Offsets may be missing.
        /// </summary>
        internal static EffectItem? Read(string[] cells)
        {
            if (cells is not [var effect, var name, var type, var wait, .. var offsets]) return null;
            if (effect.TypedInt() is not { } id) return null;

            return new EffectItem
            {
                effectId = id,
                effectName = name,
                effectType = type,
                delay = wait,
                offsetX = Offset(0),
                offsetY = Offset(1),
                offsetZ = Offset(2),
            };

            string Offset(int axis) => offsets.ElementAtOrDefault(axis) ?? "0";
        }
    }
}
