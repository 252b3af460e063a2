namespace Yorunami.Pack;

/// <summary>
/// Makes the table of buffs, with a row for each different effect that skills lay on units, and the table of the buffs'
/// categories.
/// </summary>
internal sealed class BuffTables
{
    // Values of the tables' columns, as the client numbers them.
    private const int ByTime = 1, ByTurn = 2;
    private const int PerCent = 1, Points = 2;
    private const int Gain = 1, Harm = 2;

    // What a buff's condition names, and what the buff replaces or refuses. A side is Gain or Harm.
    private const int MatchBuff = 1, MatchCategory = 2, MatchElement = 3, MatchSide = 4;

    // More milliseconds than any wave lasts, and more uses than a wave has time for.
    private const int WholeWave = 9_999_999, AnyNumberOfTimes = 9999;

    private readonly DerivedTable buffs = new("Skill/m_attach_buff"), categories = new("Skill/m_attach_buff_category");
    private readonly Dictionary<string, EffectKind> kinds;
    private readonly Dictionary<LaidEffect, (int Id, SourceRow Skill)> registered = [];

    public BuffTables(WorldSources world)
    {
        kinds = EffectKind.ReadAll(world).ToDictionary(kind => kind.Word);
        foreach (var kind in kinds.Values)
        {
            AddCategory(kind, kind.Category);

            // Only passive skills lay effects for the whole wave, and all of these effects are good for the unit.
            if (kind.IsGain && !kind.IsInstant) AddCategory(kind, kind.LastingCategory);
        }
    }

    /// <summary>Adds the registered effects. To be called last, when all skills have registered theirs.</summary>
    public DerivedTable[] Finish()
    {
        foreach (var (effect, (id, skill)) in registered) AddBuff(id, effect, KindOf(effect.Word, skill), skill);
        return [buffs, categories];
    }

    public EffectKind KindOf(string word, SourceRow source) =>
        kinds.GetValueOrDefault(word) ?? throw source.Fault(
            $"'{word}' is no effect that the battle knows: the README beside this file lists the phrases");

    /// <summary>Registers an effect of an active skill. Without an end it would pile up, since each use lays it again.</summary>
    public int RegisterTimed(LaidEffect effect, SourceRow source)
    {
        var ends = effect.Seconds > 0 || KindOf(effect.Word, source).IsInstant;
        if (!ends) throw source.Fault($"'{effect.Word}' needs a time, such as （15秒）");

        return Register(effect, source);
    }

    public int Register(LaidEffect effect, SourceRow source)
    {
        if (registered.TryGetValue(effect, out var known)) return known.Id;

        // The first digits of the id are the number of the battle's logic for the effect. The last three digits count the effects
        // with the same logic.
        var logic = KindOf(effect.Word, source).Logic;
        var id = logic * 1000 + 1 + registered.Values.Count(other => other.Id / 1000 == logic);
        registered[effect] = (id, source);
        return id;
    }

    private void AddCategory(EffectKind kind, int id) => categories.Add(new
    {
        id, name = kind.Word, description = kind.Source["description"], priority = 0, image_resource_name = kind.Icon,
        m_effect_id = 0,
        buff_type = kind.IsGain ? Gain : Harm,
        computing_time_type = kind.Moment, target_type = kind.Logic,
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
                condition_type = effect.OnlyElement != Element.None, condition_target = MatchElement,
                condition_value = effect.OnlyElement,
                is_cumulative = IsLengthened(effect, kind),

                // An effect with a time takes the place of an earlier one of the same category. But if is_cumulative is set, the
                // client lengthens the earlier one instead.
                replace_target = effect.Seconds > 0 ? MatchCategory : 0, replace_value = kind.Category,
            },
            RefusedBuffs(effect, source),
            new { start_is_show_name = !isLasting, execute_is_show_name = kind.ShowsNameWhenActing });
    }

    // Whether an effect lasts longer when it is laid again, instead of beginning anew. This is so for an effect that acts every
    // few seconds: if it began anew, it would never act while it is laid often.
    private static bool IsLengthened(LaidEffect effect, EffectKind kind) =>
        effect.Seconds > 0 && MillisecondsBetweenActions(effect, kind) > 0;

    private static int MillisecondsBetweenActions(LaidEffect effect, EffectKind kind) =>
        1000 * (effect.Every > 0 ? effect.Every : kind.Source.OptionalInt("every"));

    private static object Timing(LaidEffect effect, EffectKind kind)
    {
        // By these three numbers the client recognises an effect that acts only once, when it is laid.
        if (kind.IsInstant) return Columns(start: (0, ByTime), duration: 1, repeat: (0, ByTurn));

        var duration = effect.Seconds > 0 ? effect.Seconds * 1000 : WholeWave;

        // An effect that reacts to something, such as a blow that hurts the unit, acts every time this happens. Each time counts
        // as a turn.
        if (kind.Moment > 0) return Columns(start: (1, ByTurn), duration, repeat: (1, ByTurn));

        // An effect that acts every few seconds also waits this long before it first acts.
        var period = MillisecondsBetweenActions(effect, kind);
        if (period > 0) return Columns(start: (period, ByTime), duration, repeat: (period, ByTime));

        // Any other effect, such as 攻撃UP, begins at once. It reacts to nothing, so there is never a turn that would repeat it.
        return Columns(start: (0, ByTime), duration, repeat: (1, ByTurn));

        object Columns((int Value, int Type) start, int duration, (int Value, int Type) repeat)
        {
            var uses = kind.Source.OptionalInt("uses");
            return new
            {
                start_value = start.Value,
                start_type = start.Type,
                execute_value = duration,
                execute_type = ByTime,
                continue_value = repeat.Value,
                continue_type = repeat.Type,
                work_number = uses > 0 ? uses : AnyNumberOfTimes,
            };
        }
    }

    private object RefusedBuffs(LaidEffect effect, SourceRow source)
    {
        if (effect.Refuses == LaidEffect.AllHarms) return Refuse(MatchSide, Harm);
        if (effect.Refuses != "") return Refuse(MatchCategory, KindOf(effect.Refuses, source).Category);

        var weaker = WeakerThan(effect);
        return weaker.Count > 0 ? Refuse(MatchBuff, string.Join(',', weaker)) : Refuse(target: 0, value: 0);

        static object Refuse(int target, object value) => new { reject_target = target, reject_value = value };
    }

    // A timed buff refuses buffs that differ only by their time and a smaller value. Otherwise they would take its place.
    private List<int> WeakerThan(LaidEffect effect)
    {
        if (effect.Seconds == 0) return [];

        var weaker = registered.Where(other => other.Key.Seconds > 0 && other.Key.Value < effect.Value)
            .Where(other => IsOtherwiseEqual(other.Key));
        return [.. weaker.Select(other => other.Value.Id)];

        bool IsOtherwiseEqual(LaidEffect other) => other with { Value = effect.Value, Seconds = effect.Seconds } == effect;
    }
}
