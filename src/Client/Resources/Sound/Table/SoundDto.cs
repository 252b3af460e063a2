using static Yorunami.Client.SoundMeta;

namespace Yorunami.Client;

public sealed class SoundDto : AbsSingleBase<SoundDto>
{
    /// <summary>All cues by their names, or null until the table is loaded.</summary>
    public Dictionary<string, SoundData>? SoundList { get; private set; }

    /// <summary>Reads the table. A row without an id adds an entry to both lists of the cue above it.</summary>
    /// <exception cref="TableException">
    /// A row can't be read. If a table was loaded before, it stays. If not, the rows before the bad one are used.
    /// </exception>
    public void Init(string text)
    {
        var cues = new Dictionary<string, SoundData>();
        SoundList ??= cues;
        using var row = new TableReader(text);

        // If the first row has no id, its entries are added to this nameless cue, which isn't kept.
        var cue = default(SoundData) with { SoundName = [], TargetLayer = [] };
        while (row.Read())
        {
            if (row.IsEmpty(ID_INT))
            {
                cue.SoundName.Add(row[SOUNDNAME_STRING]);
                cue.TargetLayer.Add((SoundType)row.Int(TARGETLAYER_INT));
                continue;
            }

            cue = ReadCue(row);
            if (!cues.TryAdd(cue.Name, cue)) throw row.Error($"the cue {cue.Name} stands there twice");
        }

        SoundList = cues;
    }

    private static SoundData ReadCue(TableReader row) => new(
        row.Int(ID_INT),
        row[NAME_STRING],
        [row[SOUNDNAME_STRING]],
        (PlayVariationSingle)row.Int(PLAYMODESINGLE_INT),
        (PlayVariationMulti)row.Int(PLAYMODEMULTI_INT),
        row.Float(DEFAULTVOLUME_INT), // Despite the column's name, the table has fractions such as 0.5.
        (SoundType)row.Int(MYLAYER_INT),
        [(SoundType)row.Int(TARGETLAYER_INT)],
        row.Float(VOLUMEREDUCTIONRATE_FLOAT),
        bool.TryParse(row[LOOP_BOOL], out var loop) ? loop : throw row.Broken(LOOP_BOOL, "True or False"));
}
