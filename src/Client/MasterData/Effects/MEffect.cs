namespace Yorunami.Client;

/// <summary>
/// An effect that can be shown in a battle. Its key is its id as text. The effect's row can be followed by rows that continue it.
/// Each of them adds a timed event.
/// </summary>
public sealed class MEffect : MDataCache
{
    // In a row that continues an effect, only the two cells of the event are filled.
    private const string EmptyCellsBefore = ",,,,", EmptyCellsBehind = ",,,,,,,,,";

    public int effectId { get; private set; }

    /// <summary>
    /// The name of the effect's template. The sound that is played at each of the effect's events has the same name.
    /// </summary>
    public string effectName { get; private set; } = "";

    /// <summary>Whether the effect is shown once for all targets instead of once for each.</summary>
    public bool isSingle { get; private set; }

    public int effectPos { get; private set; }

    /// <summary>How many seconds the effect is shown. If the number is 0 or less, the effect doesn't end by itself.</summary>
    public float lifeTime { get; set; }

    /// <summary>How many seconds pass before the effect appears.</summary>
    public float delayTime { get; private set; }

    /// <summary>The name of the sound that is played when the effect appears. It is empty if there is none.</summary>
    public string effectSound { get; private set; } = "";

    // How far the effect is moved from its place, in hundredths of a world unit.
    public float offsetX { get; private set; }
    public float offsetY { get; private set; }
    public float offsetZ { get; private set; }

    /// <summary>How many seconds the effect's flight takes, if it flies.</summary>
    public float moveTime { get; private set; }

    /// <summary>The folder of the effect's template.</summary>
    public string path { get; private set; } = "";
    [AttName("zoom")] public float scale { get; private set; }

    public List<EventEffect> eventEffectList { get; private set; } = [];

    /// <summary>Whether the effect is shown at one of these places on the unit that acts.</summary>
    public bool isFriend => (EffectPos)effectPos is EffectPos.FriendCenter or EffectPos.FriendSkillHitPos or EffectPos.FriendTop
        or EffectPos.FriendBottom or EffectPos.FriendBodyCenter;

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

    /// <summary>A copy of the effect with other events and another life time.</summary>
    public MEffect With(List<EventEffect> events, float newLifeTime)
    {
        var copy = new MEffect();
        copy.CopyTo(source: this, events);
        copy.lifeTime = newLifeTime;
        return copy;
    }

    /// <summary>
    /// Despite its name, this copies the values of another effect into this one. The other effect's events aren't copied: this
    /// effect gets the given events.
    /// </summary>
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

    /// <summary>The effect as a row of the table's CSV file, with its first event.</summary>
    public string ToDataString()
    {
        var first = eventEffectList.FirstOrDefault() ?? new EventEffect(0, EEventEffectType.UNKNOWN);
        return $"{effectId},{effectName},{(isSingle ? 1 : 0)},{effectPos},{CellsOf(first)},{lifeTime:G7},{delayTime:G7},"
            + $"{effectSound},{offsetX:G7},{offsetY:G7},{offsetZ:G7},{moveTime:G7},{path},{scale:G7}";
    }

    /// <summary>The effect's row, followed by a row for each further event.</summary>
    public IEnumerable<string> ToDataRows() =>
        eventEffectList.Skip(1).Select(timed => EmptyCellsBefore + CellsOf(timed) + EmptyCellsBehind).Prepend(ToDataString());

    private static string CellsOf(EventEffect timed) => $"{timed.eventTime:G7},{(int)timed.eventEffectType}";

    private void DecodeEvent(TableReader row)
    {
        var timed = new EventEffect(row.Float(4), row.Member<EEventEffectType>(5));
        if (timed.eventEffectType != EEventEffectType.UNKNOWN) eventEffectList.Add(timed);
    }
}
