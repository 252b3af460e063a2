namespace Yorunami.Pack;

/// <summary>A buff row for each distinct effect that a text lays, and the categories that they belong to.</summary>
internal sealed class BuffTables
{
    private const int ByTime = 1, ByTurn = 2;
    private const int PerCent = 1, Points = 2;
    private const int MatchBuff = 1, MatchCategory = 2, MatchElement = 3, MatchSide = 4;
    private const int Gain = 1, Harm = 2;
    private const int WholeWave = 9_999_999, AnyNumberOfTimes = 9999;

    private readonly DerivedTable buffs = new("Skill/m_attach_buff"), categories = new("Skill/m_attach_buff_category");
    private readonly Dictionary<string, EffectKind> kinds;
    private readonly Dictionary<LaidEffect, (int Id, SourceRow Source)> laid = [];

    public BuffTables(WorldSources world)
    {
        kinds = EffectKind.ReadAll(world).ToDictionary(kind => kind.Word);
        foreach (var kind in kinds.Values)
        {
            AddCategory(kind, kind.Category);
            if (kind.IsGain && !kind.IsInstant) AddCategory(kind, kind.LastingCategory);
        }
    }

    /// <summary>Ask when all effects have their ids.</summary>
    public DerivedTable[] Finished()
    {
        foreach (var (effect, (id, source)) in laid) AddBuff(id, effect, KindOf(effect.Word, source), source);
        return [buffs, categories];
    }

    public EffectKind KindOf(string word, SourceRow source) =>
        kinds.GetValueOrDefault(word) ?? throw source.Fault($"'{word}' is no effect that the battle knows");

    /// <summary>For what a skill lays at every use: without an end it would pile up.</summary>
    public int Timed(LaidEffect effect, SourceRow source) => effect.Seconds > 0 || KindOf(effect.Word, source).IsInstant
        ? IdOf(effect, source)
        : throw source.Fault($"'{effect.Word}' needs a time, such as （15秒）");

    public int IdOf(LaidEffect effect, SourceRow source)
    {
        if (laid.TryGetValue(effect, out var known)) return known.Id;
        var logic = KindOf(effect.Word, source).Logic;
        var id = logic * 1000 + 1 + laid.Values.Count(other => other.Id / 1000 == logic);
        laid[effect] = (id, source);
        return id;
    }

    private void AddCategory(EffectKind kind, int id) => categories.Add(new
    {
        id, name = kind.Word, description = kind.Source["description"], priority = 0, image_resource_name = kind.Icon,
        m_effect_id = 0, buff_type = kind.IsGain ? Gain : Harm, computing_time_type = kind.Moment, target_type = kind.Logic,
    });

    private void AddBuff(int id, LaidEffect effect, EffectKind kind, SourceRow source)
    {
        var isLasting = effect.Seconds == 0 && !kind.IsInstant;
        buffs.Add(
            new
            {
                id,
                name = effect.Refuses == "" ? kind.Word : effect.Refuses + "無効",
                description = effect.Refuses == "" ? kind.Source["description"] : effect.Refuses + "を受けつけない。",
                m_attach_buff_category_id = isLasting ? kind.LastingCategory : kind.Category,
                m_elemental_id = 0,
                incident_rate = effect.ReactionChance,
                value_type = effect.InPoints ? Points : PerCent,
                value = effect.Value > 0 ? effect.Value : kind.Source.OptionalInt("value"),
            },
            Timing(effect, kind),
            new
            {
                m_effect_id = kind.Source["show"], sound = "",
                condition_type = effect.Only != Element.None, condition_target = MatchElement, condition_value = effect.Only,
                is_cumulative = false,
                replace_target = effect.Seconds > 0 ? MatchCategory : 0, replace_value = kind.Category,
            },
            Refusal(effect, source),
            new { start_is_show_name = !isLasting, execute_is_show_name = kind.Answers });
    }

    // An effect that neither ticks nor reacts acts once, at the first step: its turns are never counted, so it never repeats.
    private static object Timing(LaidEffect effect, EffectKind kind)
    {
        var period = 1000 * (effect.Every > 0 ? effect.Every : kind.Source.OptionalInt("every"));
        var uses = kind.Source.OptionalInt("uses");
        return new
        {
            start_value = kind.Moment > 0 ? 1 : period,
            start_type = kind.Moment > 0 ? ByTurn : ByTime,
            execute_value = kind.IsInstant ? 1 : effect.Seconds > 0 ? effect.Seconds * 1000 : WholeWave,
            execute_type = ByTime,
            continue_value = kind.IsInstant ? 0 : Math.Max(period, 1),
            continue_type = period > 0 ? ByTime : ByTurn,
            work_number = uses > 0 ? uses : AnyNumberOfTimes,
        };
    }

    private object Refusal(LaidEffect effect, SourceRow source) => effect.Refuses switch
    {
        "" when WeakerThan(effect) is [_, ..] weaker => new { reject_target = MatchBuff, reject_value = string.Join(',', weaker) },
        "" => new { reject_target = 0, reject_value = 0 },
        EffectText.AllHarms => new { reject_target = MatchSide, reject_value = Harm },
        var word => new { reject_target = MatchCategory, reject_value = KindOf(word, source).Category },
    };

    // Each would take the place of the stronger one.
    private List<int> WeakerThan(LaidEffect effect) =>
    [
        .. from other in laid
           where effect.Seconds > 0 && other.Key.Seconds > 0 && other.Key.Value < effect.Value
               && other.Key with { Value = effect.Value, Seconds = effect.Seconds } == effect
           select other.Value.Id,
    ];
}
