using System.Text;

namespace Yorunami.Client;

// The lists of effects, and the file that keeps them: a row a line, behind its structure id and its state.
public sealed partial class TestEffect
{
    public const string effectConfigPath = "/Scripts/Tests/TestEffect", effectConfig = "/Effect.txt";

    private Dictionary<int, Dictionary<string, List<EffectItem>>> mdsEffectDic = [];

    private static string Folder => Device.ProfileFolder + effectConfigPath;

    private List<EffectItem> CurrentItems => GetCurrentEffectItems(mCurrentHeroId, mCurrentState);

    public List<EffectItem> GetCurrentEffectItems(int structureId, string state)
    {
        if (!mdsEffectDic.TryGetValue(structureId, out var states)) mdsEffectDic[structureId] = states = [];
        if (!states.TryGetValue(state, out var items)) states[state] = items = [];
        return items;
    }

    /// <summary>A line of a figure that the table no longer has is kept; one that can't be read is named and skipped.</summary>
    public void LoadEffects()
    {
        mdsEffectDic = mds.ToDictionary(structure => structure.id, _ => new Dictionary<string, List<EffectItem>>());
        if (!FileManage.Exists(Folder + effectConfig)) return;

        foreach (var (index, line) in FileManage.ReadLines(Folder + effectConfig).Index())
        {
            if (line.Split(',') is [var unit, var state, .. var rest] && unit.TypedInt() is { } id
                && EffectItem.Read(rest) is { } item)
            {
                GetCurrentEffectItems(id, state).Add(item);
            }
            else if (line != "")
            {
                EngineLog.Warning($"{Folder}{effectConfig}({index + 1}): this is no row of an effect list");
            }
        }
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

        // No colons, which some systems refuse in a name. Of two saves in one second the older state is kept.
        var backup = $"{Folder}/backup/{Clock.LocalNow:yyyy-MM-ddTHH-mm-ss}{effectConfig[1..]}";
        if (FileManage.Exists(Folder + effectConfig) && !FileManage.Exists(backup))
            FileManage.Copy(Folder + effectConfig, backup);
        SafeFile.Write(Folder + effectConfig, effectStr.ToString());
    }

    /// <summary>One row of a list. Its numbers stay as they were typed; what is no number counts as 0.</summary>
    public sealed class EffectItem
    {
        public string effectName = "NULL", effectType = "NULL", delay = "0", offsetX = "0", offsetY = "0", offsetZ = "0";
        public int effectId;

        public Vector3 offset => new(offsetX.TypedFloat() ?? 0, offsetY.TypedFloat() ?? 0, offsetZ.TypedFloat() ?? 0);

        public void CopyTo(EffectItem other)
        {
            (other.effectId, other.effectName, other.effectType, other.delay) = (effectId, effectName, effectType, delay);
            (other.offsetX, other.offsetY, other.offsetZ) = (offsetX, offsetY, offsetZ);
        }

        public override string ToString() => string.Join(',', effectId, effectName, effectType, delay, offsetX, offsetY, offsetZ);

        internal static EffectItem? Read(string[] cells)
        {
            if (cells is not [var effect, var name, var type, var wait, .. var offsets] || effect.TypedInt() is not { } id)
                return null;

            return new EffectItem
            {
                effectId = id, effectName = name, effectType = type, delay = wait,
                offsetX = Offset(0), offsetY = Offset(1), offsetZ = Offset(2),
            };

            string Offset(int axis) => offsets.ElementAtOrDefault(axis) ?? "0";
        }
    }
}
