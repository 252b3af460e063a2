namespace Yorunami.Client;

/// <summary>One effect object, keyed by its id as text. Each further row adds a timed event.</summary>
public sealed class MEffect : MDataCache
{
    public int effectId { get; private set; }

    /// <summary>The name of the template, and of the cue played at each event.</summary>
    public string effectName { get; private set; } = "";

    /// <summary>One instance for all targets instead of one each.</summary>
    public bool isSingle { get; private set; }

    public int effectPos { get; private set; }

    /// <summary>Seconds after the delay; at 0 or less time doesn't remove the effect.</summary>
    public float lifeTime { get; set; }

    public float delayTime { get; private set; }
    public string effectSound { get; private set; } = "";

    /// <summary>The offsets are in hundredths of a unit.</summary>
    public float offsetX { get; private set; }

    public float offsetY { get; private set; }
    public float offsetZ { get; private set; }
    public float moveTime { get; private set; }
    public string path { get; private set; } = "";
    public float scale { get; private set; }

    public List<EventEffect> eventEffectList { get; private set; } = [];

    public bool isFriend => effectPos is 2 or (>= 10 and <= 13);

    public override void Decode(TableReader row)
    {
        effectId = row.Int(0);
        effectName = row[1];
        isSingle = row.TextFlag(2);
        effectPos = row.Int(3);
        lifeTime = row.Float(6);
        delayTime = row.Float(7);
        effectSound = row[8];
        offsetX = row.Float(9);
        offsetY = row.Float(10);
        offsetZ = row.Float(11);
        moveTime = row.Float(12);
        path = row[13];
        scale = row.Float(14);
        cacheKey = effectId.ToString();
        do
            DecodeEvent(row);
        while (row.ReadContinuation());
    }

    /// <summary>Makes this record a copy of <paramref name="source"/> with other events.</summary>
    public void CopyTo(MEffect source, List<EventEffect> events)
    {
        effectId = source.effectId;
        effectName = source.effectName;
        isSingle = source.isSingle;
        effectPos = source.effectPos;
        lifeTime = source.lifeTime;
        delayTime = source.delayTime;
        effectSound = source.effectSound;
        offsetX = source.offsetX;
        offsetY = source.offsetY;
        offsetZ = source.offsetZ;
        scale = source.scale;
        path = source.path;
        moveTime = source.moveTime;
        eventEffectList = events;
    }

    /// <summary>The record as the first of its table rows.</summary>
    public string ToDataString()
    {
        var first = eventEffectList.FirstOrDefault() ?? new EventEffect(0, EEventEffectType.UNKNOWN);
        return $"{effectId},{effectName},{(isSingle ? 1 : 0)},{effectPos},{CellsOf(first)},{lifeTime:G7},{delayTime:G7},"
            + $"{effectSound},{offsetX:G7},{offsetY:G7},{offsetZ:G7},{moveTime:G7},{path},{scale:G7}";
    }

    /// <summary>All its rows: the first, and one for each further event.</summary>
    public IEnumerable<string> ToDataRows() =>
        eventEffectList.Skip(1).Select(timed => $",,,,{CellsOf(timed)},,,,,,,,,").Prepend(ToDataString());

    private static string CellsOf(EventEffect timed) => $"{timed.eventTime:G7},{(int)timed.eventEffectType}";

    private void DecodeEvent(TableReader row)
    {
        var timed = new EventEffect(row.Float(4), row.Member<EEventEffectType>(5));
        if (timed.eventEffectType != EEventEffectType.UNKNOWN) eventEffectList.Add(timed);
    }
}
